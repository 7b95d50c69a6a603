using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What the server answers to an opened case arrives in the profile, and on the screen.</summary>
public sealed class CaseTests : IDisposable
{
    const int Case = 4, Key = 5, Keys = 10;

    readonly SampleServer game = new();
    GameParamsScript Profile => game.Profile;
    readonly CaseDescObj opened = new() { itemType = ShopItemType.cases, caseType = CaseType.rareCase, needKeyCount = 3 };

    public CaseTests()
    {
        var catalogue = game.Catalogue;
        catalogue.itemDesc = [new(), new(), new(), new(), opened, new() { itemType = ShopItemType.keys }];
        opened.id = Case;
        Profile.inventarItems[Key] = Keys;
    }

    public void Dispose() => game.Dispose();

    FastInventarCnt[] Open(string prize, string? box = null)
    {
        game.AnswerText(new JsonObject { ["arr"] = prize, ["box"] = box }.ToJsonString());
        FastInventarCnt[]? won = null;
        Profile.OpenCase(opened, prizes => won = prizes);
        Assert.Equal(Keys, Profile.inventarItems[Key]);                  // nothing is taken before the answer
        ContentServer.Until(() => won is not null);
        return won!;
    }

    [Theory]
    [InlineData("i0;3", "i0 +3")]
    [InlineData("$0;150", "money +150")]
    [InlineData("w1;1", "w1 for good")]
    [InlineData("w1;+3", "w1 for 3 days")]
    [InlineData("q1;1", "q1")]
    [InlineData("q1:2;1", "q1 for w2 alone")]
    [InlineData("k1;1", "k1")]
    [InlineData("c0;1", "c0")]
    public void Every_kind_of_prize_is_the_players(string answer, string gained)
    {
        var (items, money) = (Profile.inventarItems[0], Profile.playerMoney);
        Assert.Single(Open(answer));
        Assert.Equal(Keys - 3, Profile.inventarItems[Key]);
        var expiry = Profile.inventarWeaponsExpireTime[1];
        var all = new Dictionary<string, bool>
        {
            ["i0 +3"] = Profile.inventarItems[0] == items + 3, ["money +150"] = Profile.playerMoney == money + 150,
            ["w1 for good"] = Expiry.IsForGood(expiry), ["w1 for 3 days"] = Math.Abs(expiry - Time.Now - 3 * 86400) < 60,
            ["q1"] = Profile.weaponsSkin[1] > 0, ["q1 for w2 alone"] = Profile.weaponsSkin[1] == 0 && Profile.weaponsSkin[1, 2], ["k1"] = Profile.playerSkins[1] > 0, ["c0"] = Profile.playerIsClothes[0] > 0,
        };
        Assert.Equal([gained], all.Where(gain => gain.Value).Select(gain => gain.Key));
    }

    [Fact]
    public void A_box_in_place_of_a_prize_that_he_had_already_is_his_and_comes_last()
    {
        var before = Profile.inventarItems[0];
        Assert.Equal([new(InventarType.weapons, 1, 1), new(InventarType.items, 0, 1)], Open("w1;1", box: "i0"));
        Assert.Equal(before + 1, Profile.inventarItems[0]);
    }

    [Fact]
    public void Nothing_is_taken_for_nothing_and_a_rental_leaves_what_is_owned()
    {
        Assert.Empty(Open(""));
        Assert.Equal(Keys, Profile.inventarItems[Key]);
        Profile.inventarWeapons[1] = true;
        Open("w1;+3");
        Assert.True(Expiry.IsForGood(Profile.inventarWeaponsExpireTime[1]));
        (Profile.inventarItems[Case], Profile.inventarItems[Key]) = (1, Keys);
        Open("i0;1");
        Assert.Equal((0, Keys), (Profile.inventarItems[Case], Profile.inventarItems[Key]));         // a held one goes before keys
    }
}
