using System.Globalization;
using Vantor.Content;
using Vantor.Content.Build;

// The drawings are read alike on every machine: with a Russian system "0.5" would be no number.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

// Content.Build SOURCES FOLDER makes all content; Content.Build sheet SOURCES FILE.png shows what is drawn on one page.
if (args is ["sheet", var drawingsForSheet, var page])
{
    File.WriteAllBytes(page, ContactSheet.Draw(new Drawn(drawingsForSheet).Files()).ToPng());
    return 0;
}
if (args is not [var drawings, var folder])
{
    Console.Error.WriteLine("Usage: Content.Build DRAWINGS FOLDER, or Content.Build sheet DRAWINGS FILE.png");
    return 2;
}

try
{
    Make();
    return 0;
}
catch (Exception e) when (ContentFault.Among(e).ToList() is { Count: > 0 } faults)
{
    foreach (var fault in faults) Console.Error.WriteLine(fault.InBuild(Path.Combine(drawings, "..")));
    return 1;
}

void Make()
{
    ProfileContent.Build(CatalogueContent.Build());      // reads all tables: a wrong row ends the build and not the game
    Directory.CreateDirectory(folder);
    var files = new Drawn(drawings).Files();
    var packer = new Packer(folder);
    packer.AddBundle(Bundles.Installed, In(files, Bundles.InstalledFolders));
    foreach (var bundle in Bundles.All)
    {
        string[] brings = bundle.IsPackage ? [.. Drawings(files, bundle), .. Paints(bundle)] : [bundle.Name];
        packer.AddBundle(bundle.Path, In(files, bundle.Folders), brings);
    }
    foreach (var map in Maps.Names)
    {
        packer.AddBundle(map + Bundles.MapEnding, [], map);
        packer.AddFile(map + ".bytes", Maps.Build(map) ?? []);
    }
    foreach (var language in Texts.Installed) packer.AddFile(language + ".txt", Texts.Read(language));
    packer.Finish();
    File.WriteAllBytes(Path.Combine(folder, "..", "vantor.ico"), WindowsIcon(files.Single(file => file.Path == GameContent.Sign + ".png").Bytes));
}

// A picture of 64 x 64 pixels behind the heading that Windows wants.
static byte[] WindowsIcon(byte[] png) =>
    [0, 0, 1, 0, 1, 0, 64, 64, 0, 0, 1, 0, 32, 0, .. BitConverter.GetBytes(png.Length), 22, 0, 0, 0, .. png];

static IEnumerable<(string Path, byte[] Bytes)> In(IReadOnlyList<(string Path, byte[] Bytes)> files, string[] folders) =>
    files.Where(file => folders.Any(file.Path.StartsWith));

// Each drawing of a package is also a template of that name.
static IEnumerable<string> Drawings(IReadOnlyList<(string Path, byte[] Bytes)> files, BundleFile bundle) => In(files, bundle.Folders)
    .Where(file => file.Path.StartsWith(Models.Folder))
    .Select(file => Path.ChangeExtension(file.Path[Models.Folder.Length..], null))
    .Order(StringComparer.Ordinal);

static IEnumerable<string> Paints(BundleFile bundle) => bundle.Tag == "Weapons" ? WeaponPaint.All.Keys.Select(WeaponPaint.Material) : [];
