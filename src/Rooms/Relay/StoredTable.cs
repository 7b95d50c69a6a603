namespace Vantor.Rooms;

/// <summary>Properties as they travelled: the relay keeps values and passes them on without making them.</summary>
/// <param name="largest">Bytes of all values together.</param>
/// <param name="share">Bytes of those that one user wrote, so that nobody uses up the others' room.</param>
sealed class StoredTable(int largest, int share)
{
    const int Overhead = 32;                     // bytes that count for each value beside its own

    readonly Dictionary<string, (byte[] Value, string Writer)> values = [];
    readonly Dictionary<string, int> sizes = [];             // bytes, by the user id of the writer

    /// <summary>
    /// Takes the changes out of a frame; returns them as they stand there. A table that is broken anywhere changes nothing. Where several
    /// have filled the room, whoever wrote most makes way.
    /// </summary>
    public ReadOnlySpan<byte> Merge(ref PacketReader frame, string writer)
    {
        var table = frame.RawTable();
        if (sizes.GetValueOrDefault(writer) + table.Length > share) throw new BadPacketException("more properties than a room keeps");
        while (sizes.Count > 0 && sizes.Values.Sum() + table.Length > largest) Forget(sizes.MaxBy(static entry => entry.Value).Key);
        var changes = new PacketReader(table);
        for (var left = changes.Short(); left > 0; left--) Store(changes.Text(), changes.RawValue(), writer);
        return table;
    }

    void Forget(string writer)
    {
        sizes.Remove(writer);
        foreach (var (key, stored) in values)
            if (stored.Writer == writer) values.Remove(key);
    }

    void Store(string key, ReadOnlySpan<byte> value, string writer)
    {
        if (values.Remove(key, out var old)) Count(old.Writer, -Size(key, old.Value));
        if (value[0] == (byte)ValueTag.None) return;
        Count(writer, Size(key, value));
        values[key] = (value.ToArray(), writer);
    }

    static int Size(string key, ReadOnlySpan<byte> value) => Overhead + key.Length + value.Length;

    void Count(string writer, int more)
    {
        var size = sizes.GetValueOrDefault(writer) + more;
        if (size == 0) sizes.Remove(writer);
        else sizes[writer] = size;
    }

    public object? Find(string key) => values.TryGetValue(key, out var stored) ? new PacketReader(stored.Value).Value() : null;

    public void Write(PacketWriter packet) => Write(packet, values);

    /// <summary>What strangers may see of it.</summary>
    public void WriteListing(PacketWriter packet, HashSet<string> keys, string lockKey)
    {
        var shown = values.Keys.Where(keys.Contains).ToArray();
        packet.Count(shown.Length);
        foreach (var key in shown)
        {
            packet.Text(key);
            if (key == lockKey) packet.Value(RoomLock.Hide(Find(key)));
            else packet.Raw(values[key].Value);
        }
    }

    /// <summary>The present values of all keys that somebody wanted to change.</summary>
    public void WriteBack(PacketWriter packet, ReadOnlySpan<byte> wanted)
    {
        var keys = new HashSet<string>();
        var changes = new PacketReader(wanted);
        for (var left = changes.Short(); left > 0; left--)
        {
            keys.Add(changes.Text());
            changes.RawValue();
        }
        packet.Count(keys.Count);
        foreach (var key in keys) packet.Text(key).Raw(values.TryGetValue(key, out var stored) ? stored.Value : [(byte)ValueTag.None]);
    }

    static void Write(PacketWriter packet, IReadOnlyCollection<KeyValuePair<string, (byte[] Value, string Writer)>> entries)
    {
        packet.Count(entries.Count);
        foreach (var (key, stored) in entries) packet.Text(key).Raw(stored.Value);
    }
}
