using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Samples;

namespace Vantor.Game.Tests;

/// <summary>What the pages of the menu make of the server's answers.</summary>
public sealed class AnswersTests : IDisposable
{
    readonly SampleServer game = new();

    public AnswersTests()
    {
        (game.Profile.playerName, game.Profile.bonusCollected) = ("Otto", 1);
        GameContent.Register("Town");
    }

    public void Dispose()
    {
        HotMarker.ToggleMark("dialog_news", false);
        game.Dispose();
    }

    static void OpenMenu()
    {
        Scenes.Load("MainMenu");
        ContentServer.Frames(2);
    }

    int TimesAsked(ServerRequestCode code) => game.Asked.Count(form => form["requestCode"] == $"{(int)code}");

    static bool Asks(Dictionary<string, string> form, ServerRequestCode code) => form["requestCode"] == $"{(int)code}";

    // ---- the best players ----

    /// <summary>The player's own rating is 5, and the row without a uid is his.</summary>
    [Theory]
    [InlineData("l0", """{"p":0,"data":[{"uid":"a","name":"Ann","rating":3},{"uid":"b","name":null,"rating":9},{"uid":"c","name":"Cid","rating":8}]}""", "1. Cid 8, 2. Otto 5, 3. Ann 3")]
    [InlineData("l0", """{"p":40,"data":[{"uid":"a","name":"Ann","rating":7}]}""", "1. Ann 7, 40. Otto 5")]
    [InlineData("l1", """{"p":0,"data":[{"uid":"a","name":"Ann","rating":700}]}""", "1. Ann 700")]
    [InlineData("xp", """{"p":2,"data":[{"uid":"a","name":"[ff0000]Ann","exp":"9"},{"uid":"","name":"Otto","exp":4}]}""", "1. Ann 9, 2. Otto 4")]
    public void A_board_shows_the_best_and_where_the_player_stands(string board, string answer, string rows)
    {
        game.Profile.playerRating = 5;
        game.Reply = form => Asks(form, ServerRequestCode.Top10) && form["mode"] == board ? answer : null;
        OpenMenu();
        var page = TeskMenu.OpenTab<Top10Tab>("leaders_menu")!;
        page.toggle[Array.IndexOf(page.modes, board)].Value = true;
        Assert.Equal((true, false), (page.loadingGO.ActiveSelf, page.list.Empty!.ActiveSelf));         // nobody knows yet whether there are any
        ContentServer.Until(() => !page.loadingGO.ActiveSelf);
        Assert.Equal(rows, string.Join(", ", page.list.Rows.Children.Select(row => row.Part<PersonRow>()).Select(row => $"{row.title.Text} {row.score.Text}")));
    }

    [Fact]
    public void A_board_has_at_most_300_rows()
    {
        game.Reply = form => Asks(form, ServerRequestCode.Top10)
            ? $$"""{"p":0,"data":[{{string.Join(',', Enumerable.Range(0, 350).Select(number => $$"""{"uid":"{{number}}","name":"P","exp":{{number}}}"""))}}]}""" : null;
        OpenMenu();
        var page = TeskMenu.OpenTab<Top10Tab>("leaders_menu")!;
        ContentServer.Until(() => !page.loadingGO.ActiveSelf);
        Assert.Equal((300, "1. P"), (page.list.Rows.Children.Count, page.list.Rows.Children[0].Part<PersonRow>().title.Text));
    }

    // ---- other players ----

    [Fact]
    public void The_card_of_a_player_shows_nothing_of_the_one_before()
    {
        game.Reply = form => !Asks(form, ServerRequestCode.Statistics) ? null
            : form.TryGetValue("uid", out var uid) ? $$"""{"data":{"id":7,"name":"{{uid}}","kills":70} }"""
            : form["id"] == "8" ? """{"data":{"id":8,"name":"Bob","kills":80}}""" : "{}";
        OpenMenu();
        var page = TeskMenu.OpenTab<ProfileMenu>(ProfileMenu.OtherPage)!;
        page.OpenOtherProfile("Ann");
        page.OpenOtherProfile(8);
        Assert.Equal([""], Seen("Bob").Distinct());
        Assert.Equal("80", page.killsLabel.Text);

        page.OpenOtherProfile(9);
        Assert.Equal([""], Seen(Localize.T("ui_profile_unknown")).Distinct());
        Assert.False(page.killsLabel.Object.Active);

        List<string> Seen(string last)
        {
            List<string> names = [];
            ContentServer.Until(() =>
            {
                if (page.nickLabel.Text == last) return true;
                names.Add(page.nickLabel.Text + (page.killsLabel.Object.Active ? page.killsLabel.Text : ""));
                return false;
            });
            return names;
        }
    }

