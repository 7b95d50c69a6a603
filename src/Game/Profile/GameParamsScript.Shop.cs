using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// What is bought and worn. Money and belongings change only when the server has answered.
partial class GameParamsScript
{
    /// <summary>The last tariff of special items and weapons, which has no end. It is the only one for weapons.</summary>
    public const int ForGoodTariff = 2;

    // ---- bought for money; the catalogue applies the answers ----

    public void BuyItem(int item, int count, SceneObject receiver, string method)
    {
        ZoltAnalytics.SendStat($"BuyItem{item}", count);
        Send(ServerRequestCode.BuyItem, new() { ["itemnum"] = $"{item}", ["itemscount"] = $"{count}" }, Bought(new(InventarType.items, item, count), To(receiver, method)));
    }

    public void BuyWeapon(int weapon, int tariff, SceneObject receiver, string method)
    {
        ZoltAnalytics.SendStat($"BuyWeapon{weapon}");
        Send(ServerRequestCode.BuyWeapon, new() { ["weaponnum"] = $"{weapon}", ["tarif"] = $"{tariff}" }, Bought(new(InventarType.weapons, weapon, 0), To(receiver, method)));
    }

    public void BuySpecItem(int item, int tariff, SceneObject receiver, string method)
    {
        ZoltAnalytics.SendStat($"BuySpecItem{item}");
        Send(ServerRequestCode.BuySpecItem, new() { ["specitemnum"] = $"{item}", ["tarif"] = $"{tariff}" }, Bought(new(InventarType.spec, item, 0), To(receiver, method)));
    }

    public void BuyClothes(int clothes, SceneObject receiver, string method)
    {
        ZoltAnalytics.SendStat($"BuyClothes{clothes}");
        Send(ServerRequestCode.BuyClothes, new() { ["clothesnum"] = $"{clothes}" }, Bought(new(InventarType.dress, clothes, 0), To(receiver, method)));
    }

    /// <param name="offer">A row of <see cref="vipPrice"/>.</param>
    public void BuyVIP(int offer, SceneObject receiver, string method) =>
        Send(ServerRequestCode.BuyVIP, new() { ["vipnum"] = $"{offer}" }, To(receiver, method));

    public void BuySkin(int character, int skin)
    {
        ZoltAnalytics.SendStat($"BuySkin{skin}");
        Send(ServerRequestCode.BuySkin, new() { ["skinnum"] = $"{skin}", ["c"] = $"{character}" }, Bought(new(InventarType.skin, skin, 0), answer =>
        {
            if (PurchaseReply.Read(answer, "BuySkin") is not { } fields) return;
            if (fields[0] != PurchaseReply.Refused) playerChar = character;
            Zolt.IS?.BuySkinDone(answer);
        }));
    }

    public void BuyWeaponSkin(int weaponId, int group, int index, SceneObject receiver, string method)
    {
        var price = WeaponUpgrade.getPrice2(weaponId, index).price;
        Send(ServerRequestCode.BuyWeaponSkin, new() { ["weaponId"] = $"{weaponId}", ["index"] = $"{index}" }, Bought(new(InventarType.weaponSkin, index, 0), answer =>
        {
            if (Json.Parse(answer) is JsonObject reply && reply.ContainsKey("error")) return;
            weaponsSkin[index, weaponId] = true;
            SetMoney(playerMoney - price);
            Tell(receiver, method);
        }));
        Tell(receiver, method);          // lets the screen show that it waits
    }

    public void BuyWeaponUpgrade(int weaponId, int group, int index, SceneObject receiver, string method) =>
        BuyWeaponSkin(weaponId, group, index, receiver, method);

    /// <summary>Shows the player what he has paid for once the answer is taken in.</summary>
    Action<string> Bought(FastInventarCnt thing, Action<string> take) => answer =>
    {
        var money = playerMoney;
        take(answer);
        if (playerMoney < money && !answer.StartsWith($"{PurchaseReply.Refused}^")) CaseGiftDialog.Show([thing]);
    };

    /// <summary>A ticket for the battle royale, paid with keys.</summary>
    public void SetArendaTime(Action? done = null) => Send(ServerRequestCode.BuyBrPass, [], answer =>
    {
        if (answer != "1") return;
        ArendaWeaponForBR = Time.Local.AddMinutes(arendaWeaponTime);
        Prefs.Set(AccountPrefs.Ticket, TryConvert.ToString(DataUtils.DateTimeToUnixTimestamp(ArendaWeaponForBR)));
        if (getKeyItemId() is >= 0 and var key) inventarItems[key] -= takeSetToBRPrice;
        ZoltAnalytics.SendStat("BuyBrPas");
        Announce(Messages.ItemsChanged);
        done?.Invoke();
    });

