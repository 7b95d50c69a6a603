using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Whatever avatars can board.</summary>
public abstract partial class TransportScript : Component
{
    /// <summary>By seat, the first being the driver's: where its occupant sits, and whether he shoots with his own weapon there.</summary>
    public SceneObject[] driverTransform = [];
    public bool[] driverCanUseOwnWeapon = [];

    public NetView? view => Object.Get<NetView>();

    public Vector3 Velocity => Object.Get<Body>()?.Velocity ?? Vector3.Zero;

    public Transform GetDriveTransform(int driverNum) => driverTransform.ElementAtOrDefault(driverNum)?.Transform ?? Transform;

    /// <summary>Takes somebody out, for everybody.</summary>
    public void ExitDrive(int playerId) => Tell(nameof(_ExitDrive), Receivers.All, playerId);

    [RoomMessage]
    public void _ExitDrive(int playerId, MessageInfo info) => PlayerScript.FromId(playerId)?.ExitTransport(Vector3.Zero);

    /// <summary>Calls one of its room messages; outside a room it runs here alone.</summary>
    protected void Tell(string method, Receivers to, params object?[] arguments)
    {
        if (Net.Client.InRoom && view is { ViewId: > 0 } shared) shared.Send(method, to, arguments);
        else if (to != Receivers.Others) RoomMessages.Call(this, method, arguments, PMI.Def);
    }
}
