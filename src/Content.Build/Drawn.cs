using System.Numerics;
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

    readonly Dictionary<string, string> drawings;

    /// <param name="sources">The folder with the drawings.</param>
    public Drawn(string sources) =>
        drawings = Directory.EnumerateFiles(sources, "*.txt", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(sources, file).Replace('\\', '/')[..^4], File.ReadAllText);

    public IReadOnlyList<(string Path, byte[] Bytes)> Files()
    {
        List<Func<(string, byte[])>> work =
        [
            .. BlockPictures.Draw().Select(block => new Func<(string, byte[])>(() => Png(block.Name, block.Picture))),
            () => Png(Backdrop.Picture, Panorama.Draw()),
            () => Png(GameContent.Sign, IconPainter.Paint(Model("Marks/vantor"), 64, Angles.Rotation(icons["Marks"].Turned))),
            .. Effects.All.Select(effect => new Func<(string, byte[])>(() => ($"Sounds/{effect.Key}.wav", Wav.Write(effect.Value().Finish(Effects.Loudness(effect.Key)).Samples)))),
            .. Music.Names.Select(name => new Func<(string, byte[])>(() => ($"Music/{name}.wav", Wav.Write(Music.Play(name).Finish(0.5f).Samples)))),
            .. drawings.Select(drawing => new Func<(string, byte[])>(() => ($"Drawings/{drawing.Key}.txt", System.Text.Encoding.UTF8.GetBytes(drawing.Value)))),
            .. drawings.Keys.Where(name => icons.ContainsKey(Kind(name))).Select(name => new Func<(string, byte[])>(() => Icon(name))),
            .. Table.Read("weapon-parts").Rows.Select(row => row["icon"]).Where(icon => icon.StartsWith(WeaponPaint.Icons)).Select(icon => new Func<(string, byte[])>(() => Painted(icon))),
        ];
        return [.. work.AsParallel().AsOrdered().Select(make => make())];
    }

    static string Kind(string name) => name[..name.IndexOf('/')];

    static (string, byte[]) Png(string name, Texture picture) => ($"{name}.png", picture.ToPng());

    public VoxelModel Model(string name) => new(drawings[name], drawings.GetValueOrDefault);

    (string, byte[]) Icon(string name)
    {
        var (folder, turned) = icons[Kind(name)];
        return Png(folder + name[(name.IndexOf('/') + 1)..], IconPainter.Paint(Model(name), 128, Angles.Rotation(turned)));
    }

    (string, byte[]) Painted(string icon)
    {
        var (weapon, paint) = WeaponPaint.Of(icon);
        return Png($"Icons/{icon}", IconPainter.Paint(Model($"Weapons/{weapon}"), 128, Angles.Rotation(icons["Weapons"].Turned), WeaponPaint.All[paint]));
    }
}
