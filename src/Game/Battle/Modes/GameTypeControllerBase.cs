using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>What differs from game type to game type: where one appears, who is a friend, what counts, when it ends.</summary>
public abstract class GameTypeControllerBase : Component
{
    /// <summary>The battle that is played by these rules.</summary>
    public required BattleControllerScript battle { get; init; }

    public bool canUseSpecItems = true, canDropWeapon = true;

    /// <summary>
    /// The room's master decides on its clock and its rounds, and hands out bombs. In all others nobody does: he could end a battle at will.
    /// </summary>
    public virtual bool isLedByMaster => false;

    /// <summary>What a side may have earned when the master says so: so many points, so many seconds after the last ones.</summary>
    public virtual (int Points, float Seconds) MostPay => default;

    /// <summary>One side has won before its time: the master may end it.</summary>
    /// <param name="behind">Seconds and points by which this client may know less than he does.</param>
    public virtual bool IsDecided(int behind) => false;

    protected bool _canRespawn = true;

    public bool canRespawn => _canRespawn;

    /// <summary>
    /// The room's properties say that the player is dead, because nobody returns by himself in this game type: a client that joins late, or
    /// comes back, shows him dead too.
    /// </summary>
    public virtual bool HasFallen(Player player) => false;

    /// <summary>Bots may still come and go; not where every loss counts for ever.</summary>
    public virtual bool TakesBots => true;

    /// <summary>An avatar's owner may put it wherever he wants; others hear nothing of such a leap.</summary>
    public virtual bool SetsDownAnywhere => false;

    /// <summary>With this result the battle was played to its end: it counts for tasks that ask for whole battles.</summary>
    public virtual bool IsComplete(EndGameType type) => type != EndGameType.exit;

    /// <summary>After a defeat the player may be offered to go on.</summary>
    public virtual bool CanGoOn => false;

    /// <summary>What explains its end, where clock and scores alone don't.</summary>
    public virtual string WhyEnded => "";

    /// <summary>How it ends for the player if he leaves now.</summary>
    public virtual EndGameType WayOut => EndGameType.exit;

    /// <summary>The text for a dead player who doesn't come back at once; {0} is the player whom he watches.</summary>
    public virtual string WatchingText => "ui_watching";

    /// <summary>The text for a dead player who watches nobody; empty where it would tell him nothing.</summary>
    public virtual string WatchingNobodyText => "";

    /// <summary>What the surroundings did to a player who fell by them.</summary>
    public virtual string FateOf(PlayerScript victim) => Localize.dead_by_nature;

    protected UIHUD? hud => battle.hud;

    /// <summary>Where players appear on a map that has no place to begin.</summary>
    protected static Vector3 Nowhere => new(1, 40, 1);

    /// <summary>The battle is still to be won: the master does his work, and the mode looks for its end.</summary>
    protected bool IsPlayed =>
        battle.gameProcess is BattleControllerScript.GameProcess.start or BattleControllerScript.GameProcess.game;

    /// <summary>Seconds until a broken link is mended, or another one leads the room.</summary>
    const float LongestBreak = 30;

    /// <summary>
    /// The room's master says nothing any more, though he has had the time to load the battle and to come back: the others go on without him,
    /// and aren't led to him again.
    /// </summary>
    /// <param name="waited">seconds since his word was due, or since the last one</param>
    protected bool GivesUpMaster(float waited)
    {
        if (waited <= LongestBreak || battle.gameTime <= BattleControllerScript.LongestLoading) return false;
        OnlineManager.AvoidRoom();
        return true;
    }

    /// <summary>Ends the battle for the local player. Without an avatar he only reads the scores.</summary>
    protected void End(EndGameType how)
    {
        if (battle.ps is null) battle.EndWatching();
        else battle.EndGame(how);
    }

    protected override void OnCreate() => hud?.timer?.Object.ActiveSelf = false;

    /// <summary>Prepares the mode. It is called twice: when the battle makes the mode, and when the mode starts.</summary>
    public virtual void Initialize() { }

    public virtual void BeginGame() { }

    /// <summary>The room's properties have changed.</summary>
    public virtual void UpdateState(IReadOnlyDictionary<string, object?> room) { }

    /// <summary>Every frame of the battle.</summary>
    public virtual void InternalUpdate() { }

    /// <summary>
    /// What the room's master decides for all, in every frame of a battle that isn't over; also while he still chooses a side, or only watches.
    /// </summary>
    public virtual void Lead() { }