    // ---- the name on the home page ----

    [Theory]
    [InlineData("Al", 0, "ui_name_short", "Otto")]
    [InlineData("[ff0000]", 0, null, "Otto")]
    [InlineData("Otto", 0, null, "Otto")]
    [InlineData("Ann", 1, null, "Ann")]
    [InlineData("Taken", 1, "nick_taken", "Otto")]
    public void A_name_is_saved_once_when_the_player_goes_on(string typed, int asked, string? told, string name)
    {
        game.Reply = form => !Asks(form, ServerRequestCode.UpdateName) ? null : form["newname"] == "Taken" ? "0" : $"1;{form["newname"]}";
        OpenMenu();
        var field = Scenes.First<Nickname>()!.Object.Get<TextInput>()!;
        field.HasFocus = true;
        field.Value = typed;
        ContentServer.Frames(2);
        Assert.Equal(0, TimesAsked(ServerRequestCode.UpdateName));
        field.HasFocus = false;
        ContentServer.Frames(2);
        ContentServer.Until(() => TimesAsked(ServerRequestCode.UpdateName) == asked && !game.Server.waitingForAnswer);
        ContentServer.Frames(5);
        Assert.Equal((asked, name, name), (TimesAsked(ServerRequestCode.UpdateName), field.Value, game.Profile.playerName));
        Assert.Equal(told is null ? null : "dialog_message", ModalPanel.currentDialog?.Object.Name);
    }

    // ---- news ----

    [Fact]
    public void News_light_a_mark_until_they_were_seen()
    {
        var day = 1;
        game.Reply = form => Asks(form, ServerRequestCode.News) ? $$"""[{"dt":"2030-01-0{{day}} 12:00:00","title":"Day {{day}}","type":"1"},{"title":"Old","type":"?"}]""" : null;
        Visit(isNew: true);
        var dialog = TeskUI.FindAndOpenDialog<NewsDialog>("dialog_news")!;
        ContentServer.Frames(1);
        Assert.Equal(["Day 1", "Old"], dialog.list.Rows.Children.Select(entry => entry.Part<NewsItem>().textLabel.Text));
        Visit(isNew: false);
        day = 2;
        Visit(isNew: true);

        void Visit(bool isNew)
        {
            var before = TimesAsked(ServerRequestCode.News);
            OpenMenu();
            ContentServer.Until(() => TimesAsked(ServerRequestCode.News) > before && !game.Server.waitingForAnswer);
            ContentServer.Frames(2);
            Assert.Equal(isNew, HotMarker.IsMarked("dialog_news"));
        }
    }

    [Fact]
    public void News_show_pictures_of_the_web_and_nothing_else()
    {
        using var web = new ContentServer();
        var picture = Path.GetTempFileName();
        web.Files["/good.png"] = new Texture(2, 2, new Color32[4]).ToPng();
        web.Files["/bad.png"] = [1, 2, 3];
        File.WriteAllBytes(picture, web.Files["/good.png"]);
        string[] addresses = [$"{web.Address}good.png", $"{web.Address}bad.png", $"file://{picture}", "nonsense"];
        game.Reply = form => Asks(form, ServerRequestCode.News)
            ? $"""[{string.Join(',', addresses.Select(address => $$"""{"dt":"2030-01-01","title":"New","img":"{{address}}"}"""))}]""" : null;
        OpenMenu();
        var dialog = TeskUI.FindAndOpenDialog<NewsDialog>("dialog_news")!;              // before there are any
        ContentServer.Until(() => dialog.list.Rows.Children.Count == addresses.Length && web.Asked.Count == 2);
        var entries = dialog.list.Rows.Children.Select(entry => entry.Part<NewsItem>()).ToArray();
        ContentServer.Until(() => entries[0].tx.Texture is not null);
        ContentServer.Frames(5);
        Assert.All(entries[1..], entry => Assert.Null(entry.tx.Texture));
        Assert.False(HotMarker.IsMarked("dialog_news"));
        File.Delete(picture);
    }

