using System.Numerics;
using System.Text;
using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>Everything that is drawn and played by code, by the path under which the game loads it.</summary>
sealed class Drawn
{
    static readonly Dictionary<string, (string Folder, Vector3 Turned)> icons = new()
    {
        ["Weapons"] = ("Icons/Weapons/", new Vector3(-14, 112, 0)),
        ["Items"] = ("Icons/Items/", new Vector3(26, 215, 0)),
        ["Characters"] = ("Icons/Characters/", new Vector3(-12, 205, 0)),
        ["Clothes"] = ("Icons/Clothes/", new Vector3(24, 205, 0)),
        ["Marks"] = ("Icons/Marks/", new Vector3(8, 200, 0)),
        ["Modules"] = ("Icons/Modules/", new Vector3(-14, 112, 0)),
    };

    /// <summary>Other causes of death in the kill feed.</summary>
    static readonly string[] shapes = ["Items/grenade", "Items/mine", "Marks/skull"];

    readonly Dictionary<string, string> drawings;

    /// <param name="sources">The folder with the drawings.</param>
    public Drawn(string sources) =>
        drawings = Directory.EnumerateFiles(sources, "*.txt", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(sources, file).Replace('\\', '/')[..^4], File.ReadAllText);

    public IReadOnlyList<(string Path, byte[] Bytes)> Files()
    {
        List<Func<(string, byte[])>> work = [.. Pictures(), .. Sounds(), .. Drawings()];
        return [.. work.AsParallel().AsOrdered().Select(make => make())];
    }

    IEnumerable<Func<(string, byte[])>> Pictures()
    {
        foreach (var (name, picture) in BlockPictures.Draw()) yield return () => Png(name, picture);
        yield return () => Png(Backdrop.Picture, Panorama.Draw());
        foreach (var map in Table.Read("missions").Rows.Select(mission => mission["map"]).Distinct()) yield return () => Png($"Pictures/Missions/{map}", MapView.Draw(map));
        yield return () => Png(GameContent.Sign, IconPainter.Paint(Model("Marks/vantor"), 64, Angles.Rotation(icons["Marks"].Turned)));
        foreach (var name in drawings.Keys.Where(name => icons.ContainsKey(Kind(name)))) yield return () => Icon(name);
        foreach (var name in drawings.Keys.Where(name => Kind(name) == "Weapons" || shapes.Contains(name))) yield return () => Shape(name);
        var partIcons = Table.Read("weapon-parts").Rows.Select(row => row["icon"]);
        foreach (var icon in partIcons.Where(icon => icon.StartsWith(WeaponPaint.Icons))) yield return () => PaintedWeapon(icon);
    }

    static IEnumerable<Func<(string, byte[])>> Sounds()
    {
        foreach (var (name, play) in Effects.All) yield return () => Sound($"Sounds/{name}", play(), Effects.Loudness(name));
        foreach (var name in Music.Names) yield return () => Sound($"Music/{name}", Music.Play(name), Music.Loudness(name));
    }

    IEnumerable<Func<(string, byte[])>> Drawings()
    {
        foreach (var (name, text) in drawings) yield return () => ($"Drawings/{name}.txt", Encoding.UTF8.GetBytes(text));
    }

    static string Kind(string name) => name[..name.IndexOf('/')];

    static (string, byte[]) Png(string name, Texture picture) => ($"{name}.png", picture.ToPng());

    static (string, byte[]) Sound(string name, Take take, float loudest) => ($"{name}.wav", Wav.Write(take.Finish(loudest).Samples));

    public VoxelModel Model(string name)
    {
        if (!drawings.TryGetValue(name, out var drawing)) throw new ContentFault($"Drawings/{name}.txt", 0, "A table names this drawing, but there is none.");
        try { return new VoxelModel(drawing, drawings.GetValueOrDefault); }
        catch (Exception e) when (e is InvalidDataException or FormatException or IndexOutOfRangeException)
        {
            throw new ContentFault($"Drawings/{name}.txt", 0, e.Message);
        }
    }

    (string, byte[]) Icon(string name)
    {
        var (folder, turned) = icons[Kind(name)];
        return Png(folder + name[(name.IndexOf('/') + 1)..], IconPainter.Paint(Model(name), 128, Angles.Rotation(turned)));
    }

    (string, byte[]) Shape(string name)
    {
        var isWeapon = Kind(name) == "Weapons";
        var turned = Angles.Rotation(isWeapon ? new Vector3(0, 90, 0) : icons[Kind(name)].Turned);
        return Png(GameContent.Shapes + name[(name.IndexOf('/') + 1)..], IconPainter.Shape(Model(name), 128, turned, keepsShade: !isWeapon));
    }

    (string, byte[]) PaintedWeapon(string icon)
    {
        var (weapon, paint) = WeaponPaint.Of(icon);
        var turned = Angles.Rotation(icons["Weapons"].Turned);
        return Png($"Icons/{icon}", IconPainter.Paint(Model($"Weapons/{weapon}"), 128, turned, WeaponPaint.All[paint]));
    }
}
