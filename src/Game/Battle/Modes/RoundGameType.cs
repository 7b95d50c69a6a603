using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A game type that goes by the clock.</summary>
public abstract class RoundGameType : GameTypeControllerBase
{
    const int Minute = 60, LastSeconds = 30, ClosedBefore = 30;
    const float WarningTime = 3;
    protected const float BetweenRounds = 5;

    int _roundTimeProcessed;             // the second that the frame before saw

    /// <summary>Lets nobody in during the last seconds: a player who came now would lose at once.</summary>
    protected void CloseBeforeEnd()
    {
        if (battle.SecondsLeft < ClosedBefore) RoomDoor.Close();
    }

    /// <summary>What the clock and the table of scores show.</summary>
    public virtual int TimeShown => Math.Max(0, battle.SecondsLeft);

    protected override void OnStart()
    {
        Initialize();
        hud?.timer?.Object.ActiveSelf = true;
    }

    public override void InternalUpdate()
    {
        var left = battle.SecondsLeft;
        hud?.timer?.timer = TimeShown;
        if (left != _roundTimeProcessed) Warn(left, battle.ps);
        _roundTimeProcessed = left;
        // A player whose avatar went with his link is led back first, or told that he has lost the battle.
        if (IsPlayed && battle.ps is null or { IsAlive: true }) Play();
    }

    /// <summary>Called in every frame in which the battle is played, even without an avatar: the player may be watching, or still choosing a side.</summary>
    protected abstract void Play();

    void Warn(int left, PlayerScript? own)
    {
        if (left == Minute) hud?.sm?.ShowMessage(Localize.ui_oneminforend, Color.White, WarningTime);
        else if (left == LastSeconds) hud?.sm?.ShowMessage(Localize.ui_secforend, Color.Hex(0xE5544B), WarningTime);
        else return;
        if (own is not null && Zolt.ASS4?.playergetknife is { } sound) Zolt.PlayClipAtObject(sound, own.Transform);
    }

    // ---- rounds ----

    /// <summary>True between two rounds: one is over, and the next has not begun.</summary>
    public bool IsPause { get; private set; }

    /// <summary>When the present round began here; none in the first one.</summary>
    float? began;

    /// <summary>Where nobody returns by himself, the room keeps when each player fell. Whoever fell in an earlier round has come back since.</summary>
    public override bool HasFallen(Player player)
    {
        if (canRespawn || !player.TryGet(RoomKeys.FellAt, out double fellAt)) return false;
        return Net.Client.Room?.TryGet(RoomKeys.RoundBegan, out double began) != true || fellAt >= began;
    }

    public override void PlayerBecomeDead(PlayerScript avatar)
    {
        if (!canRespawn && avatar.viewType == Pawn.Local) avatar.owner?.Write(RoomKeys.FellAt, avatar.diedAt);
    }

    /// <summary>Why the present round ends, as a sentence before the one that tells who won it.</summary>
    public virtual string WhyOver => "";

    /// <summary>Ends the round: all pause, and then play as long again. A player who still chooses a side goes on choosing.</summary>
    public virtual void EndRoundAndRestart()
    {
        if (IsPause || !IsPlayed) return;
        IsPause = true;
        if (battle.gameProcess == BattleControllerScript.GameProcess.game) battle.gameProcess = BattleControllerScript.GameProcess.restart;
        Run(_EndRoundAndRestart());
    }

    protected virtual IEnumerator _EndRoundAndRestart()
    {
        yield return new WaitSeconds(BetweenRounds);
        IsPause = false;
        if (battle.gameProcess == BattleControllerScript.GameProcess.restart) battle.gameProcess = BattleControllerScript.GameProcess.game;
        if (!IsPlayed) yield break;
        battle.gameEndTime = (int)Time.Real + battle._gameMaxTime;
        began = Time.Real;
        if (Net.Client is { IsMaster: true, Room: { } room }) room.Write(RoomKeys.RoundBegan, Net.Client.ServerTime);
        BeginRound();
        battle.NO.AnswerLate();
    }

    /// <summary>
    /// Tells the room when the present round began, if it doesn't know: nobody could tell it while all links were broken. Called when the
    /// player is back, before the room brings him the avatars: those who fell in the last round live.
    /// </summary>
    public void TellMissedRound()
    {
        if (began is not { } here || Net.Client is not { IsMaster: true, Room: { } room }) return;
        var at = Net.Client.ServerTime - (Time.Real - here);
        if (!room.TryGet(RoomKeys.RoundBegan, out double told) || told < at - BetweenRounds) room.Write(RoomKeys.RoundBegan, at);
    }

    /// <summary>Another round begins, on every client; the first one begins with the battle.</summary>
    protected virtual void BeginRound() { }

    protected void EndGame(bool win)
    {
        if (battle.gameProcess == BattleControllerScript.GameProcess.game) battle.EndGame(win ? EndGameType.win : EndGameType.lose);
    }
}
