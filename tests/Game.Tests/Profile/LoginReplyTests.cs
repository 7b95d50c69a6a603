using System.Text;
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
        game.Loader.Object.Send("ParamsLoaded", damage(Exchange.Of("LoginRich").LoginReply));
        Assert.True(Profile is { playerId: 0, playerMoney: 0 } && game.Server.secret_token == "", how);
    }
}
