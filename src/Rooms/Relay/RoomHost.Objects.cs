namespace Vantor.Rooms;

sealed partial class RoomHost
{
    /// <summary>Bytes of the objects and events that the room keeps for one player.</summary>
    const int LargestShare = 1 << 18, KeptOverhead = 100;

    readonly ViewIds ids = new();
    readonly Dictionary<int, KeptObject> objects = [];
    long created;

    /// <summary>Groups of objects that stand in the scene; the others have theirs in their record.</summary>
    readonly Dictionary<int, byte> sceneGroups = [];

    /// <summary>Objects of the scene that were destroyed: a late joiner's scene still has them.</summary>
    readonly HashSet<int> destroyedInScene = [];

    void Create(Seat creator, ref PacketReader request)
    {
        int viewId = request.Short();
        var ofRoom = request.Bool();
        var group = request.Byte();
        var start = request.Position;
        var description = request.Rest;
        request.RawText();                       // template
        request.Vector();
        request.Quaternion();
        if (request.Bool()) request.RawValues();
        description = description[..(request.Position - start)];

        if (!ViewIds.Spend(creator, viewId)) throw new BadPacketException($"the view id {viewId} is not the sender's");
        CheckShare(creator, description.Length);
        if (ofRoom && Master != creator.Actor)
        {
            // He was the master when he made it; another has the role by now, and nobody else knows the object.
            ids.Free(viewId);
            Begin(Frame.Destroy).Short(viewId);
            creator.Session?.Send(frame.Written);
            return;
        }
        var kept = new KeptObject(creator.Actor, ofRoom ? 0 : creator.Actor, description.ToArray(), created++) { Group = group };
        objects.Add(viewId, kept);
        DescribeObject(viewId, kept);
        ToOthers(creator);
        Refill(creator);
    }

    void Refill(Seat seat)
    {
        var granted = ids.Refill(seat);
        if (granted.Count == 0) return;
        granted.Write(Begin(Frame.ViewIds));
        seat.Session?.Send(frame.Written);
    }

    /// <summary>Refuses what would use up what others need: the numbers of objects, or the memory.</summary>
    void CheckShare(Seat sender, int more)
    {
        var share = more + KeptOverhead;
        foreach (var kept in objects.Values)
            if (kept.Maker == sender.Actor) share += kept.Description.Length + KeptOverhead;
        foreach (var kept in events)
            if (kept.Sender == sender.Actor) share += kept.Frame.Length + KeptOverhead;
        if (share > LargestShare) throw new BadPacketException("more objects and events than a room keeps for one player");
    }

    void DescribeObject(int viewId, KeptObject kept) =>
        Begin(Frame.Create).Short(viewId).Int(kept.Creator).Byte(kept.Group).Raw(kept.Description);

    void SendKept(Session session)
    {
        foreach (var (viewId, kept) in objects.OrderBy(static entry => entry.Value.Order))
        {
            DescribeObject(viewId, kept);
            session.Send(frame.Written);
        }
        foreach (var viewId in destroyedInScene)
        {
            Begin(Frame.Destroy).Short(viewId);
            session.Send(frame.Written);
        }
        foreach (var (viewId, group) in sceneGroups)
        {
            Begin(Frame.SetGroup).Short(viewId).Byte(group);
            session.Send(frame.Written);
        }
        foreach (var kept in events) session.Send(kept.Frame);
    }

    /// <summary>
    /// The actor who owns an object, 0 for none. Objects of the scene and of the room belong to the master of the moment.
    /// </summary>
    int OwnerOf(int viewId)
    {
        if (viewId < ViewIds.First) return Master;
        if (!objects.TryGetValue(viewId, out var kept)) return 0;
        return kept.Creator == 0 ? Master : kept.Creator;
    }

    byte GroupOf(int viewId) =>
        objects.TryGetValue(viewId, out var kept) ? kept.Group : sceneGroups.GetValueOrDefault(viewId);

    void Destroy(Seat sender, ref PacketReader request)
    {
        int viewId = request.Short();
        if (OwnerOf(viewId) != sender.Actor) return;
        if (objects.Remove(viewId)) ids.Free(viewId);
        else destroyedInScene.Add(viewId);
        Begin(Frame.Destroy).Short(viewId);
        ToOthers(sender);
    }

    void SetGroup(Seat sender, ref PacketReader request)
    {
        int viewId = request.Short();
        var group = request.Byte();
        if (OwnerOf(viewId) != sender.Actor) return;
        if (objects.TryGetValue(viewId, out var kept)) kept.Group = group;
        else sceneGroups[viewId] = group;
        Begin(Frame.SetGroup).Short(viewId).Byte(group);
        ToOthers(sender);
    }

    /// <summary>The next scene has objects of its own under the same numbers.</summary>
    void EndScene(Seat sender)
    {
        if (Master != sender.Actor) return;
        destroyedInScene.Clear();
        sceneGroups.Clear();
    }

    /// <summary>Clients remove a leaver's objects by themselves when they hear that he left.</summary>
    void ForgetObjects(Seat leaver)
    {
        foreach (var (viewId, _) in objects.Where(entry => entry.Value.Creator == leaver.Actor).ToArray())
        {
            objects.Remove(viewId);
            ids.Free(viewId);
        }
    }
}
