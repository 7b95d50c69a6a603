using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Outside battles a figure carries the weapon with which its player would begin one.</summary>
public class ShownWeapon : Component
{
    /// <summary>What hangs on this bone points where the figure aims.</summary>
    public const string Bone = "weapon";

    SceneObject? model;

    protected override void OnStart() => Zolt.SS?.require("Weapons", WeaponsUpdate);

    [Hears(Messages.WeaponsChanged)]
    void WeaponsUpdate()
    {
        if (!this.IsAlive || Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue || Object.Find(Bone) is not { } hand) return;
        model?.DestroyNow();
        model = null;
        var first = Array.Find(profile.fastInventar, slot => slot.Type == InventarType.weapons);
        var weapon = first == default ? null : catalogue.weaponParams.ElementAtOrDefault(first.Num);
        Object.GetBelow<Animator>()?.Set("Weapon", weapon?.weaponType ?? 0);
        if ((Template?)weapon?.go is not { } template) return;
        model = template.Spawn(parent: hand);
        model.SetLayerBelow(hand.Layer);
        WeaponLook.Apply(model, first.Num, WeaponLook.SetupOf(profile, first.Num));
    }
}
