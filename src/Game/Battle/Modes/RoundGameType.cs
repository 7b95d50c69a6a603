using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A game type that goes by the clock.</summary>
public abstract class RoundGameType : GameTypeControllerBase
{
    const int Minute = 60, LastSeconds = 30;
    const float WarningTime = 3, BetweenRounds = 5;

    int _roundTimeProcessed;             // the second that the frame before saw

    public static int SecondsLeft(BattleControllerScript battle) => (int)MathF.Floor(battle.gameEndTime - Time.Real);

    protected override void OnStart()
    {
        Initialize();
        hud?.timer?.Object.ActiveSelf = true;
    }

    public override void InternalUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        var left = SecondsLeft(battle);
        hud?.timer?.timer = Math.Max(0, left);
        if (left != _roundTimeProcessed) Warn(left, battle.ps);
        _roundTimeProcessed = left;
        if (battle.gameProcess == BattleControllerScript.GameProcess.game) Play(battle);
    }

    /// <summary>Every frame in which the battle is played.</summary>
    protected abstract void Play(BattleControllerScript battle);

    void Warn(int left, PlayerScript? own)
    {
        if (left == Minute) hud?.sm?.ShowMessage(Localize.ui_oneminforend, Color.White, WarningTime);
        else if (left == LastSeconds) hud?.sm?.ShowMessage(Localize.ui_secforend, Color.Hex(0xE5544B), WarningTime);
        else return;
        if (own is not null && Zolt.ASS4?.playergetknife is { } sound) Zolt.PlayClipAtObject(sound, own.Transform, 1, 1);
    }

    /// <summary>All pause, and then play as long again.</summary>
    public virtual void EndRoundAndRestart()
    {
        if (Zolt.BCS is not { gameProcess: not BattleControllerScript.GameProcess.start } battle) return;
        battle.gameProcess = BattleControllerScript.GameProcess.restart;
        Run(_EndRoundAndRestart(battle));
    }

    protected virtual IEnumerator _EndRoundAndRestart(BattleControllerScript battle)
    {
        yield return new WaitSeconds(BetweenRounds);
        battle.gameEndTime = (int)Time.Real + battle._gameMaxTime;
        battle.gameProcess = BattleControllerScript.GameProcess.game;
    }

    protected void EndGame(bool win)
    {
        if (Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game } battle) return;
        battle.EndGame(win ? EndGameType.win : EndGameType.lose, true);
    }
}
