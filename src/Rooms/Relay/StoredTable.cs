namespace Vantor.Rooms;

/// <summary>Properties as they travelled: the relay keeps values and passes them on without making them.</summary>
sealed class StoredTable
{
    const int Largest = 1 << 19;                 // bytes of all values together

    readonly Dictionary<string, byte[]> values = [];
    int size;

    /// <summary>Takes the changes out of a frame; returns them as they stand there.</summary>
    public ReadOnlySpan<byte> Merge(ref PacketReader frame)
    {
        var all = frame.Rest;
        var start = frame.Position;
        for (var left = frame.Count(3); left > 0; left--)
        {
            var key = frame.Text();
            var value = frame.RawValue();
            if (values.Remove(key, out var old)) size -= key.Length + old.Length;
            if (value[0] == (byte)ValueTag.None) continue;
            size += key.Length + value.Length;
            if (size > Largest) throw new BadPacketException("more properties than a room keeps");
            values[key] = value.ToArray();
        }
        return all[..(frame.Position - start)];
    }

    public bool Has(string key) => values.ContainsKey(key);

    public void Write(PacketWriter packet) => Write(packet, values);

    public void Write(PacketWriter packet, string[] keys) => Write(packet, [.. values.Where(entry => keys.Contains(entry.Key))]);

    static void Write(PacketWriter packet, IReadOnlyCollection<KeyValuePair<string, byte[]>> entries)
    {
        packet.Count(entries.Count);
        foreach (var (key, value) in entries) packet.Text(key).Raw(value);
    }
}
