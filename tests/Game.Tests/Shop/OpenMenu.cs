using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>The menu with the real catalogue and its prices, for a player who has nothing yet. No server answers.</summary>
sealed class OpenMenu : IDisposable
{
    public InventoryScript Catalogue { get; }
    public GameParamsScript Profile { get; }

    public OpenMenu()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
        Catalogue = CatalogueContent.Build();
        Profile = ProfileContent.Build(Catalogue);
        Scenes.Add(new SceneObject("managers") { Parts = { new ObjectsHolderScript { builtInMaps = BuiltInMaps.All() }, Profile, Catalogue } });
        Frames();
        Profile.playerName = "Otto";
        foreach (var weapon in Catalogue.weaponParams) Profile.weaponsPrice1[weapon.id] = weapon.price;
        foreach (var item in Catalogue.itemDesc) Profile.inventarItemPrice1[item.id] = item.price;
        foreach (var item in Catalogue.specItemDesc) Profile.specItemsPrice1[item.id, 0] = item.price;
        Scenes.Load("MainMenu");
        Frames();
    }

    public void Dispose() => Runtime.Stop();

    public static void Frames(int count = 2)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }

    /// <summary>The pixel at which the pointer finds a widget.</summary>
    public static Vector2 PlaceOf(SceneObject widget) => UiSpace.ToPixel(new Vector2(widget.Transform.Position.X, widget.Transform.Position.Y));

    /// <summary>The names of the buttons that are shown at the foot of the open page.</summary>
    public static string Buttons()
    {
        Frames();
        var row = TeskMenu.instance!.head.currentTab!.Find("buttons")!;
        return string.Join(' ', row.Children.Where(button => button.ActiveSelf).Select(button => button.Name));
    }
}
