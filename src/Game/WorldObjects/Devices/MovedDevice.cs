using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A device that flies before it lies. Its owner's client alone moves it, and all copies on other clients follow it, even those made later.</summary>
public abstract class MovedDevice : Device, IStreamed
{
    const float Catching = 10;                   // the higher, the sooner a copy catches up with the original

    /// <summary>What foes see of it, and what friends do.</summary>
    public SceneObject? look, blueMesh;

    Vector3 correctPlayerPos;
    Quaternion correctPlayerRot;

    protected override void OnStart()
    {
        base.OnStart();
        (correctPlayerPos, correctPlayerRot) = (Transform.Position, Transform.Rotation);
        if (!IsMine) Object.Get<Body>()?.Kinematic = true;
    }

    protected override void OnUpdate()
    {
        if (IsMine) return;
        var part = Math.Min(1, Catching * Time.Delta);
        Transform.SetPose(Vector3.Lerp(Transform.Position, correctPlayerPos, part), Quaternion.Slerp(Transform.Rotation, correctPlayerRot, part));
    }

    protected override void DisplayOnwner(PlayerScript ps)
    {
        if (blueMesh is not { } friendly) return;
        friendly.ActiveSelf = IsFriendly(ps);
        look?.ActiveSelf = !friendly.ActiveSelf;
    }

    public void WriteState(StateWriter state)
    {
        state.Write(Transform.Position);
        state.Write(Transform.Rotation);
    }

    public void ReadState(StateReader state, MessageInfo info) => (correctPlayerPos, correctPlayerRot) = (state.ReadVector(), state.ReadQuaternion());
}
