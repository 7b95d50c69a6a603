using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class CharacterTests : IDisposable
{
    const int Finn = 0, Mira = 1, Cap = 0, Helmet = 1;

    readonly OpenMenu menu = new();
    GameParamsScript Profile => menu.Profile;

    public CharacterTests()
    {
        Profile.playerSkins[Finn] = 1;
        Profile.characterUpgradePrice1 = [500];
        foreach (var skin in menu.Catalogue.skins) Profile.skinPrice[skin.id] = skin.price;
        foreach (var piece in menu.Catalogue.dressItems) Profile.clothesPrice[piece.id] = piece.price;
    }

    public void Dispose() => menu.Dispose();

    static void Choose(int number) => Scenes.All<CharItem>().First(item => item.fi.Num == number).Object.Get<Button>()!.Click();

    [Theory]
    [InlineData(Finn, 1, 0, "clothes train")]
    [InlineData(Finn, 1, 4, "clothes")]                      // as strong as he can be
    [InlineData(Mira, 1, 0, "clothes train apply")]
    [InlineData(Mira, 0, 0, "buy")]
    public void A_character_is_bought_chosen_trained_and_dressed(int character, int skins, int level, string buttons)
    {
        (Profile.playerSkins[character], Profile.charLevel[character]) = (skins, level);
        TeskMenu.OpenTab(CharMenu.PageName);
        OpenMenu.Frames();
        Choose(character);
        Assert.Equal(buttons, OpenMenu.Buttons());
    }

    [Fact]
    public void Who_clicks_twice_to_play_somebody_does_not_train_him_as_well()
    {
        Profile.playerSkins[Mira] = 1;
        var page = TeskMenu.OpenTab<CharMenu>(CharMenu.PageName)!;
        OpenMenu.Frames();
        Choose(Mira);
        OpenMenu.Frames();
        var place = OpenMenu.PlaceOf(page.applyButton);
        Input.Feed.Click(place);
        OpenMenu.Frames(4);
        Profile.playerChar = Mira;                           // as the server agrees
        Zolt.SendMonoMessage(Messages.CharacterChanged);
        Assert.Equal(place, OpenMenu.PlaceOf(page.upgradeBtn.Object));
        Input.Feed.Click(place);
        OpenMenu.Frames(4);
        Assert.Null(ModalPanel.currentDialog);               // he has no money for it
    }

    [Theory]
    [InlineData(Cap, 0, 0, "buy")]
    [InlineData(Cap, 0, 1, "apply")]
    [InlineData(Helmet, 0, 0, "")]                           // above his level, and in no case
    [InlineData(Helmet, 3, 0, "buy")]
    [InlineData(-1, 0, 0, "")]                               // he wears nothing there anyway
    public void Clothes_are_bought_and_worn(int piece, int levelIndex, int owned, string buttons)
    {
        Profile.playerLevelIndex = levelIndex;
        if (piece >= 0) Profile.playerIsClothes[piece] = owned;
        var page = TeskMenu.OpenTab<CustomCharMenu>(CustomCharMenu.PageName)!;
        page.filters[1].Value = true;
        OpenMenu.Frames();
        Choose(piece);
        Assert.Equal(buttons, OpenMenu.Buttons());
    }

    [Theory]
    [InlineData(DressGroup.spine, 9, true)]                  // wings
    [InlineData(DressGroup.nimb, 17, true)]                  // a halo
    [InlineData(DressGroup.body, 5, false)]                  // a plate vest
    [InlineData(DressGroup.head, Cap, false)]                // of a set
    [InlineData(DressGroup.head, -1, false)]
    public void What_does_nothing_in_a_battle_says_so(DressGroup group, int piece, bool isOnlyForLooks)
    {
        var page = TeskMenu.OpenTab<CustomCharMenu>(CustomCharMenu.PageName)!;
        page.filters[Array.IndexOf(InventoryDressDesc.drawItemsOrder, group) + 1].Value = true;
        OpenMenu.Frames();
        Choose(piece);
        OpenMenu.Frames();
        Assert.Equal(isOnlyForLooks, page.Object.AllBelow<Label>().Any(label => label.Text == Localize.T("ui_only_looks")));
        Assert.Equal(!isOnlyForLooks && piece >= 0, page._infoArmor.Object.ActiveSelf);
    }

    /// <summary>The server's cards have fewer places for clothes than a figure.</summary>
    [Fact]
    public void On_his_own_card_the_player_sees_all_that_he_wears()
    {
        const int halo = 17, places = 6;
        Profile.playerId = 7;
        Profile.playerClothes[^1] = halo;
        var card = Profile.GetLocalStatistic();
        card.curclothes = Profile.playerClothes[..places];
        Assert.EndsWith($";{halo}", ProfileMenu.DressOf(Profile, card));
        card.playerId = 8;
        Assert.DoesNotContain($"{halo}", ProfileMenu.DressOf(Profile, card));
    }

    /// <summary>Of health and armour only whole points count, each for itself; VIP players stand two levels higher, but never above the last.</summary>
    [Fact]
    public void Abilities_are_what_was_trained_and_what_is_worn()
    {
        const int highest = 7, value = 4, health = 0, speed = 2;
        (Profile.playerHealth, Profile.playerSpeed, Profile.vipEnd) = (highest - 1, 0, Time.Now + 100);
        (Profile.charParamsPrice[health, highest, value], Profile.charParamsPrice[speed, 2, value]) = (150, 4);
        (Profile.skinBonus[Finn, health], Profile.clothesBonus[Cap, health], Profile.clothesBonus[Cap, speed]) = (20.7f, 5.9f, 1.5f);
        Profile.playerCharConfig[Finn].clothes[0] = Cap;
        var rows = TeskUI.FindAndOpenDialog<UpgradeParamsDialog>(UpgradeParamsDialog.ObjectName)!.playerProgress;
        Assert.Equal(["150(+25)", "0(+0)", "4(+1)", "0(+0)"], rows.Select(row => row.value.Text));
    }
}
