using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What arrives with the downloaded bundles: an object that holds each one's assets, and the weapons.</summary>
public static class AssetHolders
{
    public static void Register()
    {
        Register("Assets2", () => new AssetsScript2
        {
            gameItemsTex = Icons("items", "Items"),
            specItemsInvTex = Icons("special-items", "Items"),
            inventarSkinsTex = Icons("skins", "Characters"),
            inventarClothesHeadTex = Icons("clothes", "Items"),
        });
        Register("Assets3", () => new AssetsScript3 { gameItemsGO = ItemTemplates.Build() });
        Register("Assets5", () => new AssetBundle5 { playerModel = new Template(Figure.Build("otto", Color.Hex(0x3F86D6))), rta = Figure.Moves });
        Register("Assets6", () => new AssetsScript6());
        Register("Assets7", () => new AssetsScript7());
        foreach (var weapon in Table.Read("weapons").Rows.Select(row => $"Weapons/{row["model"]}")) Assets.Register(weapon, () => Models.Build(weapon));
    }

    static void Register(string bundle, Func<AssetBase> holder) => Assets.Register(bundle, () => new SceneObject(bundle) { Parts = { holder() } });

    /// <summary>By number, as the table has them. A skin that is a variant shows the character.</summary>
    static Texture?[] Icons(string table, string folder) =>
        [.. Table.Read(table).Rows.Select(row => Icon(folder, row["name"]) ?? Icon(folder, row["name"].Split(' ')[0]))];

    static Texture? Icon(string folder, string name) => Assets.Load<Texture>($"Icons/{folder}/{name.ToLowerInvariant().Replace(' ', '-')}");
}
