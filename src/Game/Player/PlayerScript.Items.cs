using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Battle items and placed devices: how many are left in this battle, when the next may be used, and where.
partial class PlayerScript
{
    public const float ITEM_USE_TIMEOUT = 2;
    const float NoticeTime = 2;

    const int Granted = 0, Refused = 2;

    /// <summary>The effect that rises around a player who uses a first-aid kit.</summary>
    public Template? healingEffect;

    /// <summary>One kind of item.</summary>
    /// <param name="nextUse">not before</param>
    /// <param name="cnt">left in this battle</param>
    /// <param name="found">picked up in this battle: the player's own ones stay as they are</param>
    public readonly record struct InventarItems(float nextUse, int cnt, bool found = false);

    /// <summary>By item number; none before the first life.</summary>
    Dictionary<int, InventarItems>? inventarItems;

    /// <summary>The devices that have been set down in this life, or can't be in this battle.</summary>
    readonly HashSet<int> inventarSpec = [];

    /// <summary>By special item number, what the local player has set down.</summary>
    readonly Dictionary<int, SceneObject> ownedSpec = [];

    float _nextItemUse;
    bool canRestoreInventory = true;

    // ---- what is left ----

    /// <summary>How many of a battle item can still be used; 0 for anything else.</summary>
    public int itemCnt(FastInventar item)
    {
        if (item.Type != InventarType.items) return 0;
        var battle = Zolt.BCS;
        if (battle is { tutorialGO.IsAlive: true }) return 1;            // there nothing is used up
        if (inventarItems is null) RestoryItems();
        var own = Zolt.GPS?.inventarItems.ElementAtOrDefault(item.Num) ?? 0;
        if (inventarItems is null || !inventarItems.TryGetValue(item.Num, out var left)) return own;
        return left.found || battle is { rules.LivesByFinds: true } ? left.cnt : Math.Min(own, left.cnt);
    }

    /// <summary>When the item may be used again.</summary>
    public float nextItemUse(int item) =>
        inventarItems is null ? 0 : inventarItems.TryGetValue(item, out var known) ? Math.Max(known.nextUse, _nextItemUse) : _nextItemUse;

    public bool canUse(FastInventar item) =>
        item.Type == InventarType.items ? nextItemUse(item.Num) <= Time.Now : !inventarSpec.Contains(item.Num);

    // ---- using them ----

    /// <summary>Takes one, here and from the player's own; any answer but 0 means that he may not.</summary>
    public int UseItemMagic(int item)
    {
        if (Time.Now < nextItemUse(item)) return Refused;
        if (Zolt.BCS is not { tutorialGO.IsAlive: true })
        {
            if (itemCnt(new FastInventar(InventarType.items, item)) < 1 || inventarItems is not { } items) return Refused;
            var left = items.GetValueOrDefault(item);
            if ((Zolt.IS?.UseItem(item, left.found) ?? Granted) != Granted) return Refused;
            items[item] = left with { nextUse = Time.Now + ITEM_USE_TIMEOUT, cnt = left.cnt - 1 };
        }
        _nextItemUse = Time.Now + ITEM_USE_TIMEOUT;
        return Granted;
    }

    /// <summary>Uses an item of this battle: throws it, sets it down, or takes it himself. False where there is no place for it.</summary>
    /// <param name="force">where it is thrown, and how fast; without one it flies to where he points</param>
    public bool DoUseMagic(int item, Vector3 force)
    {
        if (Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(item)?.Prototype is not { } thing || !CanPlace(thing.Get<ItemPropsScript>())) return false;
        var (grenade, device) = (thing.Get<MagicGrenade>(), thing.Get<MagicItem>());
        if (grenade is null && device is not { IsUsable: true }) return false;
        if (device is not null && !device.Helps(this)) return true;
        if (!bot && UseItemMagic(item) != Granted) return true;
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
        if (inventarSpec.Contains(item) || !grounded || !Expiry.IsHeld(Zolt.GPS?.inventarSpecItems.ElementAtOrDefault(item) ?? 0)) return;
        if (Zolt.ASS3?.specItemsGO.ElementAtOrDefault(item)?.Prototype is not { } thing) return;
        if (thing.Get<MagicItem>() is not { IsUsable: true } device || !device.Helps(this)) return;
        if (!CanPlace(thing.Get<ItemPropsScript>()) || !device.canUse(this))
        {
            TellNoPlace(thing, battle?.hud);
            return;
        }
        inventarSpec.Add(item);
        if (device.Use(this, default) is { } made) ownedSpec[item] = made;
    }

