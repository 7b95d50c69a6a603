using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a weapon's model shows of its skin and modules: the same in a hand, on the ground and in the shop.</summary>
public static class WeaponLook
{
    /// <summary>The part of a weapon's drawing that gives way to a bought magazine.</summary>
    public const string OwnMagazine = "magazine";

    /// <param name="setup">By <see cref="WeaponUpgradeGroup"/>; below 0 for nothing.</param>
    public static void Apply(SceneObject model, int weapon, IReadOnlyCollection<int> setup)
    {
        foreach (var module in model.AllBelow<IndexItem>(inactiveToo: true)) module.Object.ActiveSelf = setup.Contains(module.index);
        if (Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is not { } record || Body(model) is not { } body) return;
        var skin = setup.FirstOrDefault(-1);
        var fits = skin >= 0 && Zolt.IS.weaponSkins.ElementAtOrDefault(skin)?.weaponParams == record;
        body.Material = (fits ? Zolt.RM.weaponSkins[skin] : null) ?? PlainMaterial(record) ?? body.Material;
        if (body.Object.Child(OwnMagazine) is not { } magazine) return;
        magazine.ActiveSelf = setup.Skip((int)WeaponUpgradeGroup.ammo).FirstOrDefault(-1) < 0;
        magazine.Get<MeshRenderer>()?.Material = body.Material;
    }

    /// <summary>What the player has put on a weapon of his.</summary>
    public static int[] SetupOf(GameParamsScript profile, int weapon) =>
        [.. Enumerable.Range(0, WeaponScript.SetupSlots).Select(slot => profile.weaponsCurrentSkin[weapon, slot])];

    /// <summary>The first part is the weapon itself; only that is painted, and the magazine on it.</summary>
    static MeshRenderer? Body(SceneObject model) => model.GetBelow<MeshRenderer>(inactiveToo: true);

    static Material? PlainMaterial(WeaponParamsObj record) => (Template?)record.go is { } template ? Body(template.Prototype)?.Material : null;
}
