using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A hinged door. It opens away from whoever uses it, for the local player alone.</summary>
public class DoorScript : Component
{
    const int Closed = 0, OpenFromRight = 1, OpenFromLeft = 2;
    const float Silent = 5, Heard = 2;           // seconds in which a map is set up, and of a sound

    public SceneObject? door;

    /// <summary>One in so many blows of a monster moves it.</summary>
    public int doorStrength = 10;

    public Template? soundOpen, soundClose;

    protected ItemPropsScript? IPS => Object.Get<ItemPropsScript>();

    void Activate(PlayerScript ps) => Use(ps.Transform.Position);

    public void MonsterHit(Vector3 monsterPos)
    {
        if (Random.Shared.Next(doorStrength) == 1) Use(monsterPos);
    }

    void Use(Vector3 from)
    {
        if (IPS is not { } item) return;
        var open = Transform.PointToLocal(from).X > 0 ? OpenFromRight : OpenFromLeft;
        Zolt.BCS?.NO.ChangeItemState(item.id, item.state != Closed ? Closed : open);
    }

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
