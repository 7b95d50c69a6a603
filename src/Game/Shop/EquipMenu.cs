using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the player takes into battle: his quick slots around his figure. A click on one leads to what fits into it.</summary>
public sealed class EquipMenu : CharRoomMenu
{
    public const string PageName = "inventory_menu";

    const float Turn = 45;               // degrees

    /// <summary>One for each quick slot.</summary>
    public required SlotItem[] filters;

    /// <summary>Shows who the player is; a click leads to his clothes.</summary>
    public required EntryPicture charSlot;

    protected override void OnCreate()
    {
        foreach (var (slot, shown) in filters.Index()) shown.onClick.Add(this, nameof(onFilter), slot);
    }

    protected override void OnEnable()
    {
        Zolt.IS?.resetInventory();                       // a rental may have ended
        base.OnEnable();
        foreach (var bundle in (string[])["Assets2", "Weapons"]) Zolt.SS?.require(bundle);
        ItemsUpdate();
    }

    protected override void ApplyDress()
    {
        base.ApplyDress();
        if (Zolt.GPS is { } profile) charSlot.Show(new(InventarType.skin, profile.GetCharSkin(profile.playerChar, true)));
    }

    /// <summary>Another row is in use.</summary>
    [Hears(Messages.WeaponsChanged)]
    public void ItemsUpdate()
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var (slot, shown) in filters.Index()) shown.invItem = profile.fastInventar[slot];
    }

    public void onCharClick() => TeskMenu.OpenTab<CustomCharMenu>(CustomCharMenu.PageName)?.SendSelectItemId(Zolt.GPS?.playerChar ?? 0);
    public void CharLeft() => stage.table.yaw += Turn;
    public void CharRight() => stage.table.yaw -= Turn;

    void onFilter(int slot)
    {
        var kind = filters[slot].kind;
        if (kind is SlotKind.MELEE or SlotKind.PISTOL or SlotKind.GUN) TeskMenu.OpenTab<WeaponsMenu>(WeaponsMenu.PageName)?.HideButtons(kind, slot);
        else TeskMenu.OpenTab<Items3DMenu>(Items3DMenu.PageName)?.HideButtons(kind, slot);
    }
}
