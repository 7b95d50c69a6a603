using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A race up a ladder of weapons: every few victims bring the next one, and the first player who completes the knife wins.</summary>
public class GunGameController : ShooterController
{
    /// <summary>A room event without content: its sender's player or one of his bots has won.</summary>
    public const byte WonEvent = 1;

    /// <summary>The least time from one victim to the next, on the average of the whole ladder.</summary>
    const int SecondsPerVictim = 2;

    /// <summary>Online ids of the players whose arrival at the knife has been told.</summary>
    readonly HashSet<int> knifeTake = [];

    GunGameConfigObj config = new();
    FastInventar[] _wlist = [];
    int? winner;                         // the actor number of a player who says that he has won

    public PlayerScript? PlayerLeader { get; private set; }

    public IReadOnlyList<FastInventar> Ladder => _wlist;

    /// <summary>A client may hear of the end before it hears of the last victim.</summary>
    public override string WhyEnded
    {
        get
        {
            if (battle.playersInfo is not [{ ps: { } first }, ..]) return "";
            return HasWon(first) || IsWonByOther() ? Localize.Format("ui_end_race", first.playerName) : "";
        }
    }

    public override void Initialize()
    {
        if (_wlist.Length > 0) return;
        if (Zolt.IS is not { } catalogue)
        {
            Log.Error("There is no catalogue from which a ladder of weapons could be made.");
            return;
        }
        canUseSpecItems = canDropWeapon = false;
        config = battle.getGameConfig<GunGameConfigObj>();
        _wlist = GunLadder.Build(config, catalogue.weaponParams, RoomSeed);
        foreach (var weapon in _wlist) Zolt.RM.Precache(weapon);
        hud?.deadTab.HideSets();
    }

    // ---- the ladder: everybody's victims tell how high he is ----

    /// <summary>His weapon's place in the ladder. Another client may say that he has less than no victims.</summary>
    public int LevelOf(PlayerScript avatar) => Math.Max(0, avatar.frags) / config.killsInRow;

    /// <summary>The avatar's last victim brought it to the next weapon.</summary>
    public bool HasClimbed(PlayerScript avatar) => avatar.frags % config.killsInRow == 0;

    public bool HasWon(PlayerScript avatar) => LevelOf(avatar) >= _wlist.Length;

    /// <summary>Only the knife is left to win with.</summary>
    bool IsAtKnife(PlayerScript avatar) => LevelOf(avatar) >= _wlist.Length - 1;

    public override BotScript MakeBot() => new GunGameBotScript { race = this };

    public override FastInventar[] MakeInventory() =>
        GunLadder.Slots(base.MakeInventory(), _wlist, battle.ps is { } own ? LevelOf(own) : 0);

    public override void PlayerDeadByMe(PlayerScript victim)
    {
        if (battle is not { gameProcess: BattleControllerScript.GameProcess.game, ps: { } own }) return;
        ShowLevel(own);
        if (!HasClimbed(own)) return;
        own.slots.Fill(MakeInventory());
        own.ChoseFirstAvailWeapon();
        if (!HasWon(own)) return;
        Net.Client.Raise(WonEvent, cache: EventCache.Keep);
        battle.EndGame(EndGameType.win);
    }

    public override void BeginGame()
    {
        foreach (var avatar in Scenes.All<PlayerScript>()) Arm(avatar);           // they came before the rules
        base.BeginGame();
    }

    public override void PlayerSpawned(PlayerScript avatar)
    {
        if (avatar.isLocal) ShowLevel(avatar);
        else Arm(avatar);
    }

    /// <summary>Gives another client's avatar the weapon of its rung: whoever comes late reads in the room only what its player owns.</summary>
    void Arm(PlayerScript avatar)
    {
        if (avatar.viewType == Pawn.Local || _wlist.Length == 0) return;
        avatar.slots.Fill(GunLadder.Slots(avatar.slots.Entries, _wlist, LevelOf(avatar)));
        avatar.ChoseFirstAvailWeapon();
    }

    void ShowLevel(PlayerScript own) => hud?.gunGameStats.Refresh(own.frags % config.killsInRow, LevelOf(own), _wlist);

    // ---- the end ----

    public override void OnEvent(byte code, object? content, int sender)
    {
        if (code == WonEvent) winner = sender;
    }

    protected override void Play()
    {
        if (IsWonByOther())
        {
            if (battle.ps is null) battle.EndWatching();
            else EndGame(win: false);
            return;
        }
        base.Play();
        if (battle.gameProcess == BattleControllerScript.GameProcess.game) Announce();
    }

    /// <summary>
    /// A player says that he has won, and it can be true: he or one of his bots is at the knife. Everybody counts his victims himself, so there
    /// must also have been time for that many.
    /// </summary>
    bool IsWonByOther()
    {
        if (winner is not { } actor) return false;
        var passed = battle._gameMaxTime - battle.SecondsLeft;
        if (actor != Net.Client.LocalPlayer.ActorNumber && passed < SecondsPerVictim * config.killsInRow * _wlist.Length) return false;
        foreach (var entry in battle.playersInfo)
            if (entry.ps is { } avatar && avatar.view?.Owner?.ActorNumber == actor && IsAtKnife(avatar)) return true;
        return false;
    }

    // ---- news ----

    void Announce()
    {
        foreach (var entry in battle.playersInfo)
            if (entry.ps is { } avatar && IsAtKnife(avatar) && knifeTake.Add(avatar.onlineId)) AnnounceKnife(entry, avatar);
        if (battle.playersInfo is [{ ps: { frags: > 0 } first }, ..] && first != PlayerLeader) LeaderSwitched(first);
    }

    void AnnounceKnife(PlayerInfo entry, PlayerScript avatar)
    {
        hud?.sm.ShowMessage(Localize.Format("ui_leaderhaveknife", entry.Name), Color.Hex(0xE5544B), config.knifetime);
        if (Zolt.ASS4?.playergetknife is { } sound) Zolt.PlayClip(sound);
        avatar.Mark(Zolt.ASS3?.leadMat);
    }

    public void LeaderSwitched(PlayerScript newLeader)
    {
        var before = PlayerLeader;
        PlayerLeader = newLeader;
        if (Zolt.ASS4?.gunleaderswich is { } sound) Zolt.PlayClip(sound);
        if (newLeader.isLocal) hud?.sm.ShowMessage(Localize.ui_youleader, Color.Hex(0x4CC25B), config.youleadertime);
        else
        {
            newLeader.Mark(Zolt.ASS3?.leadMat);
            hud?.sm.ShowMessage(Localize.Format("ui_newleader", newLeader.playerName), Color.White, config.leadertime);
        }
        if (before.IsAlive && !knifeTake.Contains(before.onlineId)) before.Mark(null);
    }
}
