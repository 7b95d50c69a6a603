using System.Buffers.Binary;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Vantor.Engine.Ui;

/// <summary>A TrueType font: its letters as outlines in parts of the em, their widths and how close pairs of them stand.</summary>
sealed partial class FontFile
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
        using var library = typeof(FontFile).Assembly.GetManifestResourceStream("fonts")
            ?? throw new InvalidOperationException("The engine was built without its fonts.");
        using var reader = new PEReader(library, PEStreamOptions.PrefetchEntireImage);
        var metadata = reader.GetMetadataReader();
        var resource = metadata.ManifestResources.Select(metadata.GetManifestResource)
            .First(resource => metadata.GetString(resource.Name) == "!AvaloniaResources");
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
}
