using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class DialogTests : ScreenTests
{
    readonly SceneObject root = new("ui") { Parts = { new TeskUI() } };

    public DialogTests() => Scenes.Add(Holding(new ObjectsHolderScript()));

    SceneObject Dialog(string name)
    {
        var dialog = new SceneObject(name)
        {
            ActiveSelf = false,
            Parts = { new Panel(), new ModalChild(), new SceneObject("black"), new SceneObject("inner") { Parts = { new Panel() } } },
        };
        root.Add(dialog);
        return dialog;
    }

    static int Depth(SceneObject dialog) => dialog.Get<Panel>()!.Depth;
    static bool Dark(SceneObject dialog) => dialog.Child("black")!.ActiveSelf;

    [Fact]
    public void Dialogs_stack_in_depth_and_only_the_top_one_darkens_what_is_below()
    {
        SceneObject a = Dialog("dialog_a"), b = Dialog("dialog_b"), c = Dialog("dialog_c");
        Scenes.Add(root);
        foreach (var name in new[] { "dialog_a", "dialog_b", "dialog_c" }) TeskUI.FindAndOpenDialog(name);
        Assert.Equal((1000, 1010, 1020), (Depth(a), Depth(b), Depth(c)));
        Assert.Equal(1021, c.Child("inner")!.Get<Panel>()!.Depth);
        Assert.Equal((false, false, true), (Dark(a), Dark(b), Dark(c)));

        b.ActiveSelf = false;
        Assert.Equal((1000, 1010), (Depth(a), Depth(c)));
        Assert.True(Dark(c));
        Assert.Same(c, ModalPanel.currentDialog!.Object);

        TeskUI.CloseAllDialogs();
        Assert.False(a.ActiveSelf || c.ActiveSelf);
        Assert.Null(ModalPanel.currentDialog);
    }

    [Fact]
    public void A_dialog_with_many_panels_lies_below_the_next()
    {
        var wide = Dialog("dialog_wide");
        for (var i = 0; i < 12; i++) wide.Add(new SceneObject($"panel{i}") { Parts = { new Panel() } });
        var next = Dialog("dialog_next");
        Scenes.Add(root);
        TeskUI.FindAndOpenDialog("dialog_wide");
        TeskUI.FindAndOpenDialog("dialog_next");
        Assert.True(Depth(next) > wide.AllBelow<Panel>().Max(panel => panel.Depth));
    }

    [Fact]
    public void A_dialog_tells_how_it_was_closed()
    {
        var dialog = Dialog("dialog_a");
        Scenes.Add(root);
        var told = new List<int>();
        var child = TeskUI.FindAndOpenDialog<ModalChild>("dialog_a")!;
        child.onClose = () => told.Add(ModalChild.current!.modalResult);
        child.CloseOk();
        Assert.False(dialog.ActiveSelf);
        dialog.ActiveSelf = true;
        child.OnEscape();
        dialog.ActiveSelf = true;
        child.closeOnEsc = false;
        child.OnEscape();
        Assert.Equal([1, 0], told);
        Assert.True(dialog.ActiveSelf);
        Assert.NotNull(TeskUI.Find<ModalChild>("dialog_a"));
        dialog.ActiveSelf = false;
        Assert.Null(TeskUI.Find<ModalChild>("dialog_a"));
        Assert.NotNull(TeskUI.FindDialog<ModalChild>("dialog_a"));
        using var log = new LogLines(LogKind.Error);
        Assert.Null(TeskUI.FindAndOpenDialog<ModalChild>("dialog_nobody"));
        Assert.Single(log.All);
        Assert.Null(TeskUI.Find<ModalChild>("dialog_nobody"));
    }

    [Fact]
    public void A_message_box_tells_which_button_was_clicked()
    {
        Button yes = new(), no = new();
        var label = new Label();
        root.Add(new SceneObject("dialog_message")
        {
            ActiveSelf = false,
            Parts =
            {
                new Panel(), new ModalChild(), new MessageBox { label = label, buttons = [no, yes] },
                Holding(no), Holding(yes), Holding(label),
            },
        });
        Scenes.Add(root);
        var answer = -1;
        TeskUI.MessageBox("Sure?", () => answer = MessageBox.current!.modalResult);
        Assert.Equal("Sure?", label.Text);
        TeskUI.MessageBox("Later.");
        Assert.Equal("Sure?", label.Text);
        yes.Click();
        Assert.Equal(1, answer);
        Assert.Null(ModalPanel.currentDialog);

        Frames();
        Assert.Equal("Later.", label.Text);
        ModalPanel.currentDialog!.OnEscape();
        Frames();
        Assert.Null(ModalPanel.currentDialog);
    }

    sealed class Menu : TeskMenuBase;

    [Fact]
    public void Opening_a_full_screen_menu_closes_the_one_before()
    {
        var first = new SceneObject("first_menu") { ActiveSelf = false, Parts = { new Menu() } };
        var second = new SceneObject("second_menu") { ActiveSelf = false, Parts = { new Menu() } };
        root.Add(first);
        root.Add(second);
        Scenes.Add(root);
        first.ActiveSelf = true;
        TeskUI.FindAndOpenMenu<Menu>("second_menu");
        Assert.Equal((false, true), (first.ActiveSelf, second.ActiveSelf));
        Assert.Same(second, TeskUI.currentMenu);
        Assert.True(Zolt.OH!.isMenu);
        second.ActiveSelf = false;
        Assert.Null(TeskUI.currentMenu);
        Assert.False(Zolt.OH.isMenu);
    }

    [Fact]
    public void Tabs_remember_the_way_back()
    {
        SceneObject[] tabs = [.. new[] { "a_menu", "b_menu", "detail_menu" }.Select(name => new SceneObject(name) { ActiveSelf = false })];
        var home = new SceneObject("home");
        var head = new HeadPanel { tab = tabs, btn = [new Toggle { MayBeNone = true }, new Toggle { MayBeNone = true }], home = home };
        var buttons = new SceneObject("buttons") { Parts = { Holding(head.btn[0]), Holding(head.btn[1]) } };
        root.Add(new SceneObject("menu") { Parts = { new TeskMenu { head = head }, head, buttons, tabs, home } });
        Scenes.Add(root);
        Frames();

        Assert.Same(tabs[0], TeskMenu.OpenTab("a_menu"));
        Assert.Same(tabs[1], TeskMenu.OpenTab("b_menu"));
        Assert.Equal((false, true, false), (tabs[0].ActiveSelf, tabs[1].ActiveSelf, home.ActiveSelf));
        Assert.Null(TeskMenu.OpenTab("c_menu"));
        head.CloseAndPop();
        Assert.Same(tabs[0], head.currentTab);
        head.CloseAndPop();
        Assert.Null(head.currentTab);
        Assert.True(home.ActiveSelf);

        foreach (var name in new[] { "a_menu", "b_menu", "a_menu", "b_menu" }) TeskMenu.OpenTab(name);
        head.CloseAndPop();
        Assert.Same(tabs[0], head.currentTab);           // a player who goes to and fro goes back once
        head.CloseAndPop();
        Assert.Null(head.currentTab);

        foreach (var name in new[] { "a_menu", "b_menu", "a_menu", "detail_menu" }) TeskMenu.OpenTab(name);
        head.CloseAndPop();
        Assert.Same(tabs[0], head.currentTab);           // where he came from, though he had been there before
        head.CloseAndPop();
        Assert.Null(head.currentTab);

        TeskMenu.OpenTab("a_menu");
        TeskMenu.OpenTab("b_menu");
        TeskMenu.CloseTab("a_menu");                     // no way leads back to what was closed
        Assert.Same(tabs[1], head.currentTab);
        TeskMenu.CloseTab("b_menu");
        Assert.Null(head.currentTab);
    }
}