    // ---- what is proposed ----

    [Theory]
    [InlineData(true, 3, 7, 10, 1)]
    [InlineData(true, 3, 7, 11, 0)]
    [InlineData(true, 3, 8, 11, 1)]
    [InlineData(true, 2, 7, 10, 0)]                // beginners have no choice to make
    [InlineData(false, 3, 7, 10, 0)]
    public void Two_modes_are_proposed_in_turns_and_each_half_of_the_players_sees_the_other_one(bool useMatchMake, int level, int player, int period, int proposed)
    {
        (game.Profile.useMatchMake, game.Profile.playerLevelIndex, game.Profile.playerId) = (useMatchMake, level, player);
        (game.Server.serverTime, game.Server.serverLocalTime) = (period * 960 + 5, Time.Real);
        OnlineModePlay[] modes = [Mode(GameType.shooter), Mode(GameType.teams)];
        var menu = new OnlineMenu { onlineLabel = new Label(), regionLabel = new Label(), Gamemodes = modes };
        Assert.Same(modes[proposed], menu.getCurrentMode());

        static OnlineModePlay Mode(GameType mode) => new() { mode = mode, maps = new Label() };
    }

    /// <summary>Answered with yes or no, never again; else every 16 hours, and only where there is a page for it.</summary>
    [Theory]
    [InlineData("https://example.com", "Town", -2, 57601, true)]
    [InlineData("https://example.com", "Town", -2, 57000, false)]
    [InlineData("https://example.com", "Town", 0, 57601, false)]
    [InlineData("https://example.com", "tutorial", -2, 57601, false)]
    [InlineData("https://example.com", null, -2, 57601, false)]
    [InlineData("", "Town", -2, 57601, false)]
    public void The_player_is_asked_for_a_rating_after_a_battle(string page, string? map, int answer, int secondsAgo, bool isAsked)
    {
        Settings.Current = Settings.Current with { Pages = new WebPages { Store = page } };
        Prefs.Set("rateapp", answer);
        Prefs.Set("rateappt", ServerScript.UnixTime() - secondsAgo);
        var application = new ObjectsHolderScript();
        Scenes.Add(new SceneObject("application") { KeepAcrossLoads = true, Parts = { application } });
        if (map is not null) application.tempMap = new ObjectsHolderScript.TempMap { Id = 1, mapName = map };
        OpenMenu();
        Assert.Equal(isAsked ? "dialog_rateapp" : null, ModalPanel.currentDialog?.Object.Name);
    }

    /// <summary>The lessons are a mission, too, but lead to the first battle.</summary>
    [Theory]
    [InlineData(GameType.mission, "Town", EndGameType.win, MissionsMenu.PageName)]
    [InlineData(GameType.mission, "Town", EndGameType.lose, null)]
    [InlineData(GameType.mission, "tutorial", EndGameType.win, null)]
    [InlineData(GameType.shooter, "Town", EndGameType.win, null)]
    public void Who_has_won_a_mission_stands_before_the_next_one(GameType type, string map, EndGameType end, string? page)
    {
        var application = new ObjectsHolderScript();
        Scenes.Add(new SceneObject("application") { KeepAcrossLoads = true, Parts = { application } });
        application.tempMap = new ObjectsHolderScript.TempMap { Id = 1, GameType = type, mapName = map, endGameStats = new EndGameStats { endGameType = end } };
        OpenMenu();
        Assert.Equal(page, TeskMenu.instance!.head.currentTab?.Name);
    }

    // ---- what was bought or won ----

