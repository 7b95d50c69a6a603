namespace Vantor.Rooms;

/// <summary>Properties as they travelled: the relay keeps values and passes them on without making them.</summary>
sealed class StoredTable
{
    const int Largest = 1 << 19;                 // bytes of all values together
    const int Overhead = 32;                     // of each of them

    readonly Dictionary<string, byte[]> values = [];
    int size;

    /// <summary>
    /// Takes the changes out of a frame; returns them as they stand there. A table that is broken anywhere changes nothing.
    /// </summary>
    public ReadOnlySpan<byte> Merge(ref PacketReader frame)
    {
        var table = frame.RawTable();
        if (size + table.Length > Largest) throw new BadPacketException("more properties than a room keeps");
        var changes = new PacketReader(table);
        for (var left = changes.Short(); left > 0; left--) Store(changes.Text(), changes.RawValue());
        return table;
    }

    void Store(string key, ReadOnlySpan<byte> value)
    {
        if (values.Remove(key, out var old)) size -= Overhead + key.Length + old.Length;
        if (value[0] == (byte)ValueTag.None) return;
        size += Overhead + key.Length + value.Length;
        values[key] = value.ToArray();
    }

    public void Write(PacketWriter packet) => Write(packet, values);

    public void Write(PacketWriter packet, HashSet<string> keys) => Write(packet, [.. values.Where(entry => keys.Contains(entry.Key))]);

    static void Write(PacketWriter packet, IReadOnlyCollection<KeyValuePair<string, byte[]>> entries)
    {
        packet.Count(entries.Count);
        foreach (var (key, value) in entries) packet.Text(key).Raw(value);
    }
}
