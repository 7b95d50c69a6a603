using Vantor.Engine;

namespace Vantor.Game;

// The models of what the catalogue lists, by its numbers.
partial class InventoryScript
{
    /// <summary>Game items as they stand in a battle.</summary>
    public sealed class GameItemGOLoader
    {
        public const int Length = 200;

        readonly PrefabLoader<Template> loose = new(number => Zolt.SS?.FindItemAsset(number));

        public Template? this[int number] => Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(number) ?? loose[number];
    }

    /// <summary>Weapons, also those that only a package has.</summary>
    public sealed class WeaponGOLoader
    {
        public const int Length = 200;

        readonly PrefabLoader<Template> loose = new(number => Zolt.SS?.FindAsset("WeaponGO", number));

        public Template? this[int number] => (Zolt.ASS6 is null ? null : Zolt.RM.charWeaponsGO[number]) ?? loose[number];
    }

    public readonly GameItemGOLoader gameItemsGO = new();
    public readonly WeaponGOLoader charWeaponsGO = new();

    /// <summary>The mere body of an avatar, for menus and for what lies dead. It wakes where it is put.</summary>
    public static SceneObject? GetPlayerBody()
    {
        if (Zolt.ASS5?.playerModel?.Prototype.Get<PlayerScript>()?.skin is not { } skin) return null;
        var body = new Template(skin).Asleep();
        body.ActiveSelf = true;                          // an avatar's waits until it knows whose it is
        PlayerScript.DisableRigid(body);
        return body;
    }

    /// <summary>The player's figure for a menu.</summary>
    public SceneObject? GetPlayerModel()
    {
        if (GetPlayerBody() is not { } figure) return null;
        if (Zolt.ASS5?.rta is { } moves) figure.GetBelow<Animator>()?.Graph = moves;
        figure.Add(new MenuPlayerFolow());
        GameUtils.SetChildLayersRecursively(figure.Transform, "MenuRoom");
        return figure;
    }

    /// <summary>A battle begins: the templates of mines and grenades learn what the catalogue says of them.</summary>
    public void PrepareItems()
    {
        foreach (var (number, item) in itemDesc.Index())
        {
            var template = gameItemsGO[number]?.Prototype;
            if (item is MineItemDesc) template?.Get<MagicItem>()?.itemid = number;
            else if (item is GrenadeItemDesc) template?.Get<MagicGrenade>()?.Prepare(number);
        }
    }
}
