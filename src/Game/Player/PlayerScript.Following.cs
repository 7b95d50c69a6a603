using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// How an avatar that another client steers is moved here, between what is heard of it.
partial class PlayerScript
{
    const float Window = 0.5f;                   // without news it goes on for so long
    const float FreshNews = Window / 4;
    const float LongestStep = 2 * runSpeed;

    /// <summary>The place that the client that steers the avatar has named for it.</summary>
    public Vector3 correctPlayerPos { get; private set; }
    public Quaternion correctPlayerRot { get; private set; } = Quaternion.Identity;

    /// <summary>The avatar's velocity in the world.</summary>
    public Vector3 worldMoveDir { get; private set; }

    /// <summary>When something was last heard of it.</summary>
    public float lastUpdateTime { get; private set; }

    public void NoteNews() => lastUpdateTime = Time.Now;

    static float Rate => Net.Client.StreamRate;

    /// <summary>
    /// Sets the avatar's place, turn and velocity. Called by whatever steers it on this client: its player's sticks, the stream of another
    /// client, a bot, or the vehicle that carries it.
    /// </summary>
    /// <param name="way">Units a second.</param>
    public void Steer(Vector3 place, Quaternion turn, Vector3 way) => (correctPlayerPos, correctPlayerRot, worldMoveDir) = (place, turn, way);

    void Face(Quaternion turn) => myTransform.Rotation = correctPlayerRot = turn;

    void Follow()
    {
        if (viewType != Local && !GoOn()) return;
        myTransform.Rotation = Blend.Slerp(myTransform.Rotation, correctPlayerRot, Time.Delta * Rate);
        if (dead) return;
        var way = viewType == Local ? controller?.Velocity ?? Vector3.Zero : worldMoveDir;
        Animate(DirectionToBody(way));
        if (grounded && way.Length() > LeastStep) Step();
    }

    /// <summary>Moves the avatar towards where it should be by now; false if it has been put out of sight.</summary>
    bool GoOn()
    {
        var here = myTransform.Position;
        if (Vector3.Distance(here, correctPlayerPos) > playerConfig.teleportDist) myTransform.Position = here = correctPlayerPos;
        var age = Time.Now - lastUpdateTime;
        if (age >= Window) return true;
        correctPlayerPos += worldMoveDir * Time.Delta;
        var way = Blend.Lerp(here, correctPlayerPos, Time.Delta * Rate) - here;
        if (way.Length() > LongestStep || IsOutOfWorld(here + way))
        {
            ParkFarBelow();
            return false;
        }
        if (age < FreshNews || controller is not { } body)
        {
            myTransform.Position = here + way;
            return true;
        }
        Go(body, way);
        if (grounded && worldMoveDir.Y < 0) EndFall();
        return true;
    }

    /// <summary>Ends a fall at the ground before another client tells of that: else the avatar would be led on, deep into the ground.</summary>
    void EndFall() => Steer(correctPlayerPos with { Y = myTransform.Position.Y }, correctPlayerRot, worldMoveDir with { Y = 0 });

    /// <summary>Puts it out of sight and reach, until news of it comes.</summary>
    public void ParkFarBelow()
    {
        MoveTo(new Vector3(0, short.MinValue, 0));
    }

    static bool IsOutOfWorld(Vector3 place) =>
        Zolt.WHS is { sizeX: > 0 } world && place.Length() > world.sizeX + world.sizeY + world.sizeZ;

    /// <summary>What its player's sticks say, before its next place arrives; a bot says where in the world it goes.</summary>
    [RoomMessage(From.Owner)]
    void _RcvInput(int code)
    {
        if (viewType == Local) return;
        var push = new Vector3(Axis(code, 3, 2), 0, Axis(code, 0, 1));
        if (push != Vector3.Zero) push = Vector3.Normalize(push) * Speed;
        worldMoveDir = Vector3.Transform(push, Angles.Rotation(0, bot ? 0 : teamTurn)) with { Y = worldMoveDir.Y };
    }

    static int Axis(int code, int more, int less) => (code >> more & 1) - (code >> less & 1);
}
