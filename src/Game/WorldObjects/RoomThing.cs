using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Something that the room knows: the client that made it decides on it and speaks for it.</summary>
public abstract class RoomThing : Component
{
    protected NetView? view => Object.Get<NetView>();

    protected bool IsMine => view is not { ViewId: > 0 } known || known.IsMine;

    protected void Tell(string method, Receivers to, params object?[] arguments) => Tell(this, method, to, arguments);

    /// <summary>Calls a room message of a component; outside a room it runs here alone.</summary>
    public static void Tell(Component speaker, string method, Receivers to, object?[] arguments)
    {
        if (Net.Client.InRoom && speaker.Object.Get<NetView>() is { ViewId: > 0 } shared) shared.Send(method, to, arguments);
        else if (to != Receivers.Others) RoomMessages.Call(speaker, method, arguments, PMI.Def);
    }
}
