using System.Buffers.Binary;
using System.Numerics;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Vantor.Engine.Ui;

/// <summary>A TrueType font: its letters as outlines in parts of the em, their widths and how close pairs of them stand.</summary>
sealed class FontFile
{
    readonly byte[] data;
    readonly Dictionary<string, int> tables = [];
    readonly Dictionary<int, float> pairs = [];
    readonly List<int> pairTables = [];
    readonly float unit;
    readonly int widths, characters;
    readonly bool longOffsets;

    /// <summary>Above and below the baseline, in ems.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float LowerCaseHeight { get; }
    public float CapitalHeight { get; }

    FontFile(byte[] file)
    {
        data = file;
        for (var i = 0; i < U16(4); i++) tables[System.Text.Encoding.ASCII.GetString(data, 12 + i * 16, 4)] = (int)U32(12 + i * 16 + 8);
        unit = 1f / U16(tables["head"] + 18);
        longOffsets = U16(tables["head"] + 50) != 0;
        Ascent = S16(tables["hhea"] + 4) * unit;
        Descent = -S16(tables["hhea"] + 6) * unit;
        widths = U16(tables["hhea"] + 34);
        LowerCaseHeight = S16(tables["OS/2"] + 86) * unit;
        CapitalHeight = S16(tables["OS/2"] + 88) * unit;
        characters = FindCharacters();
        FindPairs();
    }

    /// <summary>Reads one of the fonts that come packed in the resources of a library, such as "Inter-Bold".</summary>
    public static FontFile Load(string name)
    {
        using var library = typeof(FontFile).Assembly.GetManifestResourceStream("fonts") ?? throw new InvalidOperationException("The engine was built without its fonts.");
        using var reader = new PEReader(library, PEStreamOptions.PrefetchEntireImage);
        var metadata = reader.GetMetadataReader();
        var resource = metadata.ManifestResources.Select(metadata.GetManifestResource).First(r => metadata.GetString(r.Name) == "!AvaloniaResources");
        var start = (reader.PEHeaders.CorHeader?.ResourcesDirectory.RelativeVirtualAddress ?? 0) + (int)resource.Offset;
        using var packed = new BinaryReader(new MemoryStream([.. reader.GetSectionData(start).GetContent()]));
        packed.ReadInt32();                                    // length of the resource
        var files = packed.ReadInt32() + packed.BaseStream.Position;
        packed.ReadInt32();                                    // version
        for (var left = packed.ReadInt32(); left > 0; left--)
        {
            var (path, offset, size) = (packed.ReadString(), packed.ReadInt32(), packed.ReadInt32());
            if (Path.GetFileNameWithoutExtension(path) != name) continue;
            packed.BaseStream.Position = files + offset;
            return new FontFile(packed.ReadBytes(size));
        }
        throw new InvalidOperationException($"There is no font \"{name}\".");
    }

