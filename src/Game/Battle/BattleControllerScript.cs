using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// The match controller: it lives as long as the scene of its battle. Each of its duties has a file of its own.
public partial class BattleControllerScript : Component
{
    const int FirstTrack = 1, LastTrack = 3;

    public enum GameProcess { start, game, restart, end, exit }

    public GameMode gameMode;
    public GameType gameType;
    public GameProcess gameProcess;

    public UIHUD? hud;

    /// <summary>The sticks and buttons of the screen, which keys and mouse move too.</summary>
    public TouchController? tc;

    /// <summary>The battle's call hub.</summary>
    public NetworkObject NO { get; } = new();

    public GameTypeControllerBase? gameTypeController;

    /// <summary>When the battle began and is planned to end, in seconds since the program started.</summary>
    public float gameStartTime;
    public int gameEndTime;

    /// <summary>The local player's avatar.</summary>
    public PlayerScript? ps;

    /// <summary>Its online id, or -1.</summary>
    public int playerId => ps?.onlineId ?? -1;

    public SceneObject? battleCamera;

    // ---- what avatars live by ----

    /// <summary>Seconds without harm after a return.</summary>
    public float damegeDelay = 3;

    public float gravity = -15;

    /// <summary>After so many seconds of silence another's avatar is put out of sight.</summary>
    public float updatePlayerTimeout = 4;

    /// <summary>Everybody stands still, or is not seen yet: before a battle royale begins.</summary>
    public bool startFreeze, startInvisible;

    /// <summary>The lessons of the tutorial, while they run.</summary>
    public SceneObject? tutorialGO;

    /// <summary>By <see cref="GameParamsScript.GetNumColor"/>: foes, friends.</summary>
    public Color[] teamColor = [Color.Hex(0xE5544B), Color.Hex(0x3F86D6)];

    /// <summary>The own avatar's.</summary>
    public Color colorThisPlayerDetector = Color.Hex(0x4CC25B);

    /// <summary>Where everybody was last, by nickname: who comes back goes on there.</summary>
    public readonly Dictionary<string, Vector3> positionPool = [];

    // ---- who takes part ----

    /// <summary>Players and bots, the first place first.</summary>
    public PlayerInfo[] playersInfo = [];

    public readonly int[] teamScore = new int[4];

    public PlayerScript? FindPlayerById(int onlineId) =>
        Array.Find(playersInfo, entry => entry.onlineId == onlineId)?.ps ?? Net.Find(onlineId)?.Object.Get<PlayerScript>();

    /// <summary>An avatar, a monster or a device.</summary>
    public Pawn? FindPawnById(int viewId) => Net.Find(viewId)?.Object.Get<Pawn>();

    /// <summary>An avatar has begun to exist here.</summary>
    public void PlayerSpawned(PlayerScript avatar) => gameTypeController?.PlayerSpawned(avatar);

    /// <summary>Tells everybody who killed whom with what.</summary>
    public void ShowFrag(PlayerScript? killer, PlayerScript? victim, short weaponType) { }

    /// <summary>The answer to the report of the battle has been applied.</summary>
    public bool StatsSent { get; protected set; }

    // ---- its life ----

    protected override void OnCreate() => Zolt.BCS = this;

    protected override void OnStart()
    {
        gameType = Zolt.OH?.tempMap?.GameType ?? GameType.none;
        Net.Client.QueueRunning = true;                  // what the room said while the scene was loading is heard from now on
    }

    protected override void OnUpdate()
    {
        if (gameProcess == GameProcess.start && Zolt.WHS is { Ready: true }) Begin();
    }

    void Begin()
    {
        gameProcess = GameProcess.game;
        Zolt.IS?.PrepareItems();
        Zolt.MM?.ChangeMusic(Random.Shared.Next(FirstTrack, LastTrack + 1));
        Zolt.OH?.ResetFPS();
        Zolt.OH?.EndLoading();
    }

    protected override void OnDestroy()
    {
        if (Zolt.BCS == this) Zolt.BCS = null;
    }

    public virtual void EndGame(EndGameType endGameType, bool sendParams)
    {
        gameProcess = GameProcess.end;
        StatsSent = true;
    }
}
