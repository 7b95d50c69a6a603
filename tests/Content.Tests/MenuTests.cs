using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class MenuTests : IDisposable
{
    public MenuTests()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
        Scenes.Load("MainMenu");
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
    }

    public void Dispose() => Runtime.Stop();

    static void Tap(Key key)
    {
        Input.Feed.Down(key);
        Input.Feed.Up(key);
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
    }

    static GameType Chosen => (GameType)Scenes.All<IndexItem>().Single(mode => mode.Object.Get<Toggle>() is { Value: true }).index;

    static string? Open => ModalPanel.currentDialog?.Object.Name;

    [Fact]
    public void Escape_closes_what_is_on_top_and_then_asks_whether_to_leave()
    {
        var menu = TeskMenu.instance!;
        var tab = menu.Object.Add(new SceneObject("career_menu") { ActiveSelf = false });
        menu.head.tab = [tab];
        TeskMenu.OpenTab("career_menu");
        Assert.Equal((true, false), (tab.Active, menu.head.home!.Active));
        Tap(Key.Escape);
        Assert.Equal((false, true, null), (tab.Active, menu.head.home!.Active, Open));

        Tap(Key.Escape);
        Assert.Equal("dialog_exit", Open);
        TeskUI.MessageBox("No connection.");
        Assert.Equal("dialog_message", Open);
        Tap(Key.Escape);
        Assert.Equal("dialog_exit", Open);
        Tap(Key.Escape);
        Assert.Null(Open);
        Assert.False(Runtime.Quit);
    }

    [Fact]
    public void The_arrow_keys_choose_a_way_to_play_and_Return_answers_the_question_on_top()
    {
        Tap(Key.Up);
        Assert.Equal(GameType.shooter, Chosen);
        Tap(Key.Down);
        Assert.Equal(GameType.teams, Chosen);

        Tap(Key.Escape);
        var answers = 0;
        TeskUI.MessageBox("Join Otto?", () => answers += MessageBox.current!.modalResult);
        Runtime.Frame(0.1f);                     // it fades in
        Tap(Key.Down);
        Tap(Key.Return);
        Assert.Equal((GameType.teams, 1, "dialog_exit", false), (Chosen, answers, Open, Runtime.Quit));
        Tap(Key.Return);
        Assert.True(Runtime.Quit);
    }

    [Fact]
    public void One_Return_too_many_begins_no_battle()
    {
        var battles = 0;
        Listener.On(Scenes.Roots.Select(root => root.Find("play")).First(found => found is not null)!).Clicked += _ => battles++;
        Tap(Key.Return);                         // the page has just opened
        Wait(1.1f);
        TeskUI.MessageBox("Yours");
        Wait(0.2f);
        Tap(Key.Return);
        Assert.Null(Open);
        Runtime.Frame(1.5f);                     // what it covered needs its time
        Tap(Key.Return);
        Assert.Equal(0, battles);
        Wait(1.1f);
        Tap(Key.Return);
        Assert.Equal(1, battles);
    }

    static void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= 0.05f) Runtime.Frame(0.05f);
    }

    [Fact]
    public void The_lobbys_chat_closes_with_its_page_and_its_bar_keeps_the_last_line()
    {
        var chat = Scenes.All<ChatNew>().Single();
        chat.ChatLogic(new() { ["LastID"] = 1, ["Message"] = new JsonArray(new JsonObject { ["text"] = "hello", ["username"] = "Otto", ["timeMessage"] = "2030-01-01" }) }, after: 0);
        chat.OpenAndCloseChat();
        Runtime.Frame(0.02f);
        Assert.True(chat.inputField.HasFocus);
        TeskMenu.OpenTab("options_menu");
        Assert.False(chat.open || chat.inputField.HasFocus);
        TeskMenu.instance!.head.CloseAll();
        Wait(0.1f);
        Assert.EndsWith("hello", chat.latest.Text);
    }

    [Fact]
    public void A_message_takes_the_keys_from_the_name_that_is_typed_and_gives_them_back()
    {
        TeskUI.FindAndOpenDialog("dialog_name");
        Runtime.Frame(0.02f);
        var name = TeskUI.FindDialog<NameDialog>("dialog_name").nickname;
        Assert.True(name.HasFocus);
        Type("ab");
        Tap(Key.Return);
        Runtime.Frame(0.1f);                     // it fades in
        Type("c");
        Assert.Equal(("dialog_message", "ab", false), (Open, name.Value, name.HasFocus));
        Tap(Key.Return);
        Type("c");
        Assert.Equal(("dialog_name", "abc", true), (Open, name.Value, name.HasFocus));
        Tap(Key.Escape);
        Assert.Equal(("dialog_name", true), (Open, name.HasFocus));

        static void Type(string letters)
        {
            Input.Feed.Type(letters);
            Runtime.Frame(0.02f);
        }
    }

    [Fact]
    public void Escape_closes_the_small_menu_first()
    {
        TeskMenu.instance!.head.onBurgerClick();
        var popup = TeskMenu.instance.Object.Find(BurgerPopup.ObjectName)!;
        Assert.True(popup.Active);
        Tap(Key.Escape);
        Assert.Equal((false, null), (popup.Active, Open));
    }

    [Fact]
    public void The_console_opens_dialogs_and_names_one_that_is_missing()
    {
        using var errors = new LogLines(LogKind.Error);
        Zolt.SendMonoMessage("CMD_opendlg", [new[] { "opendlg", "dialog_exit" }]);
        Assert.Equal("dialog_exit", Open);
        Zolt.SendMonoMessage("CMD_opendlg", [new[] { "opendlg", "dialog_exti" }]);
        Assert.Equal(["There is no screen 'dialog_exti'."], errors.All);
    }

    [Fact]
    public void A_question_has_two_answers_and_a_message_only_one()
    {
        var buttons = TeskUI.FindDialog<MessageBox>("dialog_message").buttons;
        int? answer = null;
        TeskUI.MessageBox("Join Otto?", () => answer = MessageBox.current?.modalResult);
        Assert.All(buttons, button => Assert.True(button.Object.Active));
        buttons[1].Click();
        Assert.Equal(1, answer);
        TeskUI.MessageBox("Otto has left.");
        Assert.Equal([false, true], buttons.Select(button => button.Object.Active));
        Assert.Equal(0, buttons[1].Transform.LocalPosition.X);
        buttons[1].Click();

        TeskUI.MessageBox("Leave the clan?", () => TeskUI.MessageBox("You are its leader. Really?", () => answer = 7));
        buttons[1].Click();
        Assert.Equal("dialog_message", Open);
        buttons[1].Click();
        Assert.Equal((null, 7), (Open, answer));
    }

    [Fact]
    public void What_ran_out_during_a_battle_is_no_longer_in_hand()
    {
        var profile = new GameParamsScript();
        Scenes.Add(new SceneObject("managers") { KeepAcrossLoads = true, Parts = { profile, new InventoryScript() } });
        Runtime.Frame(0.02f);
        FastInventar held = new(InventarType.weapons, 0), gone = new(InventarType.weapons, 1);
        (profile.fastInventar[0], profile.fastInventar[1]) = (held, gone);
        profile.inventarWeaponsExpireTime = [Expiry.ForGood, Expiry.Never];
        Scenes.Load("MainMenu");
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Assert.Equal([held, FastInventar.NONE], profile.fastInventar[..2]);
    }
}
