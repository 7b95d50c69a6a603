using System.Globalization;
using System.Text;
using Vantor.Game;
using Vantor.Samples;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

/// <summary>The samples that the client's tests read are what this server answers.</summary>
public class ExchangeTests
{
    static readonly string crc = BattleCheck.Of(11, Exchange.CheckAddend);

    static readonly (ServerRequestCode Code, string Name, string Fields)[] asked =
    [
        (UpdateName, "Rename", "newname=Кот"),
        (BuyItem, "BuyItem", "itemnum=0 itemscount=3"),
        (BuyItem, "BuyItemRefused", "itemnum=0 itemscount=999"),
        (BuyWeapon, "BuyWeapon", "weaponnum=1 tarif=2"),
        (BuySpecItem, "BuySpecItem", "specitemnum=0 tarif=0"),
        (BuyClothes, "BuyClothes", "clothesnum=0"),
        (BuySkin, "BuySkin", "skinnum=1 c=0"),
        (BuySkin, "BuySkinRefused", "skinnum=1 c=1"),
        (BuyVIP, "BuyVip", "vipnum=0"),
        (BuyVIP, "AskVip", ""),
        (CharUpgrade, "CharUpgrade", "charid=0"),
        (ServerRequestCode.WeaponUpgrade, "WeaponUpgrade", "q=0 weapon=0"),
        (BuyWeaponSkin, "BuyWeaponSkin", "weaponId=0 index=0"),
        (BuyWeaponSkin, "BuyWeaponSkinRefused", "weaponId=0 index=1"),
        (UseWeaponSkin, "UseWeaponSkin", "weaponId=0 index=0;-1;-1;-1;-1;-1;-1;-1"),
        (SetClothes, "SetClothes", "c=0 clothes=0;-1;-1;-1;-1;-1;-1;-1"),
        (UseItem, "UseItem", "numitem=0"),
        (UseItem, "UseItemRefused", "numitem=1"),
        (CollectDaily, "CollectDaily", ""),
        (FreeGift, "FreeGift", "fi=i0 cs=0"),
        (giveItem1002, "GiveItem1002", "item=1 cnt=2"),
        (StartBattle, "StartBattle", "room=r gt=2"),
        (SendEndLevel, "SendEndLevel", $"egt=2 deltaexp=800 deltafrags=5 deltakills=6 deltamoney=100 dead=2 rating=40 crc={crc}"),
        (GainRating, "GainRatingRefused", "rating=101"),
        (Statistics, "Statistics", "uid=mob-1"),
        (FriendList, "FriendList", "ids=mob-2"),
        (Profiles, "Profiles", "ids=1,2"),
        (ClanCreate, "ClanCreate", "name=Волки sname=WLF home=vantor.example type=1"),
        (ClanLoaded, "ClanLoaded", ""),
        (ClanLoadItems, "ClanLoadItems", ""),
        (ClanChat, "ClanChat", "cid=1 text=Привет"),
        (ClanChatLoad, "ClanChatLoad", "cid=1 mid=0"),
    ];

    [Fact]
    public async Task The_samples_are_true()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;           // the program begins with it
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        await server.Player("mob-2").SignInAs("Пёс");
        var newcomer = new Player
        {
            Id = Exchange.PlayerId, Uid = "mob-1", IsNew = true, Money = 1000, Registered = Exchange.Time, BonusDay = 1,
            QuickSlots = Armoury.WriteSlots([]),
        };
        var answered = new List<Exchange> { Login("LoginNew", newcomer) };
        foreach (var (code, name, fields) in asked)
        {
            var pairs = fields.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(field => (field.Split('=')[0], field.Split('=')[1])).ToArray();
            answered.Add(new(name, pairs.Prepend(("requestCode", $"{(int)code}")).ToDictionary(), await player.Ask(code, pairs)));
        }
        answered.Add(Login("LoginRich", Rich()));

        var now = Exchange.Write(answered);
        if (now == Exchange.Write(Exchange.All)) return;
        var place = Path.Combine(AppContext.BaseDirectory, "exchanges.txt");
        File.WriteAllText(place, now);
        Assert.Fail($"The server answers differently from tests/Samples/exchanges.txt. If that is meant, take '{place}' in its place.");
    }

    static Exchange Login(string name, Player player)
    {
        var reply = new LoginReply(player, TestServer.Goods, Exchange.Time) { Token = "sample", AssetRevision = 152 };
        return new(name, new Dictionary<string, string> { ["requestCode"] = "1" }, Encoding.UTF8.GetString(reply.Sign(AuxFunc.GetMD5(Exchange.PassPhrase))[sizeof(int)..]));
    }

    /// <summary>Something in every field, and no two alike where a mix-up would go unseen.</summary>
    static Player Rich()
    {
        var player = new Player
        {
            Id = Exchange.PlayerId, Uid = "mob-1", Name = "Кот", Rating = 345, Money = 12345, Experience = 26200, Frags = 71, Deaths = 62, Level = 10,
            HighestRating = 360, RewardedRating = 101, PlayTime = 95, Registered = Exchange.Time - 864000, VipEnd = Exchange.Time + 7200,
            Items = { [0] = 7, [2] = 3 }, Skins = { [0] = 1, [1] = 2 }, Clothes = { [0] = 1 }, Weapons = { [0] = Player.ForGood, [1] = Exchange.Time + 3600 },
            SpecialItems = { [0] = Exchange.Time + 1800 }, WeaponLevels = { [0] = 2 }, WeaponParts = { "0", "1:1" }, WeaponSetups = { [1] = [1, -1, 0, -1, -1, -1, -1, -1] },
            Character = 0, Looks = { [0] = new() { Skin = 1, Level = 1 } }, Unlocked = { "w2", "m3" }, BonusDay = 5, BonusCollected = 1,
            QuickSlots = Armoury.WriteSlots([new(InventarType.weapons, 0), new(InventarType.weapons, 1), new(InventarType.items, 2)]),
        };
        player.Looks[0].Clothes[2] = 0;
        return player;
    }
}
