using System.Text;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Samples;

namespace Vantor.Game.Tests;

/// <summary>What the server writes into a login reply arrives in the profile, field by field.</summary>
public sealed class LoginReplyTests : IDisposable
{
    readonly SampleServer game = new();
    GameParamsScript Profile => game.Profile;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_has_his_first_belongings()
    {
        game.LogIn("LoginNew");
        Assert.Equal((Exchange.PlayerId, 1000, 0, 1), (Profile.playerId, Profile.playerMoney, Profile.playerRating, Profile.playerLevel));
        Assert.True(Profile.needTraining);
        Assert.False(Profile.isVIP);
        Assert.False(Profile.inventarWeapons[1]);
        Assert.All(Profile.fastInventarABC.SelectMany(set => set), slot => Assert.Equal(FastInventar.NONE, slot));
        Assert.Equal("sample", game.Server.secret_token);
        Assert.Equal(152, game.Server.assetRevision);
    }

    [Fact]
    public void A_rich_account_is_read_field_by_field()
    {
        game.LogIn("LoginRich");
        Assert.Equal("Кот", Profile.playerName);
        Assert.Equal((345, 12345, 26200, 71, 62, 10), (Profile.playerRating, Profile.playerMoney, Profile.playerExp, Profile.playerFrags, Profile.playerDead, Profile.playerLevelIndex));
        Assert.Equal((101, 360, 95, 5, 1), (Profile.ratingBonus, Profile.ratingMax, Profile.playTime, Profile.bonusDay, Profile.bonusCollected));
        Assert.Equal([7, 0, 3, 0], Profile.inventarItems[..4]);
        Assert.Equal([1, 2], Profile.playerSkins[..2]);
        Assert.Equal(1, Profile.playerIsClothes[0]);

        // Held for good, for an hour, not at all; the game clock has run for a frame.
        Assert.True(Profile.inventarWeapons[0]);
        Assert.Equal(3600, Profile.inventarWeaponsExpireTime[1]);
        Assert.Equal(Expiry.Never, Profile.inventarWeaponsExpireTime[2]);
        Assert.Equal(1800, Profile.inventarSpecItems[0]);
        Assert.Equal(7200, Profile.vipEnd, 1.0);

        Assert.Equal(1, Profile.playerSkin);
        Assert.Equal(0, Profile.playerClothes[2]);
        Assert.Equal(1, Profile.charLevel[0]);
        Assert.Equal(2, game.Catalogue.weaponParams[0].currentLevelIndex);
        Assert.Equal([1, -1, 0], Enumerable.Range(0, 3).Select(slot => Profile.weaponsCurrentSkin[1, slot]));
        Assert.True(Profile.weaponsSkin[0, 2]);
        Assert.True(Profile.weaponsSkin[1, 1]);
        Assert.False(Profile.weaponsSkin[1, 0]);
        Assert.True(Profile.weaponUnlock[2]);
        Assert.True(Profile.missionUnlock[3]);
        Assert.Equal([new(InventarType.weapons, 0), new(InventarType.weapons, 1), new(InventarType.items, 2)], Profile.fastInventar[..3]);
        Assert.InRange(game.Server.GetUTC(), Exchange.Time, Exchange.Time + 60);
        Assert.Equal((int)(Exchange.Time / 86400), Profile.dayNum);
    }

    [Fact]
    public void Prices_arrive_in_their_tables()
    {
        game.LogIn("LoginRich");
        Assert.Equal([10, 50, 20], Profile.inventarItemPrice1[..3].Select(price => price.price));
        Assert.Equal([100, 250, 900], Profile.weaponsPrice1[..3]);
        Assert.Equal([10, 60, 300], Enumerable.Range(0, 3).Select(tariff => Profile.specItemsPrice1[0, tariff]));
        Assert.Equal([0, 200], Profile.skinPrice[..2]);
        Assert.Equal(40, Profile.clothesPrice[0]);
        Assert.Equal(0.5f, Profile.clothesBonus[0, 0]);
        Assert.Equal(30, WeaponUpgrade.getPrice2(0, 0).price);
        Assert.Equal(125, WeaponUpgrade.getPrice2(1, 1).price);
    }

