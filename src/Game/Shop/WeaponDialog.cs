using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"dialog_weapon": a weapon with its price for each time of rental. Its button sells nothing, but tells friends of the weapon.</summary>
public sealed class WeaponDialog : TariffDialog
{
    public const string ObjectName = "dialog_weapon";

    /// <summary>Set before it is opened.</summary>
    public int weaponId;

    public required EntryPicture tx;

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        title.Text = Localize.weaponNames.ElementAtOrDefault(weaponId);
        tx.Show(new(InventarType.weapons, weaponId));
        ShowPrices(profile);
    }

    protected override int PriceOf(GameParamsScript profile, int tariff) => profile.weaponsPrice1.ElementAtOrDefault(weaponId);

    protected override void Buy(GameParamsScript profile, SceneObject catalogue, int tariff)
    {
        Zolt.SN?.PostWeaponOnWall(weaponId);
        Object.ActiveSelf = false;
    }
}
