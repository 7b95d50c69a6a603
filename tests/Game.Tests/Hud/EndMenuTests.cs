using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class EndMenuTests : IDisposable
{
    readonly HudFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    static EndBattleMenu Menu => TeskUI.instance!.Object.Find("EndBattleMenu")!.Get<EndBattleMenu>()!;

    static void Pass(float seconds)
    {
        for (; seconds > 0.001f; seconds -= 0.05f) Runtime.Frame(0.05f);
    }

    static void Return()
    {
        Input.Feed.Down(Key.Return);
        Input.Feed.Up(Key.Return);
        Pass(0.2f);
    }

    EndGameStats Result(EndGameType type = EndGameType.win, GameType game = GameType.teams) => new()
    {
        gameType = game, endGameType = type, win = type == EndGameType.win ? 1 : 0, playerExp = 100, deltaExp = 50,
    };

    /// <summary>The page that is shown and the button that Return presses.</summary>
    static (int Page, string? Button) Shown =>
        (Array.FindIndex(Menu.pages, page => page.Active),
            new[] { Menu.okButton, Menu.cardsButton, Menu.exitButton }.SingleOrDefault(button => button.Object.Active)?.Object.Name);

    /// <summary>His kills are told last.</summary>
    [Fact]
    public void All_rewarded_deeds_can_be_read()
    {
        for (var deed = 1; deed <= 9; deed++)
        {
            fixture.Battle.sumBonusesStr.Add($"{deed}");
            fixture.Battle.sumBonusesTex.Add(null);
        }
        EndBattleMenu.ShowScore(Result(), 0, "");
        Pass(2);
        Return();
        Return();
        var deeds = Menu.Object.AllBelow<DeedList>().Single().pages;
        Assert.Equal((2, "9"), (deeds.numPages, deeds.Object.AllBelow<BonusItem>().Last().label.Text));
    }

    [Fact]
    public void Neither_the_question_whether_to_leave_nor_the_menu_that_asks_it_stands_before_or_behind_the_result()
    {
        fixture.Battle.gameProcess = BattleControllerScript.GameProcess.game;
        var menu = TeskUI.instance!.menu!.Object;
        menu.ActiveSelf = true;
        TeskUI.FindAndOpenDialog(GameMenu.ExitQuestion);
        Pass(0.2f);
        Assert.True(ModalPanel.currentDialog is not null && menu.Active);
        fixture.Battle.gameProcess = BattleControllerScript.GameProcess.end;
        EndBattleMenu.ShowScore(Result(), 0, "");
        Pass(0.2f);
        Assert.False(menu.Active);
        Pass(2);
        Assert.Null(ModalPanel.currentDialog);
    }

    [Fact]
    public void Who_was_rewarded_for_nothing_sees_no_heading_of_rewards()
    {
        EndBattleMenu.ShowScore(Result(), 0, "");
        Pass(2);
        Return();
        Return();
        Assert.False(Menu.Object.AllBelow<DeedList>().Single().heading.Object.Active);
    }

    [Theory]
    [InlineData("0^^1^1^1^0^1^i0;1", 1)]
    [InlineData("0^^1^1^1^0^1^i0;1;i11;2", 2)]
    [InlineData("0^^1^1^1^0^1^", 0)]
    public void Return_leads_through_all_pages_and_turns_the_prizes_over(string answer, int prizes)
    {
        fixture.Battle.SendLevelDoneDone(answer);
        EndBattleMenu.ShowScore(Result(), 0, "");
        Pass(1.2f);
        Assert.False(Menu.Object.Active);                        // first one word
        Pass(0.6f);
        for (var page = 0; page < 3; page++)
        {
            Assert.Equal((page, "next"), Shown);
            Return();
        }
        if (prizes > 0)
        {
            Assert.Equal((3, "cards"), Shown);
            Return();
            Assert.Equal((3, null), Shown);
            Pass(prizes * 0.5f + 0.1f);
            Assert.Equal(prizes, Menu.spins.cards.Count(card => card.face.Active));
        }
        Assert.Equal((3, "exit"), Shown);
    }

    /// <summary>Pages open in the middle of a frame, which is drawn at once.</summary>
    [Fact]
    public void No_page_is_seen_empty()
    {
        Zolt.GPS!.playerName = "Anna";
        EndBattleMenu.ShowFinalScore(Result());
        Assert.Equal((0, "next"), Shown);
        AssertFilled();
        Pass(0.1f);
        Menu.onNext();
        Menu.onNext();
        Runtime.Frame(0.02f);
        Assert.Equal(2, Shown.Page);
        AssertFilled();

        static void AssertFilled() => Assert.All(Menu.pages[Shown.Page].AllBelow<Label>(), static label => Assert.True(label.Text.Length > 0, label.Object.Name));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(92, true)]
    public void Money_that_was_won_can_be_doubled_for_a_card_that_anybody_can_close(int won, bool offered)
    {
        fixture.Battle.SendLevelDoneDone("0^^1^1^1^0^1^");
        EndBattleMenu.ShowFinalScore(Result() with { deltaMoney = won });
        Pass(0.1f);
        for (var page = 0; page < 3; page++) Return();
        Assert.Equal(offered, Menu.rewardButton.Object.Active);
        if (!offered) return;
        var reward = Menu.rewardButton;
        reward.Click();
        Assert.Equal("dialog_advice", ModalPanel.currentDialog?.Object.Name);
        ModalPanel.currentDialog!.OnEscape();
        Pass(0.1f);
        Assert.Null(ModalPanel.currentDialog);
        Assert.False(reward.IsAlive && reward.Object.Active);            // it leads on to the menu
    }

    [Fact]
    public void Haste_costs_nobody_what_he_gets_for_reading()
    {
        XADS.ShowResult? result = null;
        XADS.Show(XADS.Rewarded, ended => result = ended, "");
        Pass(0.2f);
        Return();
        Assert.Null(result);
        Pass(10);
        Return();
        Assert.Equal(XADS.ShowResult.Finished, result);
    }

    /// <summary>After a lost mission nothing but the card hears it.</summary>
    [Fact]
    public void Escape_closes_a_card()
    {
        XADS.ShowResult? result = null;
        XADS.Show(XADS.Rewarded, ended => result = ended, "");
        Pass(0.2f);
        Input.Feed.Tap(Key.Escape);
        Pass(0.1f);
        Assert.Equal(XADS.ShowResult.Skipped, result);
    }

    [Fact]
    public void A_server_that_never_answers_locks_nobody_in()
    {
        EndBattleMenu.ShowFinalScore(Result(EndGameType.lose));
        Pass(0.1f);
        for (var page = 0; page < 3; page++) Return();
        Assert.Equal((3, null), Shown);
        Pass(10);
        Assert.Equal((3, "exit"), Shown);
    }

    [Theory]
    [InlineData(EndGameType.win, GameType.teams, "win")]
    [InlineData(EndGameType.lose, GameType.shooter, "lose")]
    [InlineData(EndGameType.win, GameType.battleRoyale, null)]
    public void One_word_tells_how_it_ended(EndGameType type, GameType game, string? word)
    {
        EndBattleMenu.ShowScore(Result(type, game), 0, "");
        var screen = TeskUI.instance!.Object.Find("EndScreen")!.Get<EndScreen>()!;
        Assert.Equal(word, new[] { screen.winScreen, screen.loseScreen }.SingleOrDefault(shown => shown.Active)?.Name);
        Assert.Equal(word is null, Menu.Object.Active);
    }

    /// <summary>It has an end of its own.</summary>
    [Fact]
    public void A_mission_leads_out_after_the_word()
    {
        SceneObject[] screens = [Menu.Object, TeskUI.instance!.Object.Find("EndScreen")!];          // they may be gone by then
        EndBattleMenu.ShowScore(Result(game: GameType.mission), 0, "");
        Assert.True(screens[1].Active);
        Pass(3);
        Assert.All(screens, screen => Assert.False(screen.Active));
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(0, 1)]
    [InlineData(500, 3)]
    public void Experience_counts_up_and_a_new_level_is_told_at_the_end(int won, float seconds)
    {
        var stats = Result();
        (stats.playerExp, stats.deltaExp) = (ObjectsHolderScript.GetExp(1) - 2, won);
        stats.newLevel = ObjectsHolderScript.GetLevel(stats.playerExp + won);
        EndBattleMenu.ShowFinalScore(stats);
        Pass(0.1f);
        var page = Menu.pages[0].Get<EndBattlePageLevel>()!;
        Pass(seconds - 0.3f);
        Assert.Equal("Level 1", page.yourLevelLabel.Text);
        Pass(0.5f);
        Assert.Equal($"+{won}", page.gained.Text);
        Assert.Equal(won >= 2, page.yourLevelLabel.Text.Contains("Level 2!"));
    }

    [Theory]
    [InlineData(0, true), InlineData(40, false)]
    public void What_the_next_level_brings_is_named_if_there_is_anything(int level, bool brings)
    {
        var stats = Result();
        stats.playerLevel = stats.newLevel = level;
        EndBattleMenu.ShowFinalScore(stats);
        Pass(0.1f);
        Assert.Equal(brings, Menu.pages[0].Get<EndBattlePageLevel>()!.prizesLabel.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(EndGameType.exit, GameType.shooter, true)]
    [InlineData(EndGameType.win, GameType.shooter, false)]
    [InlineData(EndGameType.exit, GameType.dominating, false)]
    public void The_next_map_comes_by_itself_where_nobody_has_won(EndGameType type, GameType game, bool counts)
    {
        EndRoundMenu.ShowScore(Result(type, game), 0, "Over");
        Pass(1.1f);
        var menu = TeskUI.FindDialog<EndRoundMenu>("EndRoundPVP");
        Assert.Equal(counts, menu.waiting.Active);
        if (counts) Assert.Equal($"{Zolt.GPS!.SecondsToStartNewRound - 1}", menu.timer.label.Text);
    }

    [Theory]
    [InlineData(0, "EndRoundPVP, konec_raunda_COMPETITIVE, konec_raunda_NEW, ")]
    [InlineData(1, "EndRoundPVP, konec_raunda_COMPETITIVE, konec_raunda_NEW, dialog_levelup, ")]
    public void Return_leads_from_the_end_of_a_round_to_its_result_and_out(int newLevel, string windows)
    {
        EndRoundMenu.ShowScore(Result() with { newLevel = newLevel }, 90, "Over");
        var seen = new List<string>();
        for (Pass(0.3f); ModalPanel.currentDialog is { } dialog && seen.Count < 9; Return()) seen.Add(dialog.Object.Name);
        Assert.Equal(windows, string.Join(", ", seen.Append("")));
    }

    [Theory]
    [InlineData(7, 0, "0.00")]
    [InlineData(7, 2, "3.50")]
    public void Kills_are_set_against_falls(int frags, int falls, string text) =>
        Assert.Equal(text, EndBattlePageStatistic.KillsToDeaths(new EndGameStats { deltaFrags = frags, deadTimes = falls }));

    [Theory]
    [InlineData(0, 3, 3, 0, 6, 8, true)]                     // the own side can always be kept
    [InlineData(1, 3, 3, 0, 6, 8, false)]
    [InlineData(0, 2, 4, 1, 6, 10, true)]
    [InlineData(0, 4, 1, null, 5, 10, false)]
    [InlineData(1, 4, 1, null, 5, 10, true)]
    [InlineData(1, 0, 3, null, 3, 10, true, 1)]              // all friends chose it in the lobby
    public void A_side_is_offered_where_it_keeps_both_even(int team, int red, int blue, int? own, int players, int places, bool offered, int? given = null) =>
        Assert.Equal(offered, TeamStartMenu.IsOffered(team, red, blue, own, players, places, given));

    [Fact]
    public void The_notice_of_a_broken_link_goes_when_the_avatar_is_back()
    {
        DisconnectDialog.ShowReconnect();
        Assert.Equal("dialog_disconnect", ModalPanel.currentDialog?.Object.Name);
        Pass(0.1f);
        Assert.Null(ModalPanel.currentDialog);
        DisconnectDialog.ShowScore(Result(EndGameType.netError), 0, "");
        Pass(0.1f);
        ModalPanel.currentDialog!.OnEscape();
        Assert.Equal("dialog_disconnect", ModalPanel.currentDialog?.Object.Name);
    }
}