    /// <summary>On the master: somebody has come into the running battle, and is told what its properties don't say.</summary>
    public virtual void TellLate(Player asker, NetworkObject hub) { }

    /// <summary>What the table of scores calls a side.</summary>
    public virtual string TeamName(int team) => Localize.teamName.ElementAtOrDefault(team) ?? "";

    public virtual bool CheckTeamMembership(PlayerScript avatar) => battle.ps is { } own && own.team == avatar.team;

    /// <summary>Takes up again a battle that seemed lost.</summary>
    public virtual void GoOn() { }

    public virtual EndGameStats CalcGameStats(EndGameStats stats) => stats;
    public virtual void FinalizeGame(bool gameComplete) { }

    /// <summary>0 for the best.</summary>
    public virtual int RatingPlace() => battle.currentPlaceIndex;

    public virtual Vector3 respawnPlaceForTeam(int team) => respawnPlace();

    /// <summary>One of the two places that are farthest from everybody who lives.</summary>
    public virtual Vector3 respawnPlace() => Farthest(Chance.Shuffle(Places()), Chance.Next(2));

    /// <summary>Where one may return.</summary>
    protected virtual IReadOnlyList<SceneObject> Places() => Scenes.WithTag("Respawn");

    /// <summary>Where somebody goes on with what seemed lost.</summary>
    public virtual Vector3 PlaceToGoOn(Vector3 from) => respawnPlace();

    /// <summary>Where the local player begins: players who came into the room before him have taken the ones farther away.</summary>
    protected static Vector3 FirstPlace() => Farthest(Scenes.WithTag("Respawn").ToArray().ShuffleCode((uint)RoomSeed), Earlier.Count());

    static Vector3 Farthest(IEnumerable<SceneObject> places, int number)
    {
        var living = Living();
        var all = places.Select(static place => place.Transform.Position).OrderByDescending(place => Room(place, living)).ToArray();
        return all.Length > 0 ? all[number % all.Length] : Nowhere;
    }

    /// <summary>Where everybody stands. As a battle begins, avatars exist that its table doesn't name yet.</summary>
    protected static Vector3[] Living() =>
        [.. Scenes.All<PlayerScript>().Where(static avatar => avatar is { IsAlive: true, isInPlay: true }).Select(static avatar => avatar.Transform.Position)];

    /// <summary>The same for all who are in the room.</summary>
    protected static int RoomSeed => RoomName.Read(Net.Client.Room?.Name).Seed;

    /// <summary>The players who came into the room before the local one. Those who enter together don't see each other yet; counting these gives each his own place.</summary>
    protected static IEnumerable<Player> Earlier => Net.Client.Players.Where(static other => other.ActorNumber < Net.Client.LocalPlayer.ActorNumber);

    /// <summary>The distance from a place to the nearest avatar.</summary>
    protected static float Room(Vector3 place, Vector3[] living) =>
        living.Length == 0 ? float.MaxValue : living.Min(other => Vector3.Distance(other, place));

    /// <summary>The quick slots of a life that begins.</summary>
    public virtual FastInventar[] MakeInventory() => Zolt.GPS is { } profile ? [.. profile.fastInventar] : new FastInventar[PlayerScript.Slots];

    /// <summary>Makes the script that plays a bot's avatar.</summary>
    public virtual BotScript MakeBot() => new();

    /// <summary>Whoever carries a bomb may set it down there.</summary>
    public virtual bool canPlant(Vector3 place) => false;

    // ---- what happens to avatars, in the order of one death ----

    public virtual void PlayerSpawned(PlayerScript avatar) { }

    /// <summary>On the client that steers the dying avatar, while it still has everything. True if no weapon is to fall beside it.</summary>
    public virtual bool DropStuff(PlayerScript avatar) => false;

    public virtual void PlayerBecomeDead(PlayerScript avatar) { }

    /// <summary>This machine's player has killed.</summary>
    public virtual void PlayerDeadByMe(PlayerScript victim) { }

    /// <summary>On the client that steers the victim: another team has killed it.</summary>
    public virtual void TeamKillOther(int team, int score) { }

    // ---- what happens in the room ----

    public virtual void OnEvent(byte code, object? content, int sender) { }
    public virtual void PlayerDisconnected(Player player) { }
    public virtual void MasterClientSwitched(Player master) { }

    /// <summary>Every frame of the local avatar.</summary>
    public virtual void HudDisplay(bool dead)
    {
        hud?.hudOff?.ActiveSelf = !dead;
        hud?.deadTab?.Object.ActiveSelf = dead;
    }
}
