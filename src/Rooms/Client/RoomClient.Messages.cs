namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    /// <summary>Events that other clients raise, and own ones that come back.</summary>
    public event Action<RoomEvent>? EventRaised;

    /// <summary>Calls a method of an object on the clients that are meant.</summary>
    public void Send(IRoomView view, string method, Receivers to, params object?[] arguments)
    {
        if (Outside(method)) return;
        var here = to switch
        {
            Receivers.All => true,
            Receivers.Master => IsMaster,
            Receivers.Owner => Owns(view.ViewId),
            _ => false,
        };
        Send(view, method, (byte)to, 0, here, away: !here || to == Receivers.All, arguments);
    }

    public void Send(IRoomView view, string method, Player to, params object?[] arguments)
    {
        if (Outside(method)) return;
        if (PlayerByActor(to.ActorNumber) is null)
        {
            Log($"Room: \"{method}\" is not sent: {to} is not in the room.");
            return;
        }
        Send(view, method, RoomHost.OnePlayer, to.ActorNumber, here: to == LocalPlayer, away: to != LocalPlayer, arguments);
    }

    void Send(IRoomView view, string method, byte to, int player, bool here, bool away, object?[] arguments)
    {
        if (view.ViewId == 0)
        {
            Log($"Room: \"{method}\" is not sent: its object is not one of the room.");
            return;
        }
        var time = ServerTimestamp;
        var fits = Write(method, Frame.Message, packet =>
        {
            packet.Byte(to);
            if (to == RoomHost.OnePlayer) packet.Int(player);
            packet.Short(view.ViewId).Int(time).Text(method).Values(arguments);
        });
        if (!fits) return;
        // Sent first: what the method itself sends comes after it, here as everywhere.
        if (away) link?.Send(frame.Written);
        if (here) stage.Receive(view, method, arguments, new MessageInfo(LocalPlayer, time, view));
    }

    void HearMessage(ref PacketReader content)
    {
        var sender = PlayerByActor(content.Int());
        int viewId = content.Short();
        var time = content.Int();
        var method = content.Text();
        if (stage.Find(viewId) is { } view) stage.Receive(view, method, content.Values(), new MessageInfo(sender, time, view));
        else Log($"Room: \"{method}\" from {sender} for object {viewId}, which is not here.");
    }

    /// <summary>Tells everybody, or only some, once and in order. A removal reaches nobody.</summary>
    public void Raise(byte code, object? content = null, Receivers receivers = Receivers.Others, int[]? targets = null,
        EventCache cache = EventCache.None)
    {
        if (Outside("an event")) return;
        Send("an event", Frame.Event, packet =>
        {
            packet.Byte(code).Byte((int)cache).Byte((int)receivers).Count(targets?.Length ?? 0);
            foreach (var target in targets ?? []) packet.Int(target);
            packet.Value(content);
        });
    }

    void HearEvent(ref PacketReader content)
    {
        var raised = new RoomEvent(content.Int(), content.Byte(), content.Value());
        foreach (var listener in Delegate.EnumerateInvocationList(EventRaised))
        {
            try { listener(raised); }
            catch (Exception e) { Log($"Room: event {raised.Code}: {e}"); }
        }
    }
}
