namespace Vantor.Game.Tests;

/// <summary>What the player has, how it grows and goes, and the quick slots that follow.</summary>
public sealed class HoldingsTests : IDisposable
{
    const int Day = 86400;

    readonly SampleServer game = new();
    GameParamsScript Profile => game.Profile;
    InventoryScript Catalogue => game.Catalogue;

    public HoldingsTests() => game.LogIn("LoginNew");

    public void Dispose()
    {
        Zolt.BCS = null;
        game.Dispose();
    }

    static FastInventar Entry(string code) => FastInventar.Parse(code);

    [Fact]
    public void Grants_reach_their_places_and_nothing_beyond_them()
    {
        Catalogue.GiveItem(Entry("i0"), 0);              // at least one piece
        Catalogue.GiveItem(Entry("w0"), -1);
        Catalogue.GiveItem(Entry("w1"), 2);
        Catalogue.GiveItem(Entry("w1"), 1);
        Catalogue.GiveItem(Entry("q1"), 1);
        Catalogue.GiveItem(new(InventarType.spec, 0), 0);
        Assert.Equal((1, Expiry.ForGood, 3 * Day, Day), (Profile.inventarItems[0], Profile.inventarWeaponsExpireTime[0], Profile.inventarWeaponsExpireTime[1], Profile.inventarSpecItems[0]));
        Assert.True(Profile.weaponsSkin[1, 2]);

        Catalogue.giveMultiple(FastInventar.ParseMultiple("i999;1;$;50;w2;7;c1;2;q0;1;k31;3;k32;1", true));
        Assert.Equal((1050, 2, 3), (Profile.playerMoney, Profile.playerIsClothes[1], Profile.playerSkins[31]));
        Assert.True(Profile.inventarWeapons[2]);
        Assert.False(Profile.weaponsSkin[0, 0]);         // lists give no skins of weapons
    }

    [Fact]
    public void The_last_piece_leaves_its_quick_slots()
    {
        Profile.inventarItems[1] = 1;
        FastInventar[] equipped = [Entry("i1"), Entry("w1"), Entry("i1"), Entry("i0")];
        equipped.CopyTo(Profile.fastInventar);
        Assert.Equal(0, Catalogue.UseItem(1));
        Assert.Equal("?0;w1;?0;i0", FastInventar.Serialize(Profile.fastInventar[..4]));
        Assert.NotEqual(0, Catalogue.UseItem(1));
        Assert.Equal(0, Catalogue.UseItem(1, found: true));
        Assert.Equal(0, Profile.inventarItems[1]);
        Zolt.BCS = new BattleControllerScript { gameType = GameType.battleRoyale };
        Assert.Equal(0, Catalogue.UseItem(1));           // there, only the battle counts
        game.UntilAsked(1);
        Assert.Equal("17", Assert.Single(game.Asked)["requestCode"]);

        Profile.inventarWeaponsExpireTime[1] = (long)Engine.Time.Now + 2;
        Catalogue.resetInventory();
        Assert.Equal("w1", $"{Profile.fastInventar[1]}");
        ContentServer.Frames(150);                       // the rent ends
        Catalogue.resetInventory();
        Assert.All(Profile.fastInventar, slot => Assert.Equal(FastInventar.NONE, slot));
    }

    /// <summary>As many as the slots take: grenades first where they are thrown from, kits at the end.</summary>
    [Theory]
    [InlineData(";;;;;", "i0;1", ";;;i0;;")]
    [InlineData(";;;;;", "i1;2", ";;;;;i1")]
    [InlineData(";;;i2;;i1", "i0;1;i1;1", ";;;i2;i0;i1")]
    [InlineData(";;;i2;w0;i1", "i0;1", ";;;i2;w0;i1")]
    [InlineData(";;;;;", "i3;1;w2;1", ";;;;;")]                    // keys and weapons find their own way
    public void What_is_won_goes_into_an_empty_slot(string before, string won, string after)
    {
        (Catalogue.itemDesc[0].itemType, Catalogue.itemDesc[1].itemType, Catalogue.itemDesc[1].page) = (ShopItemType.damage, ShopItemType.health, Items3DMenu.Health);
        ReadOnlySpan<string> codes = before.Split(';');
        for (var slot = 0; slot < codes.Length; slot++) Profile.fastInventar[slot] = codes[slot] is "" ? FastInventar.NONE : Entry(codes[slot]);
        Catalogue.giveMultiple(FastInventar.ParseMultiple(won, true));
        Assert.Equal(after, string.Join(';', Profile.fastInventar[..6].Select(slot => slot == FastInventar.NONE ? "" : $"{slot}")));
        if (before == after) return;
        game.UntilAsked(1);
        Assert.Contains(game.Asked, request => request["data"] == Profile.QuickSlotText);
    }

