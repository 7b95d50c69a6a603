using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// An avatar: the body of a player or a bot in a battle. Each of its duties has a file of its own, which alone writes the fields
// that it declares.
public partial class PlayerScript : Pawn
{
    public const int Slots = 10;

    // ---- whose it is ----

    /// <summary>The player or the bot record that it belongs to.</summary>
    public Player? owner { get; private set; }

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

    public override int getTeam() => team;

    // ---- what it has reached in this battle ----

    public int kills, frags, points, deadTimes;

    /// <summary>For whoever kills it.</summary>
    public int pointsForKillMe = 10;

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

    // ---- what others ask of it ----

    /// <summary>Readies it once; who makes an avatar calls it at once.</summary>
    public void Init() { }

    /// <summary>A new life begins.</summary>
    public void Spawn() { }

    public void SetTeam(int number) => team = number;

    /// <summary>Tells the room what it has reached and how it looks; only what changed travels.</summary>
    public void SynhronizePlayer() { }

    /// <summary>Takes over what the room says of its player.</summary>
    public void _ReadSynhronizePlayer(PropertyTable? props) { }

    /// <summary>Puts it out of sight and reach, until news of it comes.</summary>
    public void ParkFarBelow() { }
}
