using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Puts a weapon with its skin and modules, or an item, on the stage of its object. What has not been downloaded yet comes when it is there.</summary>
public sealed class WeaponsRoom : Component
{
    FastInventar fi = FastInventar.NONE;

    public required StageRoom stage;

    /// <summary>What the weapon is shown with, by <see cref="WeaponUpgradeGroup"/>; below 0 for nothing. The player's own stays as it is.</summary>
    public int[] setup { get; private set; } = [];

    /// <summary>-1 while no weapon stands there.</summary>
    public int weaponId => fi.Type == InventarType.weapons ? fi.Num : -1;

    /// <summary>Shows a weapon with what the player has put on it.</summary>
    public void onSelectWeapon(int weapon) => Select(new(InventarType.weapons, weapon), Zolt.GPS is { } profile ? WeaponLook.SetupOf(profile, weapon) : []);

    public void onSelectItem(FastInventar item) => Select(item, []);

    void Select(FastInventar chosen, int[] fittings)
    {
        var isNew = chosen != fi;
        (fi, setup) = (chosen, fittings);
        if (isNew || stage.Shown is null) Show();
        else Fit();
    }

    public void Clear()
    {
        fi = FastInventar.NONE;
        stage.Show(null, 0);
    }

    /// <summary>Tries something on in one place.</summary>
    public void ChangeUpgrade(int slot, int part)
    {
        if (slot >= setup.Length) return;
        setup[slot] = part;
        Fit();
    }

    /// <summary>Takes off the skin and the modules that the player does not have.</summary>
    public void FilterSetup()
    {
        if (Zolt.GPS is not { } profile || weaponId < 0) return;
        foreach (ref var part in setup.AsSpan())
            if (part >= 0 && !profile.weaponsSkin[part, weaponId]) part = -1;
        Fit();
    }

    void Fit()
    {
        if (stage.Shown is not { } model || weaponId < 0) return;
        WeaponLook.Apply(model, weaponId, setup);
        stage.Fit();
    }

    void Show()
    {
        Zolt.SS?.require(weaponId >= 0 ? "Weapons" : "Assets3");
        stage.Show(weaponId >= 0 ? Exhibits.Weapon(weaponId, setup) : Exhibits.Item(fi), StageRoom.Sideways);
    }

    [Hears(Messages.BundleLoaded)]
    void onAssetsLoaded(int number)
    {
        if (stage.Shown is null && fi != FastInventar.NONE) Show();
    }
}
