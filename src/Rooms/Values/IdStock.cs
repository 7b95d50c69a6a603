namespace Vantor.Rooms;

/// <summary>Numbers for new objects, used in the order in which they came. Client and relay each keep the same list.</summary>
sealed class IdStock
{
    readonly List<(int First, int Count)> stretches = [];

    public int Count { get; private set; }

    /// <summary>The number that the next object gets; 0 when there is none.</summary>
    public int Next => Count == 0 ? 0 : stretches[0].First;

    public void Add(int first, int count)
    {
        Count += count;
        var last = stretches.Count > 0 ? stretches[^1] : default;
        if (last.Count > 0 && last.First + last.Count == first) stretches[^1] = last with { Count = last.Count + count };
        else stretches.Add((first, count));
    }

    public int Take()
    {
        var (first, count) = stretches[0];
        Count--;
        if (count == 1) stretches.RemoveAt(0);
        else stretches[0] = (first + 1, count - 1);
        return first;
    }

    public void Clear()
    {
        stretches.Clear();
        Count = 0;
    }

    public void Write(PacketWriter packet)
    {
        packet.Count(stretches.Count);
        foreach (var (first, count) in stretches) packet.Short(first).Short(count);
    }

    public void Read(ref PacketReader packet)
    {
        for (var left = packet.Count(4); left > 0; left--) Add(packet.Short(), packet.Short());
    }
}
