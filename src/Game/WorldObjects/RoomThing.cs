using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Something that the room knows: its owner's client decides on it and speaks for it.</summary>
public abstract class RoomThing : Component
{
    public NetView? view => Object.Get<NetView>();

    protected bool IsMine => IsOurs(view);

    /// <summary>This client decides on it: it is the owner, or the room knows nothing of it.</summary>
    public static bool IsOurs(NetView? view) => view is not { ViewId: > 0 } || view.IsMine;

    protected void Tell(string method, Receivers to, params object?[] arguments) => Tell(this, method, to, arguments);

    /// <summary>Calls a room message of a component; outside a room it runs here alone.</summary>
    public static void Tell(Component speaker, string method, Receivers to, object?[] arguments)
    {
        if (Net.Client.InRoom && speaker.Object.Get<NetView>() is { ViewId: > 0 } shared) shared.Send(method, to, arguments);
        else if (to != Receivers.Others) RoomMessages.Call(speaker, method, arguments, PMI.Def);
    }
}
