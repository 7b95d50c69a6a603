using Vantor.Engine;

namespace Vantor.Game;

// Answers to what was bought. One that is not genuine changes nothing; one that is brings money and belongings as the server has them.
partial class InventoryScript
{
    const int Money = 2, VipEnd = 3, Belongings = 4;

    internal void BuyItemDone(string answer)
    {
        if (answer.StartsWith($"{PurchaseReply.Refused}^")) return;
        Apply(answer, nameof(BuyItemDone), Messages.ItemsChanged, (profile, fields) => FillItems(profile, Numbers(fields[Belongings])));
    }

    internal void BuyClothesDone(string answer) => Apply(answer, nameof(BuyClothesDone), Messages.CharacterChanged,
        (profile, fields) => Fill(profile.playerIsClothes, Numbers(fields[Belongings])));

    internal void BuyWeaponDone(string answer) => Apply(answer, nameof(BuyWeaponDone), Messages.WeaponsChanged, (profile, fields) =>
    {
        Fill(profile.inventarWeaponsExpireTime, Expiries(fields));
        var selected = selectedInventarItem.Num;
        if (selected >= 0 && selected < profile.inventarWeapons.Length && profile.inventarWeapons[selected]) chosenInventarItem.Num = selected;
    });

    internal void BuySpecItemDone(string answer) => Apply(answer, nameof(BuySpecItemDone), Messages.ItemsChanged,
        (profile, fields) => Fill(profile.inventarSpecItems, Expiries(fields)));

    /// <summary>The profile has checked this one.</summary>
    public void BuySkinDone(string answer)
    {
        if (Zolt.GPS is not { } profile) return;
        var fields = answer.Split('^');
        profile.SetMoney(TryConvert.ToInt32(fields[Money]));
        Fill(profile.playerSkins, fields[Belongings].Split(';').Select(count => TryConvert.ToInt32(count)));
        if (profile.playerSkins.ElementAtOrDefault(chosenSkin) == 0) return;
        Zolt.BCS?.ps?.Object.Send(Messages.DressAvatar);
        Zolt.SendMonoMessage(Messages.CharacterChanged);
    }

    void UpgradeParamDone(string answer)
    {
        Log.Info(answer);
        Apply(answer, nameof(UpgradeParamDone), Messages.AbilitiesChanged, (profile, fields) =>
        {
            profile.playerExpPoints = int.Parse(fields[4]);
            if (fields[5].Split(';').Select(int.Parse).ToArray() is [var health, var armor, var speed, var defend, ..])
                (profile.playerHealth, profile.playerArmor, profile.playerSpeed, profile.playerDefend) = (health, armor, speed, defend);
        });
    }

    /// <summary>VIP time was bought: asks until when it lasts.</summary>
    internal void BuyVIPDone() => Zolt.SS?.Request((int)ServerRequestCode.BuyVIP, null, new ServerCallback(onBuyVIP));

    void onBuyVIP(string answer) => Apply(answer, "onBuyVIP", Messages.VipBought, (profile, fields) =>
        profile.vipEnd = Time.Now + (double)(long.Parse(fields[VipEnd]) - long.Parse(fields[^1])));

    void BuyWeaponSkinDone() => TellOfWeapons();
    internal void UseWeaponSkinDone() => TellOfWeapons();

    static void TellOfWeapons()
    {
        Zolt.SendMonoMessage(Messages.WeaponsChanged);
        Zolt.SendMonoMessage(Messages.NewContent);
    }

    // These two have no signature: all they do is show what the server has.

    void GoldToMoneyDone(string answer) => Zolt.GPS?.SetMoney(int.Parse(answer.Split('^')[Money]));

    void AddItemDone(string answer)
    {
        if (answer.Split('^') is ["0", _, var items, ..] && Zolt.GPS is { } profile) FillItems(profile, Numbers(items));
    }

    static void Apply(string answer, string what, string message, Action<GameParamsScript, string[]> take)
    {
        if (Zolt.GPS is not { } profile || PurchaseReply.Read(answer, what) is not { } fields) return;
        profile.SetMoney(int.Parse(fields[Money]));
        take(profile, fields);
        Zolt.SS?.SyncTime(long.Parse(fields[^1]));
        Zolt.SendMonoMessage(message);
    }

    static IEnumerable<int> Numbers(string list) => list.Split(';').Select(int.Parse);

    static IEnumerable<long> Expiries(string[] fields)
    {
        var serverTime = long.Parse(fields[^1]);
        return fields[Belongings].Split(';').Select(value => Expiry.FromServer(long.Parse(value), serverTime));
    }
}
