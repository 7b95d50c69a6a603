using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A hinged door. It opens away from whoever uses it, for the local player alone; monsters strike it until it gives way.</summary>
public class DoorScript : Component
{
    const int Closed = 0, OpenFromRight = 1, OpenFromLeft = 2;
    const float Silent = 5, Heard = 2;           // seconds in which a new scene sets its doors up without a sound; seconds that a sound lasts

    const float Thick = 0.5f, High = 2;          // half the thickness and half the height of the room that a door bars

    static readonly List<DoorScript> all = [];

    public SceneObject? door;

    /// <summary>How many blows of monsters it takes on average to move the door; with 1 it never moves.</summary>
    public int doorStrength = 10;

    public Template? soundOpen, soundClose;

    protected ItemPropsScript? IPS => Object.Get<ItemPropsScript>();

    /// <summary>How many cells it bars, from its own one along its forward axis.</summary>
    protected virtual int Width => 1;

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);

    /// <summary>The closed door that stands at a place, if any.</summary>
    public static DoorScript? ClosedAt(Vector3 place)
    {
        foreach (var door in all)
            if (door.IPS is { state: Closed } && door.Bars(door.Transform.PointToLocal(place))) return door;
        return null;
    }

    bool Bars(Vector3 place) => MathF.Abs(place.X) < Thick && MathF.Abs(place.Y) < High && place.Z > -0.5f && place.Z < Width - 0.5f;

    [Hears(Messages.Activate)] void Activate(PlayerScript ps) => Use(ps.Transform.Position);

    public void MonsterHit(Vector3 monsterPos)
    {
        soundClose?.Spawn(Transform.Position).Destroy(Heard);
        if (Chance.Next(doorStrength) == 1) Use(monsterPos);
    }

    void Use(Vector3 from)
    {
        if (IPS is not { } item) return;
        var open = Transform.PointToLocal(from).X > 0 ? OpenFromRight : OpenFromLeft;
        Zolt.BCS?.NO.ChangeItemState(item.id, item.state != Closed ? Closed : open);
    }

    [Hears(Messages.ItemState)]
    void ChangeItemState(int newState)
    {
        IPS?.state = newState;
        if (newState is not (Closed or OpenFromRight or OpenFromLeft)) return;
        Turn(newState);
        if (Time.SinceSceneLoad > Silent) (newState == Closed ? soundClose : soundOpen)?.Spawn(Transform.Position).Destroy(Heard);
    }

    protected virtual void Turn(int state) => Turn(door, state switch { OpenFromRight => -90, OpenFromLeft => 90, _ => 0 });

    protected static void Turn(SceneObject? leaf, float angle) => leaf?.Transform.LocalAngles = new Vector3(0, angle, 0);
}
