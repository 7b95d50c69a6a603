using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// What the player is given and uses, and the quick slots that follow.
partial class InventoryScript
{
    const int SlotsThatHoldItems = 10;

    /// <summary>In place of the days for which a weapon is given: it stays the player's.</summary>
    public const int ForGoodDays = -1;

    /// <param name="count">Pieces, money, or days; see <see cref="ForGoodDays"/>.</param>
    public void GiveItem(FastInventar fi, int count)
    {
        if (Zolt.GPS is not { } profile || !HasPlace(profile, fi)) return;
        switch (fi.Type)
        {
            case InventarType.items:
                profile.inventarItems[fi.Num] += Math.Max(1, count);
                profile.Stock([fi.Num]);
                break;
            case InventarType.weapons when count == ForGoodDays:
                profile.inventarWeaponsExpireTime[fi.Num] = Expiry.ForGood;
                break;
            case InventarType.weapons:
                Lengthen(ref profile.inventarWeaponsExpireTime[fi.Num], count);
                break;
            case InventarType.weaponSkin:
                profile.weaponsSkin[fi.Num] = 1;
                break;
            case InventarType.spec:
                Lengthen(ref profile.inventarSpecItems[fi.Num], Math.Max(1, count));
                break;
            case InventarType.skin:
                profile.playerSkins[fi.Num] = 1;
                break;
            case InventarType.dress:
                profile.playerIsClothes[fi.Num] = 1;
                break;
            case InventarType.money:
                profile.SetMoney(profile.playerMoney + count);
                break;
        }
    }

    static void Lengthen(ref long expiry, int days) => expiry = DataUtils.TimeAdd((int)expiry, days * DataUtils.SecondsOfDay);