    int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    int S16(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));
    uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(at));

    // ---- characters ----

    int FindCharacters()
    {
        var cmap = tables["cmap"];
        var found = 0;
        for (var i = 0; i < U16(cmap + 2); i++)
        {
            var at = cmap + (int)U32(cmap + 4 + i * 8 + 4);
            if (U16(at) == 12) return at;
            if (U16(at) == 4) found = at;
        }
        return found;
    }

    /// <summary>0 is the box for characters that the font does not have.</summary>
    public int Glyph(int character) => U16(characters) == 12 ? GlyphOfGroup(character) : GlyphOfSegment(character);

    int GlyphOfGroup(int character)
    {
        int low = 0, high = (int)U32(characters + 12) - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var group = characters + 16 + middle * 12;
            if (character < U32(group)) high = middle - 1;
            else if (character > U32(group + 4)) low = middle + 1;
            else return (int)(U32(group + 8) + character - U32(group));
        }
        return 0;
    }

    int GlyphOfSegment(int character)
    {
        var count = U16(characters + 6) / 2;
        for (var i = 0; i < count; i++)
        {
            if (character > U16(characters + 14 + i * 2)) continue;
            var first = U16(characters + 16 + (count + i) * 2);
            if (character < first) return 0;
            var delta = U16(characters + 16 + (count * 2 + i) * 2);
            var rangeAt = characters + 16 + (count * 3 + i) * 2;
            if (U16(rangeAt) == 0) return character + delta & 0xFFFF;
            var glyph = U16(rangeAt + U16(rangeAt) + (character - first) * 2);
            return glyph == 0 ? 0 : glyph + delta & 0xFFFF;
        }
        return 0;
    }

    public float Advance(int glyph) => U16(tables["hmtx"] + Math.Min(glyph, widths - 1) * 4) * unit;

    // ---- outlines ----

    public Outline Shape(int glyph)
    {
        var outline = new Outline();
        AddShape(outline, glyph, Matrix3x2.CreateScale(unit), 0);
        return outline;
    }

    void AddShape(Outline outline, int glyph, Matrix3x2 place, int depth)
    {
        var loca = tables["loca"];
        var from = longOffsets ? (int)U32(loca + glyph * 4) : U16(loca + glyph * 2) * 2;
        var to = longOffsets ? (int)U32(loca + glyph * 4 + 4) : U16(loca + glyph * 2 + 2) * 2;
        if (from == to || depth > 5) return;
        var at = tables["glyf"] + from;
        var contours = S16(at);
        if (contours >= 0) AddContours(outline, at + 10, contours, place);
        else AddComponents(outline, at + 10, place, depth);
    }

    /// <summary>Letters with marks are put together from others.</summary>
    void AddComponents(Outline outline, int at, Matrix3x2 place, int depth)
    {
        const int wide = 1, offsets = 2, oneScale = 8, more = 32, twoScales = 64, matrix = 128;
        int flags;
        do
        {
            flags = U16(at);
            var glyph = U16(at + 2);
            at += 4;
            float x = 0, y = 0;
            if ((flags & offsets) != 0) (x, y) = (flags & wide) != 0 ? (S16(at), S16(at + 2)) : ((sbyte)data[at], (sbyte)data[at + 1]);
            at += (flags & wide) != 0 ? 4 : 2;
            var own = Matrix3x2.Identity;
            if ((flags & oneScale) != 0)
            {
                own = Matrix3x2.CreateScale(S16(at) / 16384f);
                at += 2;
            }
            else if ((flags & twoScales) != 0)
            {
                own = Matrix3x2.CreateScale(S16(at) / 16384f, S16(at + 2) / 16384f);
                at += 4;
            }
            else if ((flags & matrix) != 0)
            {
                own = new Matrix3x2(S16(at) / 16384f, S16(at + 2) / 16384f, S16(at + 4) / 16384f, S16(at + 6) / 16384f, 0, 0);
                at += 8;
            }
            own.Translation = new Vector2(x, y);
            AddShape(outline, glyph, own * place, depth + 1);
        }
        while ((flags & more) != 0);
    }

    void AddContours(Outline outline, int at, int contours, Matrix3x2 place)
    {
        const int onCurve = 1, shortX = 2, shortY = 4, repeats = 8, sameX = 16, sameY = 32;
        if (contours == 0) return;
        var ends = at;
        var count = U16(ends + contours * 2 - 2) + 1;
        at += contours * 2;
        at += 2 + U16(at);                                     // hinting instructions

        var flags = new byte[count];
        for (var i = 0; i < count; i++)
        {
            flags[i] = data[at++];
            if ((flags[i] & repeats) == 0) continue;
            for (var again = data[at++]; again > 0 && i + 1 < count; again--, i++) flags[i + 1] = flags[i];
        }
        var points = new Vector2[count];
        var value = 0;
        for (var i = 0; i < count; i++) points[i].X = value += Step(flags[i], shortX, sameX);
        value = 0;
        for (var i = 0; i < count; i++) points[i].Y = value += Step(flags[i], shortY, sameY);
        for (var i = 0; i < count; i++) points[i] = Vector2.Transform(points[i], place);

        var first = 0;
        for (var i = 0; i < contours; i++)
        {
            var end = U16(ends + i * 2);
            AddContour(outline, points.AsSpan(first, end - first + 1), flags.AsSpan(first, end - first + 1));
            first = end + 1;
        }

        int Step(byte flag, int isShort, int same)
        {
            if ((flag & isShort) != 0) return (flag & same) != 0 ? data[at++] : -data[at++];
            if ((flag & same) != 0) return 0;
            at += 2;
            return S16(at - 2);
        }

        static void AddContour(Outline outline, Span<Vector2> points, Span<byte> flags)
        {
            if (points.Length < 2) return;
            // Between two bends lies an unwritten point of the curve.
            var start = (flags[0] & onCurve) != 0 ? points[0] : (flags[^1] & onCurve) != 0 ? points[^1] : (points[0] + points[^1]) / 2;
            outline.Move(start.X, start.Y);
            Vector2? bend = null;
            for (var i = 0; i < points.Length; i++)
            {
                var point = points[i];
                if ((flags[i] & onCurve) == 0)
                {
                    if (bend is { } before) outline.Curve(before.X, before.Y, (before.X + point.X) / 2, (before.Y + point.Y) / 2);
                    bend = point;
                    continue;
                }
                if (bend is { } over) outline.Curve(over.X, over.Y, point.X, point.Y);
                else outline.Line(point.X, point.Y);
                bend = null;
            }
            if (bend is { } last) outline.Curve(last.X, last.Y, start.X, start.Y);
            outline.Close();
        }
    }

    // ---- pairs that stand closer or wider ----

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