    /// <summary>The rich account with something changed, signed as the server would.</summary>
    void LogIn(Action<JsonObject> change)
    {
        var reply = (JsonObject?)JsonNode.Parse(Exchange.Of("LoginRich").LoginReply.AsSpan(4..^32)) ?? [];
        change(reply);
        var text = reply.ToJsonString();
        game.Loader.Object.Send("ParamsLoaded", (byte[])[.. BitConverter.GetBytes(text.Length), .. Encoding.UTF8.GetBytes(text + AuxFunc.GetMD5(text + game.Server.phpSecret))]);
    }

    [Fact]
    public void A_box_for_gold_takes_as_many_keys_and_ammunition_has_its_steps()
    {
        const int secondItem = 21, ammunition = 29;
        var box = new BoxDescObj();
        game.Catalogue.itemDesc[1] = box;
        LogIn(reply =>
        {
            reply["price"]![secondItem] = "0;50;5";
            reply["price"]![ammunition] = "0:1=2=3=4=5:6=7=8=9=10;0:11=0=0=0=0";
        });
        Assert.Equal((5, true, 5), (Profile.inventarItemPrice1[1].price, Profile.inventarItemPrice1[1].isGold, box.needKeyCount));
        Assert.Equal((1, 10, 11), (Profile.bulletsPrice[0, 0, 0], Profile.bulletsPrice[0, 1, 4], Profile.bulletsPrice[1, 0, 0]));
        Assert.Equal(100, Profile.weaponsPrice1[0]);
    }

    [Fact]
    public void Who_plays_with_whom_is_told_in_a_long_form_and_a_short_one()
    {
        LogIn(reply =>
        {
            reply["bot"] = 70 << 16 | 30;
            reply["mmcfg2"] = new JsonArray(1, 4, 20, 3, 15);
        });
        Assert.Equal((30, 70), (Profile.minimumRatingForOnline, Profile.minimumRatingForPVP));
        Assert.Equal((true, 4, 20, 3, 15), (Profile.useMatchMake, Profile.minPlayersToStart, Profile.waitTimeToStart, Profile.minPlayersToStartSurvival, Profile.waitTimeToStartSurvival));

        LogIn(reply =>
        {
            reply.Remove("bot");
            reply["bot2"] = ServerScript.GetServerCode([10, 20, 96], 2);
            reply["mmcfg2"] = new JsonArray(0, 2, 10);
        });
        Assert.Equal((10, 20, 1.5f), (Profile.minimumRatingForOnline, Profile.minimumRatingForPVP, Profile.minKDForPVP));
        Assert.Equal((false, 2, 10, 3, 15), (Profile.useMatchMake, Profile.minPlayersToStart, Profile.waitTimeToStart, Profile.minPlayersToStartSurvival, Profile.waitTimeToStartSurvival));
    }

    sealed class Application : ObjectsHolderScript
    {
        public int Errors;

        public override void ServerError(string error, string url) => Errors++;
    }

    public static TheoryData<string, Func<byte[], byte[]>> Damages => new()
    {
        { "cut off", reply => reply[..100] },
        { "without a body", _ => [] },
        { "with a length beyond its end", reply => [255, 255, 255, 127, .. reply[4..]] },
        { "altered", reply => Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(reply).Replace("12345", "99999")) },
        { "with a signature in capitals", reply => [.. reply[..^32], .. Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(reply[^32..]).ToUpperInvariant())] },
    };

    [Theory]
    [MemberData(nameof(Damages), DisableDiscoveryEnumeration = true)]
    public void A_damaged_reply_changes_nothing(string how, Func<byte[], byte[]> damage)
    {
        var application = new Application();
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        game.Loader.Object.Send("ParamsLoaded", damage(Exchange.Of("LoginRich").LoginReply));
        Assert.Equal(1, application.Errors);             // the player is told
        Assert.True(Profile is { playerId: 0, playerMoney: 0 } && game.Server.secret_token == "", how);
    }
}
