using System.Numerics;

namespace Vantor.Engine.Ui;

// Pairs of letters that stand closer together or wider apart.
sealed partial class FontFile
{
    /// <summary>What is added between two letters, in ems.</summary>
    public float Between(int left, int right)
    {
        var key = left << 16 | right;
        if (pairs.TryGetValue(key, out var known)) return known;
        foreach (var table in pairTables)
            if (PairIn(table, left, right) is { } found) return pairs[key] = found * unit;
        return pairs[key] = 0;
    }

    void FindPairs()
    {
        const int pairLookup = 2, extension = 9;
        if (!tables.TryGetValue("GPOS", out var gpos)) return;
        var features = gpos + U16(gpos + 6);
        var lookups = gpos + U16(gpos + 8);
        var seen = new SortedSet<int>();
        for (var i = 0; i < U16(features); i++)
        {
            if (U32(features + 2 + i * 6) != 0x6B65726E) continue;        // "kern"
            var feature = features + U16(features + 2 + i * 6 + 4);
            for (var k = 0; k < U16(feature + 2); k++) seen.Add(U16(feature + 4 + k * 2));
        }
        foreach (var index in seen)
        {
            var lookup = lookups + U16(lookups + 2 + index * 2);
            for (var i = 0; i < U16(lookup + 4); i++)
            {
                var table = lookup + U16(lookup + 6 + i * 2);
                var kind = U16(lookup);
                if (kind == extension)
                {
                    kind = U16(table + 2);
                    table += (int)U32(table + 4);
                }
                if (kind == pairLookup) pairTables.Add(table);
            }
        }
    }

    /// <summary>None if this table says nothing about the pair and the next one may.</summary>
    float? PairIn(int table, int left, int right)
    {
        const int advance = 4;
        var place = PlaceIn(table + U16(table + 2), left);
        if (place < 0) return null;
        int first = U16(table + 4), second = U16(table + 6);
        var size = (BitOperations.PopCount((uint)first) + BitOperations.PopCount((uint)second)) * 2;
        var skip = BitOperations.PopCount((uint)first & advance - 1) * 2;
        if (U16(table) == 1)
        {
            var set = table + U16(table + 10 + place * 2);
            for (var i = 0; i < U16(set); i++)
            {
                var record = set + 2 + i * (2 + size);
                if (U16(record) == right) return (first & advance) == 0 ? 0 : S16(record + 2 + skip);
            }
            return null;
        }
        var leftClass = ClassIn(table + U16(table + 8), left);
        var rightClass = ClassIn(table + U16(table + 10), right);
        return (first & advance) == 0 ? 0 : S16(table + 16 + (leftClass * U16(table + 14) + rightClass) * size + skip);
    }

    int PlaceIn(int coverage, int glyph)
    {
        var count = U16(coverage + 2);
        if (U16(coverage) == 1)
        {
            for (var i = 0; i < count; i++)
                if (U16(coverage + 4 + i * 2) == glyph) return i;
            return -1;
        }
        for (var i = 0; i < count; i++)
        {
            var range = coverage + 4 + i * 6;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4) + glyph - U16(range);
        }
        return -1;
    }

    int ClassIn(int table, int glyph)
    {
        if (U16(table) == 1)
        {
            var place = glyph - U16(table + 2);
            return place >= 0 && place < U16(table + 4) ? U16(table + 6 + place * 2) : 0;
        }
        for (var i = 0; i < U16(table + 2); i++)
        {
            var range = table + 4 + i * 6;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4);
        }
        return 0;
    }
}
