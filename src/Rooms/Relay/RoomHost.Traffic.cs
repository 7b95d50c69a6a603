namespace Vantor.Rooms;

sealed partial class RoomHost
{
    /// <summary>Stands in place of a <see cref="Receivers"/> when one player is meant; his number follows.</summary>
    public const byte OnePlayer = 255;

    readonly List<KeptEvent> events = [];

    /// <summary>Carries out what a player in this room says.</summary>
    public void Receive(Seat sender, Frame kind, ref PacketReader content)
    {
        switch (kind)
        {
            case Frame.Stream: PassStream(sender, ref content); break;
            case Frame.Message: PassMessage(sender, ref content); break;
            case Frame.Event: PassEvent(sender, ref content); break;
            case Frame.Create: Create(sender, ref content); break;
            case Frame.Destroy: Destroy(sender, ref content); break;
            case Frame.SetGroup: SetGroup(sender, ref content); break;
            case Frame.RoomProperties: WriteRoom(sender, ref content); break;
            case Frame.PlayerProperties: WritePlayer(sender, ref content); break;
            case Frame.RoomVisible: SetVisible(sender, content.Bool()); break;
            case Frame.RoomOpen: SetOpen(sender, content.Bool()); break;
            case Frame.RoomReserved: Reserve(sender, content.Texts()); break;
            case Frame.SceneEnded: EndScene(sender); break;
            case Frame.Subscribe:
                if (content.Bool()) sender.Leave(content.Take(content.Short()));
                sender.Join(content.Take(content.Short()));
                break;
            case Frame.JoinOrCreate or Frame.Join or Frame.Rejoin: break;    // asked twice
            default: throw new BadPacketException($"a client does not say {kind}");
        }
    }

    void PassStream(Seat sender, ref PacketReader content)
    {
        int viewId = content.Short();
        if (OwnerOf(viewId) != sender.Actor) return;
        Begin(Frame.Stream).Int(sender.Actor).Short(viewId).Raw(content.Rest);
        if (frame.Length > LoosePacket.LongestFrame) throw new BadPacketException("a stream that fits no packet");
        var group = GroupOf(viewId);
        foreach (var seat in seats)
            if (seat != sender && seat.Hears(group)) seat.Session?.SendLoose(frame.Written);
    }

    void PassMessage(Seat sender, ref PacketReader content)
    {
        var to = content.Byte();
        var player = to == OnePlayer ? content.Int() : 0;
        int viewId = content.Short();
        var message = content.Rest;
        var start = content.Position;
        content.Int();                           // time
        content.RawText();                       // method
        content.RawValues();
        Begin(Frame.Message).Int(sender.Actor).Short(viewId).Raw(message[..(content.Position - start)]);

        var owner = OwnerOf(viewId);
        if (owner == 0) return;                  // the object has just gone
        switch (to)
        {
            case OnePlayer: ToOne(player); break;
            case (byte)Receivers.Master: ToOne(Master); break;
            case (byte)Receivers.Owner: ToOne(owner); break;
            case (byte)Receivers.AllInOrder:
                sender.Session?.Send(frame.Written);
                ToListeners(sender, viewId, owner);
                break;
            default: ToListeners(sender, viewId, owner); break;
        }
    }

    void ToOne(int actor) => seats.Find(seat => seat.Actor == actor)?.Session?.Send(frame.Written);

    /// <summary>An owner hears what is said to his object, whatever he listens to.</summary>
    void ToListeners(Seat sender, int viewId, int owner)
    {
        var group = GroupOf(viewId);
        foreach (var seat in seats)
            if (seat != sender && (seat.Hears(group) || seat.Actor == owner)) seat.Session?.Send(frame.Written);
    }

    void PassEvent(Seat sender, ref PacketReader content)
    {
        var code = content.Byte();
        var cache = (EventCache)content.Byte();
        var to = (Receivers)content.Byte();
        var targets = new int[content.Count(4)];
        for (var i = 0; i < targets.Length; i++) targets[i] = content.Int();
        Begin(Frame.Event).Int(sender.Actor).Byte(code).Raw(content.RawValue());

        if (cache == EventCache.Remove)
        {
            events.RemoveAll(kept => kept.Sender == sender.Actor && kept.Code == code);
            return;
        }
        if (cache == EventCache.Keep)
        {
            CheckShare(sender, frame.Length);
            events.Add(new KeptEvent(sender.Actor, code, frame.Written.ToArray()));
        }
        if (targets.Length > 0) foreach (var target in targets.Distinct()) ToOne(target);
        else if (to == Receivers.Master) ToOne(Master);
        else if (to == Receivers.Others) ToOthers(sender);
        else ToAll();
    }
}
