using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Entries of the catalogue as they stand on a stage.</summary>
public static class Exhibits
{
    /// <summary>Shows an entry on a stage as soon as its bundles have arrived; false for what has no body, such as money.</summary>
    public static bool Show(FastInventar entry, StageRoom stage)
    {
        var yaw = StageRoom.Sideways;
        SceneObject? thing = null;
        switch (entry.Type)
        {
            case InventarType.items or InventarType.spec:
                thing = Item(entry);
                break;
            case InventarType.weapons:
                thing = Weapon(entry.Num, []);
                break;
            case InventarType.weaponSkin when Zolt.IS?.weaponSkins.ElementAtOrDefault(entry.Num) is { } part:
                thing = part.weaponParams is { } weapon ? Weapon(weapon.id, [part.id]) : Still(part.go);
                break;
            case InventarType.skin or InventarType.dress:
                (thing, yaw) = (Zolt.IS?.GetPlayerModel(), StageRoom.Facing);
                break;
        }
        stage.Show(thing, yaw);
        if (thing is not null && yaw == StageRoom.Facing) Dress(thing, entry);
        return thing is not null;
    }

    /// <param name="setup">Its skin, then its modules.</param>
    public static SceneObject? Weapon(int number, IReadOnlyCollection<int> setup)
    {
        if (Still(Zolt.IS?.weaponParams.ElementAtOrDefault(number)?.go) is not { } weapon) return null;
        WeaponLook.Apply(weapon, number, setup);
        return weapon;
    }

    public static SceneObject? Item(FastInventar item) =>
        Still(item.Type == InventarType.spec ? Zolt.ASS3?.specItemsGO.ElementAtOrDefault(item.Num) : Zolt.IS?.gameItemsGO[item.Num]);

    /// <summary>A model without what it does in a battle.</summary>
    static SceneObject? Still(Template? template)
    {
        if (template?.Asleep() is not { } model) return null;
        foreach (var part in model.AllBelow<Component>(inactiveToo: true))
            if (part is not (MeshRenderer or IndexItem or LineRenderer or LightSwordScript or BreloqueFix)) part.DestroyNow();
        return model;
    }

    static void Dress(SceneObject figure, FastInventar entry)
    {
        var isSkin = entry.Type == InventarType.skin;
        var clothes = isSkin ? [] : new[] { entry.Num };
        figure.Send(Messages.Dress, DressScript.Text(isSkin ? entry.Num : Zolt.GPS?.playerSkin ?? 0, clothes));
        figure.SetLayerBelow(Layers.MenuRoom);
    }
}