    void SetDown(int item, UIHUD? hud)
    {
        if (!DoUseMagic(item, default)) TellNoPlace(Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(item)?.Prototype, hud);
    }

    /// <summary>Tells the local player why an item can't be used where he stands.</summary>
    void TellNoPlace(SceneObject? thing, UIHUD? hud)
    {
        var hangsOnWalls = thing?.Get<ItemPropsScript>() is { placeType: ItemPlaceType.onTheSide };
        if (isLocal) hud?.sm.ShowMessage(Localize.T(hangsOnWalls ? "ui_needs_wall" : "ui_no_place"), Color.White, NoticeTime);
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

    /// <summary>Goes on with what the player's last avatar had left.</summary>
    void TakeOverItems(PlayerScript last)
    {
        inventarItems = last.inventarItems;
        inventarSpec.UnionWith(last.inventarSpec);
    }

    /// <summary>The next life begins with what this one has left.</summary>
    void KeepInventory() => canRestoreInventory = false;

    /// <summary>Gives the avatar everything anew that its player has just bought.</summary>
    public void RestoreInventory() => Tell(nameof(_RestoreInventory), Receivers.Owner, false);

    /// <param name="renew">a life begins: the weapons come from the player's own again</param>
    [RoomMessage(From.Owner)]
    public void _RestoreInventory(bool renew)
    {
        if (renew && !canRestoreInventory) return;
        var battle = Zolt.BCS;
        inventarSpec.Clear();
        slots.ForgetFound();
        RestoryItems();
        if (battle is { rules.LimitsItems: true }) inventarSpec.UnionWith(Unavailable(Zolt.IS?.specItemDesc ?? []));
        if (battle?.gameMode == GameMode.cooperative) KeepDevices();
        if (!isLocal) return;
        BotRestoreInventory(renew);
        if (battle?.gameMode == GameMode.cooperative) KeepInventory();
    }

    static IEnumerable<int> Unavailable(IEnumerable<ItemDescObj> items) => items.Index().Where(item => !item.Item.availInDM).Select(item => item.Index);

    /// <summary>Keeps the devices from life to life in battles that all fight together.</summary>
    void KeepDevices()
    {
        foreach (var (number, device) in ownedSpec)
        {
            if (!device.IsAlive) continue;
            inventarSpec.Add(number);
            device.Send(Messages.Renew);
        }
    }

    /// <summary>Every item can be used as often again as the catalogue allows in a battle.</summary>
    /// <param name="keepsFinds">a new life begins without them</param>
    public void RestoryItems(bool keepsFinds = false)
    {
        var had = inventarItems;
        inventarItems = [];
        if (Zolt.IS is not { } catalogue) return;
        var isLimited = Zolt.BCS is { rules.LimitsItems: true };
        foreach (var (number, item) in catalogue.itemDesc.Index())
        {
            var wasFound = keepsFinds && had?.GetValueOrDefault(number).found == true;
            if (item.maxUseCnt is [var most, ..]) inventarItems[number] = new(0, isLimited && !item.availInDM ? 0 : most + More, wasFound);
        }
    }

    /// <summary>Some characters carry one more of everything.</summary>
    int More => Zolt.IS?.chars.ElementAtOrDefault(_playerChar)?.setPerk == CharDescObj.CharPerk.additems ? 1 : 0;

    /// <summary>Fills the weapons that it carries.</summary>
    public void BotRestoreInventory(bool renew) => hand.Supply(renew);

    public FastInventar[] MakeBotInventory() => Object.Get<BotScript>()?.MakeInventory() ?? QuickSlots.Empty();
}