    [Theory]
    [InlineData("BuyWeapon", InventarType.weapons)]
    [InlineData("BuyClothes", InventarType.dress)]
    [InlineData("BuyItemRefused", null)]
    public void A_purchase_is_shown_when_it_is_paid(string sample, InventarType? shown)
    {
        game.LogIn("LoginNew");
        OpenMenu();
        game.Reply = form => Exchange.Of(sample).Fields.All(field => form.GetValueOrDefault(field.Key) == field.Value) ? Exchange.Of(sample).Reply : null;
        var (profile, catalogue, before) = (game.Profile, game.Catalogue.Object, game.Asked.Count);
        if (shown == InventarType.weapons) profile.BuyWeapon(1, 2, catalogue, nameof(InventoryScript.BuyWeaponDone));
        else if (shown == InventarType.dress) profile.BuyClothes(0, catalogue, nameof(InventoryScript.BuyClothesDone));
        else profile.BuyItem(0, 999, catalogue, nameof(InventoryScript.BuyItemDone));
        game.UntilAsked(before + 1);
        ContentServer.Frames(2);
        Assert.Equal(shown, ModalPanel.currentDialog?.Object.Get<CaseGiftDialog>()?.fi.Type);
    }

    /// <summary>A slow server answers the first one when the second is made already.</summary>
    [Fact]
    public void Of_two_purchases_each_is_shown_until_the_player_closes_it()
    {
        game.LogIn("LoginNew");
        OpenMenu();
        game.Reply = form => Asks(form, ServerRequestCode.BuyWeapon) ? Exchange.Of("BuyWeapon").Reply : Asks(form, ServerRequestCode.BuyClothes) ? Exchange.Of("BuyClothes").Reply : null;
        var catalogue = game.Catalogue.Object;
        game.Profile.BuyWeapon(1, 2, catalogue, nameof(InventoryScript.BuyWeaponDone));
        ContentServer.Until(() => game.Profile.playerMoney == 720);
        game.Profile.BuyClothes(0, catalogue, nameof(InventoryScript.BuyClothesDone));
        ContentServer.Until(() => game.Profile.playerMoney == 670);
        foreach (var bought in (InventarType[])[InventarType.weapons, InventarType.dress])
        {
            ContentServer.Frames(2);
            var shown = ModalPanel.currentDialog?.Object.Get<CaseGiftDialog>();
            Assert.Equal(bought, shown?.fi.Type);
            shown!.Object.ActiveSelf = false;
        }
    }

    [Theory]
    [InlineData(1, 255, "250 3")]
    [InlineData(0, 30, "25")]
    [InlineData(0, 5, null)]               // the server has paid nothing
    public void What_a_mission_has_paid_is_shown_every_time(int first, int money, string? shown)
    {
        var application = new ObjectsHolderScript { tempMap = new() { missionId = 2 } };
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        Scenes.LoadBeside("HUDMob");
        ContentServer.Frames(2);
        game.Profile.SetMoney(5);
        MissionBox.missions = [new() { id = 2, score = 1 - first, firstMoney = 250, money = first == 1 ? 250 : 25, bonus = TaskHelper.parseBonus("i0;3") }];
        game.Reply = form => Asks(form, ServerRequestCode.MissionEnd) ? $$"""{"avail":[0,{{money}}],"mission":2,"score":100,"firsttime":{{first}}}""" : null;
        EndMissionDialog.Leave(new EndGameStats { endGameType = EndGameType.win, deltaMoney = 147 * first, newLevel = first });
        game.UntilAsked(1);
        ContentServer.Frames(2);
        var dialog = ModalPanel.currentDialog?.Object.Get<EndMissionDialog>();
        Assert.Equal(shown, dialog is null ? null : string.Join(' ', dialog.rewards.Object.AllBelow<ItemDescIcon>().Select(icon => icon.countLabel!.Text)));
        if (dialog is not null) Assert.Equal(first == 1 ? $"147 more coins for the fight\n{ExperienceCount.RiseTo(1)}" : "", dialog.gains.Text);
        MissionBox.missions = [];
    }
}
