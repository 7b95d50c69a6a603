namespace Vantor.Rooms;

/// <summary>The rooms that clients of one version see, and those clients who are looking at the list.</summary>
sealed class Lobby
{
    const int FullPacket = 50_000;
    const int Pause = 100;                       // ms between two looks at what has changed

    readonly PacketWriter frame = new();
    readonly HashSet<string> changed = [];
    readonly Dictionary<string, RoomHost> rooms = [];
    long nextTelling;

    public int Count => rooms.Count;
    public HashSet<Session> Visitors { get; } = [];

    /// <summary>An empty room is dead, even before it has been taken away.</summary>
    public RoomHost? Find(string name) => rooms.TryGetValue(name, out var room) && !room.Empty ? room : null;

    public RoomHost Add(string name, RoomOptions options, long now) =>
        rooms[name] = new RoomHost(name, options, now) { ListingChanged = () => changed.Add(name) };

    /// <summary>Takes empty rooms away and tells the visitors what the list shows differently.</summary>
    public void Advance(long now)
    {
        foreach (var (name, room) in rooms)
        {
            room.Advance(now);
            if (!room.Empty) continue;
            rooms.Remove(name);
            changed.Add(name);
        }
        if (changed.Count == 0 || now < nextTelling) return;
        nextTelling = now + Pause;
        if (Visitors.Count > 0) TellList(changed, whole: false, Visitors);
        changed.Clear();
    }

    public void Kick(string userId, long now)
    {
        foreach (var room in rooms.Values) room.Kick(userId, now);
    }

    public void TellWhole(Session visitor)
    {
        var visible = rooms.Where(entry => entry.Value.Visible).Select(entry => entry.Key);
        TellList(visible, whole: true, [visitor]);
    }

    void TellList(IEnumerable<string> names, bool whole, IReadOnlyCollection<Session> listeners)
    {
        frame.Clear();
        frame.Byte((int)Frame.RoomList).Bool(whole);
        foreach (var name in names)
        {
            var listed = Find(name) is { Visible: true } room ? room : null;
            frame.Text(name).Bool(listed is not null);
            listed?.DescribeListing(frame);
            if (frame.Length < FullPacket) continue;
            Tell(listeners);
            frame.Clear();
            frame.Byte((int)Frame.RoomList).Bool(false);
        }
        Tell(listeners);
    }

    void Tell(IReadOnlyCollection<Session> listeners)
    {
        foreach (var listener in listeners) listener.Send(frame.Written);
    }
}
