using Vantor.Game;

namespace Vantor.Content;

/// <summary>What is downloaded, in the order in which names are searched: "Assets2" stands before "Assets2_MenuItems".</summary>
public static class Bundles
{
    /// <summary>Comes with the program: what the first screen and every battle need.</summary>
    public const string Installed = "installed";

    public const string MapEnding = ServerScript.MapEnding;

    public static readonly string[] InstalledFolders = ["Blocks/", "Sounds/", "Music/", "Ui/"];

    public static readonly BundleFile[] All =
    [
        new("Assets2", "assets2", "", false, true, "Icons/Items/", "Icons/Characters/", "Icons/Clothes/", "Icons/Marks/"),
        new("Assets2_MenuItems", "assets2_menuitems", "", true, false, "Pictures/Menu/"),
        new("Assets3", "assets3", "", false, false, "Drawings/Items/", "Drawings/Vehicles/", "Drawings/Marks/skull", "Effects/"),
        new("Assets5", "assets5", "", false, false, "Drawings/Characters/", "Drawings/Clothes/", "Drawings/Monsters/"),
        new("Assets6", "assets6", "", false, false),
        new("Assets7", "assets7", "", false, false),
        new("Weapons", "weapons", "Weapons", true, false,
            "Drawings/Weapons/", "Drawings/Modules/", "Icons/Weapons/", "Icons/Modules/", $"Icons/{WeaponPaint.Icons}"),
        new("Missions", "missions", "", true, true, "Pictures/Missions/"),
    ];
}