    [Fact]
    public void A_pack_of_the_server_is_unpacked()
    {
        Catalogue.CbBuyPackDone("""{"t":"2000000000","i":[4,"5"],"w":["1",0,2000000100],"cx":"q1;1;w2;1;q999;1"}""");
        Assert.Equal([4, 5], Profile.inventarItems[..2]);
        Assert.Equal((true, false, 100), (Profile.inventarWeapons[0], Profile.inventarWeapons[1], Profile.inventarWeaponsExpireTime[2]));
        Assert.True(Profile.weaponsSkin[1, 0]);
        Assert.Equal(["ItemsCubesUpdate", "WeaponsUpdate", "NotifyUpdate"], game.Told);
        Catalogue.CbBuyPackDone("""{"i":[9]}""");        // cut off: nothing of it counts
        Catalogue.CbBuyPackDone("");
        Assert.Equal(4, Profile.inventarItems[0]);
    }

    /// <summary>For good, never, a time: one clock later the same values mean the same.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    [InlineData(-5, false)]
    [InlineData(5000, false)]
    [InlineData(5001, false)]                            // ends in a second, which is not "for good"
    [InlineData(5060, true)]
    public void Expiries_come_in_the_servers_time(long sent, bool held) => Assert.Equal(held, Expiry.IsHeld(Expiry.FromServer(sent, serverTime: 5000)));

    [Fact]
    public void Others_see_the_quick_slots_with_what_is_on_the_weapons()
    {
        Array.Fill(Profile.fastInventar, FastInventar.NONE);
        Assert.Equal(12, Profile.FastInventarToBytes().Length);
        Profile.fastInventar[1] = Entry("w1");
        Profile.fastInventar[2] = Entry("i2");
        (Profile.weaponsCurrentSkin[1, 0], Profile.weaponsCurrentSkin[1, 3]) = (1, 7);
        var bytes = Profile.FastInventarToBytes();
        Assert.Equal([255, 0, 4, 1, 1, 255, 255, 7, 255, 255, 3, 2], bytes[..12]);

        var seen = GameParamsScript.FastInventarFromBytes(bytes);
        Assert.Equal(Profile.fastInventar[..6], seen.Select(slot => slot.fi));
        Assert.Equal([1, -1, -1, 7, -1, -1], seen[1].ext!);
        Assert.Equal(InventarType.none, GameParamsScript.FastInventarFromBytes(bytes[..5])[4].fi.Type);          // a peer may send anything
    }

    [Fact]
    public void Saved_quick_slots_are_read_again()
    {
        Profile.inventarItems[2] = 1;
        Profile.inventarWeapons[1] = true;
        Profile.fastInventarSet = 2;
        Profile.fastInventarABC[0][5] = Entry("i2");
        Profile.fastInventarABC[2][0] = Entry("w1");
        var text = Profile.QuickSlotText;
        Assert.Equal(2 + 3 * 6 * 2, text.Length);
        foreach (var set in Profile.fastInventarABC) Array.Fill(set, Entry("i0"));
        Profile.fastInventarSet = 0;
        LoadParamsScript.ReadQuickSlots(text, Profile);
        Assert.Equal((2, Entry("i2"), Entry("w1"), FastInventar.NONE), (Profile.fastInventarSet, Profile.fastInventarABC[0][5], Profile.fastInventarABC[2][0], Profile.fastInventarABC[1][0]));

        LoadParamsScript.ReadQuickSlots(Convert.ToBase64String([255, 0, 4, 1, 3, 1]), Profile);      // the older form
        Assert.Equal([FastInventar.NONE, Entry("w1"), FastInventar.NONE], Profile.fastInventar[..3]);
    }
}
