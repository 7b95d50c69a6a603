using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// A model drawn as text. Lines:
/// <code>
/// like Weapons/pistol       begins with everything of another drawing
/// cell 0.0575               the edge of a cell in world units
/// paint S E0B08C            a letter of the palette
/// part head 8 8 8 on chest at 0 10 0 from -4 0 -4
/// fill S                    the whole part
/// front                     what is seen from the front, row by row from the top; '.' keeps what is there
/// slab 2                    the next two cells of the thickness (x), drawn from the side: the front is on the right
/// </code>
/// Sides are front, back, left, right, top (its front edge below) and bottom. A figure looks along +z.
/// </summary>
public sealed class VoxelModel
{
    static readonly string[] sides = ["front", "back", "left", "right", "top", "bottom"];

    readonly Dictionary<char, Color32> palette = [];
    readonly List<VoxelPart> parts = [];
    readonly Dictionary<string, Mesh> meshes = [];

    /// <summary>The edge of a cell in world units.</summary>
    public float Cell { get; private set; } = 0.05f;

    public IReadOnlyList<VoxelPart> Parts => parts;

    /// <param name="drawing">the text</param>
    /// <param name="other">finds the text of a drawing that this one is like</param>
    /// <param name="dyes">colours that take the place of letters of the palette, such as a team's</param>
    public VoxelModel(string drawing, Func<string, string?> other, IReadOnlyDictionary<char, Color32>? dyes = null)
    {
        var lines = Expand(drawing, other, 0).ToArray();
        // Colours are read first: a drawing like another one changes the paint of parts that stand before it.
        foreach (var words in lines.Select(Words))
            if (words[0] == "paint") palette[words[1][0]] = Color.Hex(Convert.ToUInt32(words[2], 16));
        foreach (var (letter, color) in dyes ?? new Dictionary<char, Color32>()) palette[letter] = color;
        for (var at = 0; at < lines.Length;) Read(lines, ref at);
    }

    static IEnumerable<string> Expand(string drawing, Func<string, string?> other, int depth)
    {
        foreach (var line in drawing.Split('\n').Select(line => line.TrimEnd()).Where(line => line.Length > 0 && line[0] != '#'))
        {
            if (!line.StartsWith("like "))
            {
                yield return line;
                continue;
            }
            if (depth > 4 || other(line[5..]) is not { } text) throw new InvalidDataException($"There is no drawing \"{line[5..]}\".");
            foreach (var inner in Expand(text, other, depth + 1)) yield return inner;
        }
    }

    static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    void Read(string[] lines, ref int at)
    {
        var words = Words(lines[at++]);
        switch (words[0])
        {
            case "paint":
                return;
            case "cell":
                Cell = float.Parse(words[1]);
                return;
            case "part":
                AddPart(words);
                return;
            case "without":
                parts.RemoveAll(part => part.Name == string.Join(' ', words[1..]));
                return;
            case "fill":
                var last = Last;
                for (var x = 0; x < last.GetLength(0); x++)
                    for (var y = 0; y < last.GetLength(1); y++)
                        for (var z = 0; z < last.GetLength(2); z++) last[x, y, z] = Paint(words[1][0]);
                slabs = 0;
                return;
            case "slab":
                ReadSlab(lines, ref at, words.Length > 1 ? int.Parse(words[1]) : 1);
                return;
        }
        if (!sides.Contains(words[0])) throw new InvalidDataException($"\"{lines[at - 1]}\" means nothing in a drawing.");
        ReadSide(lines, ref at, words[0]);
    }

    int slabs;                           // cells of thickness that were drawn already

    Color32[,,] Last => parts.Count > 0 ? parts[^1].Cells : throw new InvalidDataException("A drawing begins with a part.");

    Color32 Paint(char letter) =>
        palette.TryGetValue(letter, out var color) ? color : throw new InvalidDataException($"The letter '{letter}' has no paint.");

    /// <summary>part NAME W H D [on PARENT] [at X Y Z] [from X Y Z]; names may have several words.</summary>
    void AddPart(string[] words)
    {
        var size = Array.FindIndex(words, 1, word => char.IsAsciiDigit(word[0]));
        var name = string.Join(' ', words[1..size]);
        int on = Array.IndexOf(words, "on"), joint = Array.IndexOf(words, "at"), corner = Array.IndexOf(words, "from");
        var parent = on < 0 ? null : string.Join(' ', words[(on + 1)..(joint < 0 ? words.Length : joint)]);
        var cells = new Color32[int.Parse(words[size]), int.Parse(words[size + 1]), int.Parse(words[size + 2])];
        parts.Add(new VoxelPart(name, parent, Point(joint), Point(corner), cells));
        slabs = 0;

        Vector3 Point(int word) => word < 0 ? Vector3.Zero : new Vector3(Number(word + 1), Number(word + 2), Number(word + 3));
        float Number(int word) => float.Parse(words[word]);
    }

    void ReadSlab(string[] lines, ref int at, int thickness)
    {
        var cells = Last;
        for (var row = cells.GetLength(1) - 1; row >= 0; row--, at++)
            for (var z = 0; z < cells.GetLength(2); z++)
            {
                if (at >= lines.Length || z >= lines[at].Length || lines[at][z] == '.') continue;
                for (var x = slabs; x < slabs + thickness; x++) cells[x, row, z] = Paint(lines[at][z]);
            }
        slabs += thickness;
    }

    void ReadSide(string[] lines, ref int at, string side)
    {
        var cells = Last;
        int width = cells.GetLength(0), height = cells.GetLength(1), depth = cells.GetLength(2);
        var rows = side is "top" or "bottom" ? depth : height;
        var columns = side is "left" or "right" ? depth : width;
        for (var row = 0; row < rows; row++, at++)
            for (var column = 0; column < columns; column++)
            {
                if (at >= lines.Length || column >= lines[at].Length || lines[at][column] == '.') continue;
                // Seen from the front, the figure's -x is on the right of the picture.
                var (x, y, z) = side switch
                {
                    "front" => (width - 1 - column, height - 1 - row, depth - 1),
                    "back" => (column, height - 1 - row, 0),
                    "left" => (0, height - 1 - row, depth - 1 - column),
                    "right" => (width - 1, height - 1 - row, column),
                    "top" => (column, height - 1, depth - 1 - row),
                    _ => (column, 0, row),
                };
                cells[x, y, z] = Paint(lines[at][column]);
            }
    }

    // ---- into the world ----

    static readonly Material material = new(MaterialKind.Lit) { Name = "model" };

    /// <summary>A new tree of bones, one for each part; copies share the meshes.</summary>
    public SceneObject Build(string name, int layer = Layers.Default)
    {
        var model = new SceneObject(name) { Layer = layer };
        foreach (var part in parts)
        {
            var parent = part.Parent is null ? model : model.Find(part.Parent);
            if (parent is null) throw new InvalidDataException($"\"{part.Name}\" hangs on \"{part.Parent}\", which is not there.");
            if (!meshes.TryGetValue(part.Name, out var mesh)) meshes[part.Name] = mesh = part.Mesh(Cell);
            var bone = new SceneObject(part.Name) { Layer = layer, Parts = { new MeshRenderer { Mesh = mesh, Material = material } } };
            bone.Transform.LocalPosition = part.Joint * Cell;
            parent.Add(bone);
        }
        return model;
    }
}
