using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Using battle items and special ones, and where there is a place for them.
partial class PlayerScript
{
    const float NoticeTime = 2;

    /// <summary>The effect that rises around a player who uses a first-aid kit.</summary>
    public Template? healingEffect;

    public readonly Supplies supplies = new();

    public int itemCnt(FastInventar item) => supplies.Count(item);
    public float nextItemUse(int item) => supplies.NextUse(item);
    public bool canUse(FastInventar item) => supplies.IsReady(item);

    /// <summary>Uses an item of this battle: throws it, sets it down, or takes it himself. False where there is no place for it.</summary>
    /// <param name="force">where it is thrown, and how fast; without one it flies to where he points</param>
    public bool DoUseMagic(int item, Vector3 force)
    {
        if (Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(item)?.Prototype is not { } thing || !CanPlace(thing.Get<ItemPropsScript>())) return false;
        var (grenade, device) = (thing.Get<MagicGrenade>(), thing.Get<MagicItem>());
        if (grenade is null && device is not { IsUsable: true }) return false;
        if (device is not null && !device.Helps(this)) return true;
        if (!bot && supplies.UseItemMagic(item) != 0) return true;
        if (grenade is null) device?.Use(this, force);
        else
        {
            if (force == default) force = ThrowForce;
            _ThrowGrenade(grenade, force.Length(), force);
        }
        return true;
    }

    /// <summary>Uses a special item or sets it down; once a life.</summary>
    public void DoUseSpec(int item)
    {
        var battle = Zolt.BCS;
        if (battle?.gameTypeController is { canUseSpecItems: false }) return;
        if (!supplies.IsReady(new FastInventar(InventarType.spec, item)) || !grounded || !Expiry.IsHeld(Zolt.GPS?.inventarSpecItems.ElementAtOrDefault(item) ?? 0)) return;
        if (Zolt.ASS3?.specItemsGO.ElementAtOrDefault(item)?.Prototype is not { } thing) return;
        if (thing.Get<MagicItem>() is not { IsUsable: true } device || !device.Helps(this)) return;
        if (CanPlace(thing.Get<ItemPropsScript>()) && device.canUse(this)) supplies.Spend(item, device.Use(this, default));
        else TellNoPlace(thing, battle?.hud);
    }

    /// <param name="index">0 for ammunition, 1 for a first-aid kit</param>
    public void PlaySoundUseItem(int index)
    {
        if (Zolt.ASS4?.useItem.ElementAtOrDefault(index) is { } sound) Zolt.PlayClipAtPoint(sound, myTransform.Position);
    }

    void SetDown(int item, UIHUD? hud)
    {
        if (!DoUseMagic(item, default)) TellNoPlace(Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(item)?.Prototype, hud);
    }

    /// <summary>Tells the local player why an item can't be used where he stands.</summary>
    void TellNoPlace(SceneObject? thing, UIHUD? hud)
    {
        if (!isLocal) return;
        var reason = thing?.Get<ItemPropsScript>() is { placeType: ItemPlaceType.onTheSide } ? "ui_needs_wall"
            : Zolt.WHS?.canMount(myTransform.Position) == false ? "ui_near_spawn" : "ui_no_place";
        hud?.sm.ShowMessage(Localize.T(reason), Color.White, NoticeTime);
    }

    bool CanPlace(ItemPropsScript? item)
    {
        const float ground = 0.6f;
        return item?.placeType switch
        {
            ItemPlaceType.onAnyCube or ItemPlaceType.onTheSide => FindWall(out _),
            ItemPlaceType.onFloor => grounded && !isDriveTransport && Zolt.WHS?.canMount(myTransform.Position) != false
                && Physics.Ray(Breast, -Vector3.UnitY, out _, Breast.Y - myTransform.Position.Y + ground, GameLayerMask.solid),
            _ => true,
        };
    }

    /// <summary>
    /// Finds the wall before the player on which an item can hang. Figures and things that lie about are none, and his weapon may reach
    /// into it.
    /// </summary>
    public bool FindWall(out Hit wall) =>
        Physics.Ray(myTransform.Position with { Y = Muzzle.Y }, myTransform.Forward, out wall, playerConfig.maxWallPlaceDist, GameLayerMask.solid);

    // ---- a new life, or a set that was bought ----

    /// <summary>Gives the avatar everything anew that its player has just bought.</summary>
    public void RestoreInventory() => Tell(nameof(_RestoreInventory), Receivers.Owner, false);

    /// <param name="renew">a life begins: the weapons come from the player's own again</param>
    [RoomMessage(From.Owner)]
    public void _RestoreInventory(bool renew)
    {
        if (renew && supplies.AreKept) return;
        slots.ForgetFound();
        supplies.Renew(More);
        if (isLocal) BotRestoreInventory(renew);
    }

    /// <summary>Every item can be used as often again as at the beginning of a life.</summary>
    public void RestoryItems(bool keepsFinds = false) => supplies.Refill(More, keepsFinds);

    /// <summary>Some characters carry one more of everything.</summary>
    int More => Zolt.IS?.chars.ElementAtOrDefault(_playerChar)?.setPerk == CharDescObj.CharPerk.additems ? 1 : 0;

    /// <summary>Fills the weapons that it carries.</summary>
    public void BotRestoreInventory(bool renew) => hand.Supply(renew);

    /// <summary>What a bot that is steered here begins a life with; others are told later what they carry.</summary>
    public FastInventar[] MakeBotInventory() =>
        (viewType == Local ? Object.Get<BotScript>()?.MakeInventory() : null) ?? new FastInventar[Slots];
}
