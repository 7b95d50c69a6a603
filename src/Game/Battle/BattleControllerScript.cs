using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The match controller: it lives as long as the scene of its battle, and each of its duties has a file of its own.</summary>
public partial class BattleControllerScript : Component
{
    public enum GameProcess { start, game, restart, end, exit }

    public GameMode gameMode;
    public GameType gameType;

    public GameRules rules => GameRules.Of(gameType);

    GameProcess _gameProcess;

    public GameProcess gameProcess
    {
        get => _gameProcess;
        set
        {
            _gameProcess = value;
            Log.Info($"_gameProcess = {value}");
        }
    }

    /// <summary>The battle's call hub.</summary>
    public NetworkObject NO { get; }

    public GameTypeControllerBase? gameTypeController;

    // ---- its clock: seconds since the program started ----

    public float gameStartTime;
    public int gameEndTime;

    /// <summary>The length of the battle in seconds.</summary>
    public int _gameMaxTime = 300;

    public float gameTime => Time.Real - gameStartTime;

    /// <summary>Below 0 once the time is up.</summary>
    public int SecondsLeft => (int)MathF.Floor(gameEndTime - Time.Real);

    // ---- the local player ----

    /// <summary>The local player's avatar.</summary>
    public PlayerScript? ps;

    /// <summary>The online id of the local player's avatar, or -1.</summary>
    public int playerId => ps?.onlineId ?? -1;

    /// <summary>Looks over the battle while he has no avatar.</summary>
    public SceneObject? battleCamera;

    // ---- what avatars live by ----

    /// <summary>Seconds without harm as a life begins: the column "safe" of the table of modes.</summary>
    public float damegeDelay = 3;

    public float gravity = -15;

    /// <summary>Everybody stands still, or is not seen yet: before a battle royale begins.</summary>
    public bool startFreeze, startInvisible;

    /// <summary>The lessons of the tutorial, while they run.</summary>
    public SceneObject? tutorialGO;

    /// <summary>By team: red, blue.</summary>
    public static readonly Color[] sideColor = [Color.Hex(0xE5544B), Color.Hex(0x3F86D6)];

    readonly Color[] seenByRed = [Color.Hex(0x3F86D6), Color.Hex(0xE5544B)];

    /// <summary>By <see cref="GameParamsScript.GetNumColor"/>: foes, friends. A side sees itself in its own colour.</summary>
    public Color[] teamColor => gameMode == GameMode.teams && ps is { team: TeamControllerBase.Red } ? seenByRed : sideColor;

    /// <summary>Names in the kill feed outside teams.</summary>
    public Color logColor = Color.Hex(0xF2F5F7);

    /// <summary>The colour of the ring below the local player's avatar.</summary>
    public Color colorThisPlayerDetector = Color.Hex(0x4CC25B);

    /// <summary>Where everybody was last, by nickname: whoever comes back goes on there.</summary>
    public readonly Dictionary<string, Vector3> positionPool = [];

    /// <summary>
    /// By online id, this client's monsters that went with its link, and those that have died, without health. The room brings them back as
    /// they were made.
    /// </summary>
    public readonly Dictionary<int, (Vector3 Place, int Health)> lostMonsters = [];

    /// <summary>
    /// By its number, how each vehicle stood when the link broke. The room brings it back at its point, and perhaps nobody has stayed who knows better.
    /// </summary>
    internal readonly Dictionary<int, (Vector3 Place, Quaternion Rotation, int Health)> lostVehicles = [];

    public readonly int[] teamScore = new int[4];

    bool loading = true;                 // the world is not there yet

    public BattleControllerScript()
    {
        NO = new NetworkObject(this);
        bonusCounters = new BonusCounters(this);
    }

    // ---- its life ----

    protected override void OnCreate()
    {
        Zolt.BCS = this;
        if (Zolt.ASS5?.playerModel?.Prototype.Get<PlayerScript>() is { } avatar) PlayerConfig.playerConfig = avatar.playerConfig;
        Net.AddTarget(Object);
        Net.Client.EventRaised += HearEvent;
        RebuildPlayersTable(true);
    }

    protected override void OnStart()
    {
        BotScript.curentIndex = 0;
        TakeScreens();
        var battle = Zolt.OH?.tempMap;
        gameType = battle?.GameType ?? GameType.none;
        gameMode = GameModeFromGameType(gameType);
        TakeRules();
        Zolt.GPS?.StartBattle(Net.Client.Room?.Name ?? "", gameType);
        Net.Client.QueueRunning = true;                  // what the room said while the scene was loading is heard from now on
        Call(nameof(CancelPending), LongestLoading);
    }

    protected override void OnUpdate()
    {
        BotScript.curentIndex++;
        if (!loading) Step();
        else if (Zolt.WHS is { Ready: true }) BeginGame();
    }

    protected override void OnDestroy()
    {
        if (Zolt.BCS == this) Zolt.BCS = null;
        Net.RemoveTarget(Object);
        Net.Client.EventRaised -= HearEvent;
    }
}