    /// <summary>Gifts of the server; weapons among them are for good.</summary>
    public void giveMultiple(IEnumerable<FastInventarCnt> gifts)
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var (fi, count) in gifts.Select(gift => (gift.fi, gift.cnt)))
        {
            if (!HasPlace(profile, fi)) continue;
            switch (fi.Type)
            {
                case InventarType.items:
                    profile.inventarItems[fi.Num] += count;
                    profile.Stock([fi.Num]);
                    break;
                case InventarType.skin:
                    profile.playerSkins[fi.Num] += count;
                    break;
                case InventarType.dress:
                    profile.playerIsClothes[fi.Num] += count;
                    break;
                case InventarType.money:
                    profile.SetMoney(profile.playerMoney + count);
                    break;
                case InventarType.weapons:
                    profile.inventarWeapons[fi.Num] = true;
                    break;
            }
        }
    }

    /// <summary>A server may name things that this version of the game does not have.</summary>
    static bool HasPlace(GameParamsScript profile, FastInventar fi)
    {
        var places = fi.Type switch
        {
            InventarType.items => profile.inventarItems.Length,
            InventarType.weapons => profile.inventarWeaponsExpireTime.Length,
            InventarType.weaponSkin => profile.weaponsSkin.Length,
            InventarType.spec => profile.inventarSpecItems.Length,
            InventarType.skin => profile.playerSkins.Length,
            InventarType.dress => profile.playerIsClothes.Length,
            _ => int.MaxValue,
        };
        if (fi.Num >= 0 && fi.Num < places) return true;
        Log.Error($"There is no place for {fi}.");
        return false;
    }

    // ---- quick slots ----

    /// <summary>Takes out of the row in use what the player no longer has. Nobody goes unarmed: in a row without a weapon lie the best of his own.</summary>
    public void resetInventory()
    {
        if (Zolt.GPS is not { } profile) return;
        Clear(profile, profile.fastInventar, GameParamsScript.SlotsInSet);
        if (profile.fastInventar.Any(slot => slot.Type == InventarType.weapons)) return;
        var own = weaponParams.Where(weapon => weapon.weaponGroup != WeaponGroup.special && profile.inventarWeapons[weapon.id]);
        foreach (var weapon in own.OrderBy(weapon => weapon.order).ThenBy(weapon => weapon.price)) profile.fastInventar[PlayerScript.invSlotOfWeapon(weapon.id)] = new(InventarType.weapons, weapon.id);
        profile.SaveFastInventory();                     // or a better weapon would take its place at the next start
    }

    /// <summary>Takes out of any row what the player no longer has, as far as the server keeps that row.</summary>
    public void ScanClearFI(FastInventar[] set)
    {
        if (Zolt.GPS is { } profile) Clear(profile, set, GameParamsScript.SharedSlots);
    }

    static void Clear(GameParamsScript profile, FastInventar[] set, int slots)
    {
        foreach (ref var slot in set.AsSpan(0, slots))
        {
            var gone = slot.Type switch
            {
                InventarType.weapons => !Expiry.IsHeld(profile.inventarWeaponsExpireTime.ElementAtOrDefault(slot.Num)),
                InventarType.items => profile.inventarItems.ElementAtOrDefault(slot.Num) < 1,
                InventarType.spec => !Expiry.IsHeld(profile.inventarSpecItems.ElementAtOrDefault(slot.Num)),
                _ => false,
            };
            if (gone) slot = FastInventar.NONE;
        }
    }

    // ---- use ----

    const int Used = 0, Refused = 1;

    /// <summary>Spends one piece; any answer but 0 means that there was none.</summary>
    /// <param name="found">It was picked up in this battle, so the player's own stay as they are.</param>
    public int UseItem(int item, bool found = false)
    {
        if (found || Zolt.BCS is { rules.LivesByFinds: true }) return Used;
        if (Zolt.GPS is not { } profile || profile.inventarItems[item] < 1) return Refused;
        profile.inventarItems[item]--;
        profile.UseItem(item);
        if (profile.inventarItems[item] > 0) return Used;
        foreach (ref var slot in profile.fastInventar.AsSpan(0, SlotsThatHoldItems))
            if (slot == new FastInventar(InventarType.items, item)) slot = FastInventar.NONE;
        return Used;
    }

    // ---- the answer of a gift from the server ----

    public void CbBuyPackDone(string answer)
    {
        if (Json.Parse(answer) is not JsonObject gift || Zolt.GPS is not { } profile || Zolt.SS is not { } server) return;
        if (Json.Text(gift["t"]) is { } time) server.SyncTime(long.Parse(time));
        if (gift["i"] is not JsonArray items || gift["w"] is not JsonArray weapons)
        {
            Log.Error("A gift of the server lacks the belongings.");
            return;
        }
        FillItems(profile, items.Select(Json.Int));
        var now = (long)server.serverTime;
        Fill(profile.inventarWeaponsExpireTime, weapons.Select(value => Expiry.FromServer(TryConvert.ToLong(Json.Text(value)), now)));
        Fill(profile.playerSkins, Json.Elements(gift["s"]).Select(Json.Int));
        Fill(profile.playerIsClothes, Json.Elements(gift["c"]).Select(Json.Int));
        foreach (var entry in FastInventar.ParseMultiple(Json.Text(gift["cx"]) ?? "", true))
            if (entry.fi.Type == InventarType.weaponSkin && HasPlace(profile, entry.fi)) profile.weaponsSkin[entry.fi.Num] = entry.cnt;
        foreach (var message in (string[])[Messages.ItemsChanged, Messages.WeaponsChanged, Messages.NewContent]) Zolt.SendMonoMessage(message);
    }

    /// <summary>Takes over how many of each item the player has, as the server tells it.</summary>
    static void FillItems(GameParamsScript profile, IEnumerable<int> counts)
    {
        int[] before = [.. profile.inventarItems];
        Fill(profile.inventarItems, counts);
        profile.Stock(Enumerable.Range(0, before.Length).Where(item => profile.inventarItems[item] > before[item]));
    }

    /// <summary>Writes values into an array, as many as it has places for.</summary>
    static void Fill<T>(T[] places, IEnumerable<T> values)
    {
        foreach (var (number, value) in values.Take(places.Length).Index()) places[number] = value;
    }
}
