using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// An avatar: the body of a player or a bot in a battle. Each of its duties has a file of its own and declares its fields there;
// some of them are written by other duties as well.
public partial class PlayerScript : Pawn
{
    public const int Slots = 10;

    // ---- whose it is ----

    Player? _owner;

    /// <summary>The player or the bot record that it belongs to.</summary>
    public Player? owner => _owner ??= FindOwner();

    /// <summary>0 if this client steers it, as it does its own player's and its bots'.</summary>
    public int viewType = -1;

    public bool bot;

    /// <summary>The user id of its player.</summary>
    public string uid = "";

    public int rating, levelIndex;

    /// <summary>The number of its character.</summary>
    public int _playerChar;

    /// <summary>0 red, 1 blue, -1 none.</summary>
    public int team = -1;

    /// <summary>This machine's player plays it.</summary>
    public bool isLocal => type == Local;

    public override int getTeam() => team;

    /// <summary>Answers also tell what kind of avatar this is.</summary>
    Player? FindOwner()
    {
        if (view is not { } ties) return null;
        bot = ties.Data is not null;
        viewType = ties.IsMine ? Local : Remote;
        Player? found = bot ? new RelayBotPlayer($"bot@{ties.ViewId}", ties) : ties.Owner;
        type = found is { IsLocal: true } ? Local : Remote;
        return found;
    }

    /// <summary>Whoever steers the avatar speaks for it.</summary>
    bool FromOwner(in MessageInfo info) => info.Sender is { } sender && sender == view?.Owner;

    /// <summary>Another player speaks of an avatar that isn't his.</summary>
    bool IsHearsay(in MessageInfo info) => info.Sender is { IsLocal: false } && !FromOwner(info);

    // ---- what it has reached in this battle ----

    public int kills, frags, points, deadTimes;

    /// <summary>For whoever kills it.</summary>
    public int pointsForKillMe = 10;

    // ---- its parts, set on the template ----

    public PlayerConfig playerConfig = new();
    public Camera? cameraComp;

    /// <summary>The ear of the avatar's player; only the local avatar has one.</summary>
    public Ear? listener;

    /// <summary>The drawn body.</summary>
    public SceneObject? skin;

    /// <summary>Holds the boxes that shots hit; the local avatar has none.</summary>
    public SceneObject? bones;

    /// <summary>Where weapons are held, and where shots begin.</summary>
    public SceneObject? weaponObjHand, shotPoint;

    public SmoothFollow? folow;
    public PlayerStatusBar? playerStatusBar;
    public ShootingSectorController? shootingSectorController;

    protected Transform myTransform => Transform;
    public CharacterController? controller { get; private set; }
    public Animator? anim { get; private set; }
    public DressScript? dressScript { get; private set; }

    protected override void OnCreate()
    {
        onlineId = view?.ViewId ?? 0;            // others may speak of it before its first frame
        vitals.Begin(playerConfig.maxHealth);
        controller = Object.Get<CharacterController>();
        anim = Object.GetBelow<Animator>(inactiveToo: true);
        dressScript = Object.GetBelow<DressScript>(inactiveToo: true);
    }
}
