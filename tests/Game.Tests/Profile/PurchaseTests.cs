using System.Text.Json.Nodes;
using Vantor.Samples;

namespace Vantor.Game.Tests;

/// <summary>The game asks as the server expects it, and what the server answers arrives in the profile.</summary>
public sealed class PurchaseTests : IDisposable
{
    readonly SampleServer game = new();
    GameParamsScript Profile => game.Profile;

    public PurchaseTests() => game.LogIn("LoginNew");

    public void Dispose() => game.Dispose();

    void Try(string sample, Action ask)
    {
        game.Answer(sample);
        var before = game.Asked.Count;
        ask();
        game.UntilAsked(before + 1);
        var asked = game.Asked[before];
        foreach (var (key, value) in Exchange.Of(sample).Fields) Assert.Equal((key, value), (key, asked[key]));
        Assert.Equal("sample", asked["token"]);
        var signed = string.Concat(asked.Where(pair => pair.Key != "sig").OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => $"{pair.Key}={pair.Value}"));
        Assert.Equal(AuxFunc.GetMD5(signed + AuxFunc.GetMD5(Exchange.PassPhrase)), asked["sig"]);
    }

    [Fact]
    public void Purchases_bring_belongings_and_take_money()
    {
        var catalogue = game.Catalogue.Object;
        Try("BuyItem", () => Profile.BuyItem(0, 3, catalogue, "BuyItemDone"));
        var afterItems = Profile.playerMoney;
        Assert.True(afterItems < 1000 && Profile.inventarItems[0] >= 3);

        Try("BuyItemRefused", () => Profile.BuyItem(0, 999, catalogue, "BuyItemDone"));
        Assert.Equal(afterItems, Profile.playerMoney);

        game.Catalogue.selectedInventarItem = new(InventarType.weapons, 1);
        Try("BuyWeapon", () => Profile.BuyWeapon(1, 2, catalogue, "BuyWeaponDone"));
        Assert.Equal((true, 1), (Profile.inventarWeapons[1], game.Catalogue.chosenInventarItem.Num));
        Try("BuySpecItem", () => Profile.BuySpecItem(0, 0, catalogue, "BuySpecItemDone"));
        Assert.InRange(Profile.inventarSpecItems[0], 86000, 87000);
        Try("BuyClothes", () => Profile.BuyClothes(0, catalogue, "BuyClothesDone"));
        Assert.Equal(1, Profile.playerIsClothes[0]);
        Assert.Equal(["ItemsCubesUpdate", "WeaponsUpdate", "ItemsCubesUpdate", "UpdateChar"], game.Told);
    }

    /// <summary>Otherwise the game's next start would draw another one.</summary>
    [Fact]
    public void The_server_hears_which_task_the_day_has()
    {
        TaskBox.parse([.. Enumerable.Range(31, 5).Select(static id => new JsonObject { ["id"] = id, ["grp_id"] = TaskBox.Daily, ["daily"] = 1, ["type"] = (int)TaskType.daily3 })]);
        game.AnswerText("{}");
        var before = game.Asked.Count;
        var drawn = Assert.Single(TaskBox.selectTasks());
        game.UntilAsked(before + 1);
        Assert.Equal(($"{drawn.id}", "0"), (game.Asked[before]["task"], game.Asked[before]["score"]));
        TaskBox.tasks = [];
    }

    [Fact]
    public void An_altered_answer_gains_nothing()
    {
        var fields = Exchange.Of("BuyItem").Reply.Split('^');
        fields[2] = "999999";
        game.AnswerText(string.Join('^', fields));
        Profile.BuyItem(0, 3, game.Catalogue.Object, "BuyItemDone");
        game.UntilAsked(1);
        Assert.Equal(1000, Profile.playerMoney);
        Assert.Empty(game.Told);
    }

    [Fact]
    public void Name_look_and_level_change_when_the_server_agrees()
    {
        Try("Rename", () => Profile.SaveNewName("Кот", null));
        Assert.Equal("Кот", Profile.playerName);
        Profile.characterUpgradePrice1 = [70];
        Try("CharUpgrade", () => Profile.CharUpgradeSend(0));
        Profile.CharUpgradeSend(0);                  // there is no higher level to ask for
        Assert.Equal(930, Profile.playerMoney);
        Try("SetClothes", () => Profile.SetClothes(0, "0;-1;-1;-1;-1;-1;-1;-1"));
        Assert.Equal("0;-1;-1;-1;-1;-1;-1;-1", Profile.playerClothesStr);
        Try("WeaponUpgrade", () => Profile.WeaponUpgradeSend(0));
        Assert.Equal(1, game.Catalogue.weaponParams[0].currentLevelIndex);
        Assert.Equal(["UpdateChar", "UpdateChar", "WeaponsUpdate"], game.Told.Where(message => !message.StartsWith("UpdateName")));
    }

    [Fact]
    public void Vip_time_lasts_as_long_as_the_server_says()
    {
        game.Answer("BuyVip", "AskVip");
        Profile.BuyVIP(0, game.Catalogue.Object, "BuyVIPDone");
        game.UntilAsked(2);
        Assert.False(game.Asked[1].ContainsKey("vipnum"));
        Assert.Equal((370, true), (Profile.playerMoney, Profile.isVIP));
        Assert.Equal(86400, Profile.vipEnd, 60.0);
        Assert.Equal(["EventBuyVIPDone"], game.Told);
    }

    [Fact]
    public void Weapons_and_figures_are_dressed_in_what_is_owned()
    {
        Try("BuySkin", () => Profile.BuySkin(0, 1));
        Assert.Equal((470, 2), (Profile.playerMoney, Profile.playerSkins[1]));
        Try("BuySkinRefused", () => Profile.BuySkin(1, 1));
        Assert.Equal(0, Profile.playerChar);

        var shop = game.Catalogue.Object;
        Try("BuyWeaponSkin", () => Profile.BuyWeaponSkin(0, 0, 0, shop, "BuyWeaponSkinDone"));
        Try("BuyWeaponSkinRefused", () => Profile.BuyWeaponSkin(0, 0, 1, shop, "BuyWeaponSkinDone"));
        Assert.Equal((440, true, false), (Profile.playerMoney, Profile.weaponsSkin[0, 0], Profile.weaponsSkin[1, 0]));
        Assert.Equal(3, game.Told.Count(message => message == "WeaponsUpdate"));         // while it waits, and when it was bought

        Try("UseWeaponSkin", () => Profile.UseWeaponUpgrade(0, [0, 1, -7, -1, -1, -1, -1, -1], shop, "UseWeaponSkinDone"));
        Assert.Equal([0, -1, -1], Enumerable.Range(0, 3).Select(slot => Profile.weaponsCurrentSkin[0, slot]));
    }

    [Fact]
    public void The_card_of_a_player_comes_from_the_server()
    {
        var card = Profile.GetLocalStatistic();
        Profile.playerFrags = 99;
        Try("Statistics", () => Profile.GetStatistics("mob-1", answer => card = answer));
        Assert.Equal(("mob-1", "Кот", 1, 5, 2, 40, 2), (card.uid, card.playerName, card.wins, card.playerFrags, card.playerDead, card.playerRating, card.playerLevel));
        Assert.Equal([0, -1, -1, -1, -1, -1], card.curclothes);
        game.AnswerText("{}");
        Profile.GetStatistics("mob-1", answer => card = answer);
        game.UntilAsked(2);
        Assert.Equal((0, ""), (card.playerFrags, card.playerName));
    }

    [Fact]
    public void Gifts_are_taken_over()
    {
        var before = Profile.inventarItems[0];
        Try("CollectDaily", () => Profile.CollectDaily(null));
        Assert.Equal((1, before + 2), (Profile.bonusCollected, Profile.inventarItems[0]));
        Assert.Equal(["ItemsCubesUpdate", "WeaponsUpdate", "NotifyUpdate"], game.Told);

        Try("FreeGift", () => Profile.giveFree(0, new(InventarType.items, 0, 1), null));
        game.AnswerText("0i1");                          // not what was asked for
        Profile.giveFree(0, new(InventarType.items, 0, 1), null);
        game.UntilAsked(3);
        Assert.Equal(before + 3, Profile.inventarItems[0]);

        var shown = 0;
        game.AnswerText("1", "0");                       // given, refused
        for (var video = 0; video < 2; video++) Profile.giveItem(2, new(InventarType.items, 1), 4, () => shown++);
        game.UntilAsked(5);
        Assert.Equal((4, 1), (Profile.inventarItems[1], shown));
        var money = Profile.playerMoney;
        game.AnswerText("1", "0");
        for (var video = 0; video < 2; video++) Profile.giveGold(1, 5);
        game.UntilAsked(7);
        Assert.Equal(money + 5, Profile.playerMoney);
        Assert.Equal(money + 5, game.MoneyShown[^1]);
        Try("GiveItem1002", () => Profile.giveItem1002(1, 2));
        Assert.Equal(9, Profile.inventarItems[0]);
        Try("GainRatingRefused", () => Profile.GainRating(101));
        Assert.Equal(0, Profile.ratingBonus);            // so he can ask again
        Profile.vipEnd = double.MaxValue;
        Try("CollectDaily", () => Profile.CollectDaily(null));
        Assert.Equal(3, Profile.bonusCollected);
    }

    [Fact]
    public void The_end_of_a_battle_brings_the_new_totals()
    {
        var reply = "";
        Try("SendEndLevel", () => Profile.SendEndLevel("r", GameType.shooter, new EndGameStats
        {
            endGameType = EndGameType.win, deltaExp = 800, deltaFrags = 5, deltaKills = 6, deltaMoney = 100, deadTimes = 2, deltaRating = 40,
        }, answer => reply = answer));
        Assert.Equal(Exchange.Of("SendEndLevel").Reply, reply);
        var totals = reply.Split('^');
        Assert.Equal((totals[2], totals[3], totals[4]), ($"{Profile.playerExp}", $"{Profile.playerFrags}", $"{Profile.playerMoney}"));
    }
}