    /// <summary>The right to buy or play something below its level.</summary>
    /// <param name="code">Such as "w12", see <see cref="ItemUnlock"/>.</param>
    public void Unlock(string code, int price) => Send(ServerRequestCode.Unlock, new() { ["itemCode"] = code, ["needLevel"] = $"{price}" }, answer =>
    {
        if (Json.Parse(answer) is not JsonArray { Count: > 0 } unlocked) return;
        ItemUnlock.Parse(unlocked);
        SetMoney(playerMoney - price);
        Announce(Messages.Unlocked);
    });

    // ---- raised to a higher level ----

    /// <summary>Trains a character by one step. A second click pays for the next step: each has a price of its own.</summary>
    public void CharUpgradeSend(int character)
    {
        if (Zolt.IS is not { } catalogue || charLevel[character] + 1 >= catalogue.chars[character].health.Length) return;
        Send(ServerRequestCode.CharUpgrade, new() { ["charid"] = $"{character}" }, answer =>
        {
            if (answer != "1" || charLevel[character] >= characterUpgradePrice1.Length) return;
            SetMoney(playerMoney - characterUpgradePrice1[charLevel[character]++]);
            Announce(Messages.CharacterChanged);
        });
    }

    public void WeaponUpgradeSend(int weaponId)
    {
        if (Zolt.IS?.weaponParams[weaponId] is not { } weapon || weapon.currentLevelIndex + 1 >= weapon.Damage.Length) return;
        SendJson(ServerRequestCode.WeaponUpgrade, new() { ["q"] = "0", ["weapon"] = $"{weaponId}" }, answer =>
        {
            if (answer is not JsonArray { Count: > 1 } reply) return;
            WeaponUpgrade.Parse(reply[0]);
            Announce(Messages.WeaponsChanged);
            SetMoney(TryConvert.ToInt32(Json.Text(reply[1]?[0])));
        });
    }

    // ---- worn and used ----

    public void SetChar(int character) => Send(ServerRequestCode.SetChar, new() { ["c"] = $"{character}" }, _ =>
    {
        playerChar = character;
        Announce(Messages.CharacterChanged);
    });

    public void SetSkin(int character, int skin) => Send(ServerRequestCode.SetSkin, new() { ["c"] = $"{character}", ["skinnum"] = $"{skin}" }, _ =>
    {
        playerCharConfig[character].skin = skin;
        Announce(Messages.CharacterChanged);
    });

    /// <param name="clothes">Numbers separated by ";".</param>
    public void SetClothes(int character, string clothes) =>
        Send(ServerRequestCode.SetClothes, new() { ["c"] = $"{character}", ["clothes"] = clothes }, _ =>
        {
            var worn = playerCharConfig[character].clothes;
            foreach (var (slot, piece) in clothes.Split(';').Take(worn.Length).Index()) worn[slot] = int.Parse(piece);
            Announce(Messages.CharacterChanged);
        });

    public void UseItem(int item) => Send(ServerRequestCode.UseItem, new() { ["numitem"] = $"{item}" }, answer =>
    {
        if (answer == "cannotUseItem") Log.Error("Error: cannotUseItem");
    });

    public void UseWeaponSkin(int weaponId, int index, SceneObject receiver, string method)
    {
        weaponsCurrentSkin[weaponId, 0] = Math.Max(index, -1);
        SendSetup(weaponId, $"{index}", receiver, method);
    }

    /// <summary>Puts a skin and modules on a weapon; what the player does not own stays off.</summary>
    public void UseWeaponUpgrade(int weaponId, int[] setup, SceneObject receiver, string method)
    {
        for (var slot = 0; slot < Math.Min(setup.Length, SavedSetupSlots); slot++)
        {
            if (setup[slot] < 0 || setup[slot] < weaponsSkin.Length && !weaponsSkin[setup[slot], weaponId]) setup[slot] = -1;
            weaponsCurrentSkin[weaponId, slot] = setup[slot];
        }
        SendSetup(weaponId, DataUtils.Join(setup, ';'), receiver, method);
    }

    static void SendSetup(int weaponId, string index, SceneObject receiver, string method) =>
        Send(ServerRequestCode.UseWeaponSkin, new() { ["weaponId"] = $"{weaponId}", ["index"] = index }, _ => Tell(receiver, method));

    public void SaveNewName(string name, Action<string>? answered) => Send(ServerRequestCode.UpdateName, new() { ["newname"] = name }, answer =>
    {
        if (answer.Split(';') is ["1", var taken, ..]) playerName = taken;
        answered?.Invoke(answer);
        Zolt.SendMonoMessage(Messages.NameChanged, answer);
    });
}
