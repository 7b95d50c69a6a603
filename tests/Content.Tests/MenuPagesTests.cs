using System.Numerics;
using System.Text.RegularExpressions;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class MenuPagesTests : IDisposable
{
    readonly ObjectsHolderScript application = new() { builtInMaps = BuiltInMaps.All() };
    readonly GameParamsScript profile;

    public MenuPagesTests()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
        var catalogue = CatalogueContent.Build();
        profile = ProfileContent.Build(catalogue);
        Scenes.Add(new SceneObject("managers") { Parts = { application, profile, catalogue } });
        Frames(1);
        (profile.playerName, profile.bonusDay, profile.bonusCollected) = ("Otto", 1, 1);
        Scenes.Load("MainMenu");
        Frames(2);
    }

    public void Dispose() => Runtime.Stop();

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }

    static HeadPanel Head => TeskMenu.instance!.head;

    /// <summary>Pages by their first letters; "&lt;" goes back by one, "^" home.</summary>
    [Theory]
    [InlineData("o<", "home")]
    [InlineData("odl<", "daily_menu")]
    [InlineData("odl<<", "options_menu")]
    [InlineData("odl<<<", "home")]
    [InlineData("odo<", "daily_menu")]
    [InlineData("odl^", "home")]
    [InlineData("odl^p<", "home")]
    public void The_way_back_leads_over_the_pages_that_were_open(string way, string end)
    {
        foreach (var step in way)
        {
            if (step == '<') Head.CloseAll();
            else if (step == '^') Head.OnHomeClick();
            else TeskMenu.OpenTab(Array.Find(Head.tab, page => page.Name[0] == step && page.Name != "play_menu")!.Name);
            Frames(1);
            Assert.Equal(1, Head.tab.Append(Head.home!).Count(page => page.Active));
        }
        Assert.Equal(end, (Head.currentTab ?? Head.home!).Name);
        Assert.Equal(end != "home", Head.close!.ActiveSelf);
    }

    [Fact]
    public void A_second_click_on_its_button_closes_the_small_menu()
    {
        var button = Head.BurgerButton!.Transform.Position;
        var popup = TeskMenu.instance!.Object.Find(BurgerPopup.ObjectName)!;
        foreach (var isOpen in (bool[])[true, false, true])
        {
            Input.Feed.Click(UiSpace.ToPixel(new(button.X, button.Y)));
            Frames(4);
            Assert.Equal(isOpen, popup.Active);
        }
    }

    [Fact]
    public void Options_are_stored_when_their_page_closes_and_shown_when_it_opens()
    {
        (profile.mouseSensMin, profile.mouseSensMax) = (1, 5);
        var menu = TeskMenu.OpenTab<OptionsMenu>("options_menu")!;
        (menu.sounds.Value, menu.mouse.Value, menu.quality.index, menu.hideChat.Value, menu.autoPickUp.Value) = (0.5f, 0.25f, 1, true, false);
        menu.language.onRight();
        Assert.Equal((0.5f, LocaleEnum.ru_RU, "Среднее"), (Sound.Volume, profile.locale, menu.quality.value));      // at once
        Head.CloseAll();
        Assert.Equal((2f, 1, true, false, LocaleEnum.ru_RU), (profile.mouseSens, Screen.Quality, application.hideChat, application.autoPickUp, profile.locale));
        Assert.Equal((2f, 0.5f, 1, 0), (Prefs.Float("mouseSens"), Prefs.Float("soundVol"), Prefs.Int("hideChat"), Prefs.Int("autPickUp")));
        Assert.Equal((int)LocaleEnum.ru_RU, Prefs.Int("localeIndex"));

        menu.mouse.Value = 0;
        TeskMenu.OpenTab("options_menu");
        Assert.Equal((0.25f, true, "Русский"), (menu.mouse.Value, menu.hideChat.Value, menu.language.value));
        LocalizeUtils.load(Texts.Read(LocaleTypes.EN));
    }

    [Fact]
    public void A_page_that_was_seen_before_speaks_the_language_that_was_chosen_since()
    {
        var page = TeskMenu.OpenTab<OnlineMenu>(OnlineMenu.PageName)!;
        Frames(1);
        TeskMenu.OpenTab<OptionsMenu>("options_menu")!.language.onRight();
        TeskMenu.OpenTab(OnlineMenu.PageName);
        Frames(1);
        Assert.All(page.Gamemodes, static tile => Assert.StartsWith("Карты: ", tile.maps.Text));
        LocalizeUtils.load(Texts.Read(LocaleTypes.EN));
    }

    [Fact]
    public void The_window_takes_the_size_that_is_chosen_and_keeps_the_one_to_which_it_was_dragged()
    {
        Screen.Resize(1500, 900);
        var menu = TeskMenu.OpenTab<OptionsMenu>("options_menu")!;
        Assert.Equal("1500 x 900", menu.resolution.value);
        Screen.Resize(1400, 800);
        Head.CloseAll();
        Assert.Equal((1400, 800, false), (Screen.Width, Screen.Height, Prefs.Has("screen")));

        TeskMenu.OpenTab("options_menu");
        var arrow = menu.resolution.left.Transform.Position;
        for (var click = 0; menu.resolution.value != "1280 x 720"; click++)
        {
            Assert.True(click < 20, "no click reaches the size");
            Input.Feed.Click(UiSpace.ToPixel(new(arrow.X, arrow.Y)));
            Frames(3);
        }
        Input.Feed.Point(UiSpace.ToPixel(new(menu.resolution.Transform.Position.X, arrow.Y)));
        Frames(2);
        Assert.Equal((1400, 800), (Screen.Width, Screen.Height));            // the arrows stay where they are
        Input.Feed.Point(default);
        Frames(2);
        Assert.Equal((1280, 720), (Screen.Width, Screen.Height));
        Assert.Equal((1280, 720), Screen.Sizes[Prefs.Int("screen")]);

        menu.resolution.index++;
        Head.CloseAll();
        Assert.Equal(menu.resolution.value, $"{Screen.Width} x {Screen.Height}");
    }

    [Fact]
    public void A_click_on_an_empty_list_of_friends_is_answered()
    {
        var page = TeskMenu.OpenTab<FriendsMenu>(FriendsMenu.PageName)!;
        Frames(2);
        Assert.Empty(profile.MessagesStrs);
        foreach (var (tab, answer) in ((int, string)[])[(0, "ui_friend_none"), (1, "ui_friend_nobody_asks")])
        {
            var place = page.toggles[tab].Transform.Position;
            Input.Feed.Click(UiSpace.ToPixel(new(place.X, place.Y)));
            Frames(3);
            Assert.True(page.tabs[2].Active);
            Assert.Contains(profile.MessagesStrs, notice => notice.message == Localize.T(answer));
        }
    }

    [Fact]
    public void Who_cannot_pay_for_his_clan_keeps_what_he_has_written()
    {
        profile.clanCreatePrice = 5000;
        profile.SetMoney(4999);
        TeskMenu.OpenTab<FindClanMenu>(FindClanMenu.PageName)!.onCreateClanClick();
        Frames(2);
        var form = ModalPanel.currentDialog!.Object.Part<MyClanDialog>();
        (form.title.Value, form.shortName.Value) = ("Wolves", "WLF");
        Assert.Equal(form.dear, form.create.Style);
        form.create.Click();
        Frames(2);
        Assert.Equal(Localize.no_money, ModalPanel.currentDialog?.Object.Get<MessageBox>()?.label.Text);
        Assert.Equal((true, "Wolves"), (form.Object.ActiveSelf, form.title.Value));
    }

    /// <summary>Return never spends keys, and never asks for some that he hasn't.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void Who_has_too_few_keys_for_his_own_weapons_plays_without_them_by_Return(int keys, bool isStillAsked)
    {
        profile.inventarItems[profile.getKeyItemId()] = keys;
        OnlineMenu.Play(GameType.battleRoyale);
        Assert.Equal(BuyStartSetDialog.ObjectName, ModalPanel.currentDialog?.Object.Name);
        Frames(20);
        Input.Feed.Tap(Key.Return);
        Frames(2);
        Assert.Equal((isStillAsked, keys), (TeskUI.FindDialog<BuyStartSetDialog>(BuyStartSetDialog.ObjectName).Object.Active, profile.keyCount));
    }

    /// <summary>The second click of two would pay once more.</summary>
    [Fact]
    public void Who_pays_to_take_his_own_weapons_along_finds_nothing_more_to_click()
    {
        profile.inventarItems[profile.getKeyItemId()] = 100;
        OnlineMenu.Play(GameType.battleRoyale);
        Frames(20);
        var dialog = TeskUI.FindDialog<BuyStartSetDialog>(BuyStartSetDialog.ObjectName);
        dialog.keyButton.Object.Get<Button>()!.Click();
        Assert.False(dialog.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(1, "ys_delete")]                         // without him there would be no clan
    [InlineData(2, "ui_clan_leave_sure")]
    public void Who_removes_himself_from_his_clan_is_asked_whether_he_means_it(int members, string question)
    {
        profile.playerId = 8;
        profile.clan = new ClanInfo { id = 1, members = [.. Enumerable.Range(8, members).Select(static id => new ClanMember { id = id, name = "Otto" })] };
        var page = TeskMenu.OpenTab<MyClanMenu>(MyClanMenu.PageName)!;
        page.tabs[0].Get<MemberTab>()!.Show(profile.clan, profile.clan.members, onlyPopup: true);
        page.clanMemberPopup.Show(page, page.tabs[0].GetBelow<MemberItem>()!, canDelete: true);
        Frames(1);
        page.clanMemberPopup.deleteButton.Click();
        Assert.Equal(Localize.T(question), ModalPanel.currentDialog?.Object.Get<MessageBox>()?.label.Text);
    }

    /// <summary>Cards are 1 wide; a rank is reached in its card's middle.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 0.25)]
    [InlineData(99, 0.49)]
    [InlineData(100, 0.5)]
    [InlineData(199, 1.49)]
    [InlineData(200, 1.5)]
    [InlineData(9999, 1.5)]
    public void The_line_of_the_career_reaches_a_rank_with_its_first_point(int rating, double way) =>
        Assert.Equal(way, RatingTab.Way(rating, [99, 199]), 0.011);

    [Fact]
    public void Only_the_first_reward_that_was_earned_can_be_taken()
    {
        (profile.playerRating, profile.ratingBonus) = (300, 0);
        TeskMenu.OpenTab("career_menu");
        var cards = Scenes.All<RatingCard>();
        Assert.Equal([0], Offered());
        profile.ratingBonus = cards[0].rating;
        Zolt.SendMonoMessage(Messages.NewContent);
        Assert.Equal([1], Offered());
        Assert.Equal((true, false), (cards[0].complete.ActiveSelf, cards[1].complete.ActiveSelf));
        profile.ratingBonus = cards[2].rating;
        Zolt.SendMonoMessage(Messages.NewContent);
        Assert.Empty(Offered());

        IEnumerable<int> Offered() => cards.Index().Where(card => card.Item.takePrizeButton.Object.ActiveSelf).Select(card => card.Index);
    }

    /// <summary>A player who has left his first lessons finds the way back to them, too.</summary>
    [Fact]
    public void The_next_mission_is_marked_until_the_player_has_seen_it()
    {
        MissionBox.missions = [new() { id = 1 }, new() { id = 2 }];
        Assert.True(IsMarked());
        TeskMenu.OpenTab(MissionsMenu.PageName);
        Assert.False(IsMarked());
        MissionBox.updateMission(1, 100);
        Assert.True(IsMarked());
        MissionBox.updateMission(2, 100);
        Assert.False(IsMarked());

        static bool IsMarked()
        {
            TeskMenu.OpenTab("options_menu");
            Head.OnHomeClick();
            return HotMarker.IsMarked(MissionsMenu.PageName);
        }
    }

    [Fact]
    public void Whoever_asks_to_join_his_clan_lights_every_way_there()
    {
        profile.clan = new ClanInfo { id = 1, owner = profile.playerId, requests = [new ClanMember { id = 8, name = "Lena" }] };
        var ways = (SceneObject[])[Head.clanTab!.Object, Head.home!.Find("to_findclan_menu")!, TeskMenu.instance!.Object.Find(BurgerPopup.ObjectName)!.Find("to_findclan_menu")!];
        Head.BurgerButton!.Get<Button>()!.Click();
        foreach (var isAsked in (bool[])[true, false])
        {
            if (!isAsked) profile.clan.requests = [];
            Clans.ShowRequests();
            Assert.All(ways, way => Assert.Equal(isAsked, way.Child(NewMark.Name)!.Active));
        }
    }

    [Fact]
    public void Friends_and_members_of_the_clan_are_invited_together()
    {
        application.friends.Add(new FriendRecord { id = 7, name = "Rook", friendType = FriendRecord.Friend });
        profile.clan = new ClanInfo { id = 1, members = [new ClanMember { id = 8, name = "Lena" }] };
        string[] invited = [];
        InviteOnlineDialog.Open(ids => invited = ids);
        Frames(2);
        var dialog = ModalPanel.currentDialog!.Object.Part<InviteOnlineDialog>();
        foreach (var page in dialog.tabs)
        {
            page.Value = true;
            Frames(2);
            Layout.ActiveChildren(dialog.container.Rows).Single().Get<Button>()!.Click();
        }
        Frames(1);
        dialog.inviteButton.Get<Button>()!.Click();
        Frames(1);
        Assert.Equal(["7", "8"], invited.SkipLast(1));
    }

    [Fact]
    public void A_page_that_was_open_before_speaks_the_new_language()
    {
        foreach (var page in (string[])["daily_menu", "career_menu"]) TeskMenu.OpenTab(page);
        LocalizeUtils.load(Texts.Read(LocaleTypes.RU));
        Zolt.SendMonoMessage(Messages.LanguageChanged);
        foreach (var page in (string[])["daily_menu", "career_menu"])
        {
            TeskMenu.OpenTab(page);
            Frames(1);
            var texts = Scenes.All<Label>().Where(label => label.Running).Select(label => label.Text);
            Assert.Equal("", string.Join(", ", texts.Where(text => Regex.IsMatch(text, "[a-z]{2}"))));
        }
        LocalizeUtils.load(Texts.Read(LocaleTypes.EN));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(25)]
    public void A_drag_turns_the_figure_by_its_length_however_many_frames_it_takes(int frames)
    {
        var table = Scenes.First<Turntable>()!;
        var before = table.yaw;
        for (var i = 0; i < frames; i++)
        {
            table.Object.Send("OnDrag", new Vector2(100f / frames, 0));
            Runtime.Frame(0.5f / frames);
        }
        Assert.Equal(before - 60 / UiSpace.PixelsPerUnit, table.yaw, 0.01f);
    }

    /// <summary>The light shines up; the eye is above it, beside it or below.</summary>
    [Theory]
    [InlineData(true, 0.5, 2)]
    [InlineData(true, 2, 1)]
    [InlineData(true, -2, 0)]
    [InlineData(false, 2, 0.5)]
    [InlineData(false, 20, 0)]
    public void A_light_glares_at_who_looks_into_it(bool directional, float height, float brightness)
    {
        var (seen, glare) = new LensDir { lf = new LensFlare(), Directional = directional }.Measure(new(0, -height, 0), Vector3.UnitY, -Vector3.UnitY);
        Assert.Equal(brightness > 0, seen);
        if (seen) Assert.Equal(brightness, glare, 0.01f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 0, 1)]
    [InlineData(5, 10, 0.25)]
    [InlineData(10, 10, 0.625)]
    [InlineData(80, 10, 1)]
    public void Defeats_are_set_against_falls(int kills, int deaths, double part) => Assert.Equal(part, ProfileMenu.PartOfRatio(kills, deaths), 0.001);

    /// <summary>Also for left-handed players, for whom all of it is mirrored.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Panels_stand_in_battles_where_the_player_has_dragged_them(bool lefthanded)
    {
        const int health = 2;
        application.lefthanded = lefthanded;
        var menu = TeskMenu.OpenTab<ControlsMenu>("controls_menu")!;
        Frames(2);
        var box = menu.dragControls[health].Object.Children[0];
        var (from, home) = (UiSpace.ToPixel(new(box.Transform.Position.X, box.Transform.Position.Y)), menu.dragControls[health].Transform.LocalPosition);
        Input.Feed.Point(from);
        Input.Feed.Down(Key.Pointer0);
        Frames(1);
        Input.Feed.Point(from + new Vector2(0, 100));
        Frames(1);
        Input.Feed.Point(from + new Vector2(0, 150));
        Frames(1);
        Input.Feed.Up(Key.Pointer0);
        Frames(1);
        var place = menu.dragControls[health].Transform.LocalPosition;
        Assert.InRange(place.Y - home.Y, 100, 300);
        Head.CloseAll();
        Frames(1);

        Scenes.LoadBeside("HUDMob");
        Frames(2);
        var hud = TeskUI.instance!.hud!;
        hud.SetLeftHandedMode(lefthanded);
        Assert.Equal(place.X, hud.sided[health].Transform.LocalPosition.X, 1f);
        Assert.Equal(place.Y, hud.sided[health].Transform.LocalPosition.Y, 1f);

        menu = TeskMenu.OpenTab<ControlsMenu>("controls_menu")!;
        menu.SetDefaultPos();
        Assert.InRange(Vector3.Distance(home, menu.dragControls[health].Transform.LocalPosition), 0, 1);
        Head.CloseAll();
        hud.SetLeftHandedMode(lefthanded);
        Assert.Equal(home.Y, hud.sided[health].Transform.LocalPosition.Y, 1f);
    }

    [Fact]
    public void Items_stand_beside_the_weapon_at_either_side_of_the_window()
    {
        Scenes.LoadBeside("HUDMob");
        Frames(2);
        var hud = TeskUI.instance!.hud!;
        hud.picture.ActiveSelf = hud.hudOff.ActiveSelf = true;
        Frames(1);
        var slots = hud.hudOff.GetBelow<FastItemPanel>()!.slots;
        foreach (var isLeft in (bool[])[false, true, false])
        {
            hud.SetLeftHandedMode(isLeft);
            var thrown = MathF.Abs(hud.item.Transform.Position.X - hud.ammo.Transform.Position.X);
            Assert.All(slots, slot => Assert.True(MathF.Abs(slot.Transform.Position.X - hud.ammo.Transform.Position.X) > thrown));
        }
    }

    /// <summary>The first leads to the next task, also when others have been paid since.</summary>
    [Fact]
    public void The_words_above_the_tasks_lead_to_their_cards()
    {
        TaskBox.tasks = Table.Read("tasks", static row => new TaskDesc { id = row.Int("id"), grp_id = row.Int("group"), config = TaskBox.parseTaskParams(row["params"]) });
        var page = TeskMenu.OpenTab<TasksMenu>(TasksMenu.PageName)!;
        Frames(2);
        for (var task = 11; task < 17; task++) TaskBox.updateTask(task, 1);
        TaskBox.Renew();
        int[] shown = [Shown(page.filter[1]), Shown(page.filter[0])];
        TaskBox.tasks = [];
        Assert.Equal([13, 17], shown);

        int Shown(Toggle word)
        {
            var place = word.Transform.Position;
            Input.Feed.Click(UiSpace.ToPixel(new(place.X, place.Y)));
            Frames(100);
            return page.Object.AllBelow<TaskCard>().First(card => page.strip.IsInMiddle(card.Object)).id;
        }
    }

    /// <summary>The camera steps back for a silencer and comes nearer once it is off.</summary>
    [Fact]
    public void A_weapon_is_seen_whole_with_what_is_tried_on()
    {
        const int falcon = 12, silencer = 4;
        TeskMenu.OpenTab<WSkinsMenu>(WSkinsMenu.PageName)!.ShowWeapon(falcon);
        Frames(2);
        var room = Head.currentTab!.GetBelow<WeaponsRoom>()!;
        var plain = Distance();
        room.ChangeUpgrade((int)WeaponUpgradeGroup.dulo, silencer);
        Assert.InRange(Distance(), plain * 1.05f, plain * 2);
        room.ChangeUpgrade((int)WeaponUpgradeGroup.dulo, -1);
        Assert.Equal(plain, Distance(), 0.001f);

        room.stage.table.yaw += 90;                      // dragged round, it turns there without a jump
        var turned = room.stage.table.target.Transform.LocalAngles.Y;
        room.ChangeUpgrade((int)WeaponUpgradeGroup.dulo, silencer);
        Assert.Equal(turned, room.stage.table.target.Transform.LocalAngles.Y, 0.01f);
        Frames(100);
        Assert.Equal(room.stage.table.yaw, room.stage.table.target.Transform.LocalAngles.Y, 0.01f);

        float Distance() => Vector3.Distance(room.stage.camera.Transform.Position, room.stage.table.target.Transform.Position);
    }
}
