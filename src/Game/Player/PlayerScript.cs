using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// An avatar: the body of a player or a bot in a battle. Each of its duties has a file of its own, which declares the values of that duty; no other
// duty writes them. PlayerScript.Frame.cs says what happens in a frame, and in which order.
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

    public int rating { get; private set; }
    public int levelIndex { get; private set; }

    void ReadCareer(GameParamsScript profile) => (levelIndex, rating) = (profile.playerLevelIndex, profile.playerRating);

    void ReadCareer(IReadOnlyDictionary<string, object?> news)
    {
        if (news.GetValueOrDefault(RoomKeys.Level) is short level) levelIndex = level;
        if (news.GetValueOrDefault(RoomKeys.PlayerRating) is short known) rating = known;
    }

    /// <summary>This machine's player plays it.</summary>
    public bool isLocal => type == Local;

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

    // ---- its parts, set on the template ----

    public PlayerConfig playerConfig = new();
    public Camera? cameraComp;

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
