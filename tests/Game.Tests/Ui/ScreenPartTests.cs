using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class ScreenPartTests : IDisposable
{
    public ScreenPartTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1000, 600);
    }

    public void Dispose() => Runtime.Stop();

    static SceneObject Entry(int width, int height = 50) => new("entry") { Parts = { new Sprite { Width = width, Height = height } } };

    [Fact]
    public void A_row_gives_each_child_its_own_width()
    {
        var table = new UIHTable { padding = new Vector2(5, 0) };
        var row = new SceneObject("row") { Parts = { table, Entry(100), Entry(50), new SceneObject("hidden") { ActiveSelf = false }, Entry(80) } };
        Scenes.Add(row);
        table.Reposition();
        Assert.Equal([55, 140, 0, 215], row.Children.Select(child => child.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(7, 2)]
    [InlineData(6, 1)]
    [InlineData(0, 0)]
    public void Entries_fill_pages_row_by_row(int entries, int pages)
    {
        var panel = new PagePanel { w = 100, h = 50, left = new Button(), right = new Button() };
        var list = new SceneObject("list") { Parts = { new Panel { Clips = true, Clip = new Rect(0, -100, 300, 100) }, new ScrollView { Horizontal = true, Vertical = false }, panel } };
        for (var i = 0; i < entries; i++) list.Add(Entry(100));
        Scenes.Add(new SceneObject("screen") { Parts = { list, new SceneObject("left") { Parts = { panel.left } }, new SceneObject("right") { Parts = { panel.right } } } });
        panel.Reposition();
        Assert.Equal(pages, panel.numPages);
        Assert.Equal((false, pages > 1), (panel.left.IsEnabled, panel.right.IsEnabled));
        if (entries < 7) return;
        Assert.Equal(new Vector2(50, -75), At(list.Children[3]));
        Assert.Equal(new Vector2(350, -25), At(list.Children[6]));

        panel.onRight();
        for (var i = 0; i < 60; i++) Runtime.Frame(0.05f);
        Assert.Equal(300, list.Get<Panel>()!.ClipArea.X, 1.0);
        Assert.Equal((1, true, false), (panel.page, panel.left.IsEnabled, panel.right.IsEnabled));

        static Vector2 At(SceneObject entry) => new(entry.Transform.LocalPosition.X, entry.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_carousel_turns_its_pages_and_waits_longer_after_a_drag()
    {
        var dots = new SceneObject("dots") { Parts = { new Grid(), Entry(8), Entry(8), Entry(8) } };
        var panel = new PagePanel { w = 100, h = 50, cols = 1, rows = 1 };
        panel.rotator = new UIRotator { page = panel, dots = dots.Get<Grid>()!, delay = 4 };
        var list = new SceneObject("list") { Parts = { new Panel { Clips = true, Clip = new Rect(0, -50, 100, 50) }, new ScrollView { Horizontal = true, Vertical = false }, new HitBox(), panel, Entry(100), Entry(100) } };
        Scenes.Add(new SceneObject("screen") { Parts = { list, dots, new SceneObject("carousel") { Parts = { panel.rotator } } } });
        panel.Reposition();
        Assert.Equal([true, true, false], dots.Children.Select(dot => dot.ActiveSelf));
        Pass(4.5f);
        Assert.Equal(1, panel.page);
        Pass(4);
        Assert.Equal(0, panel.page);

        foreach (var x in new[] { 90f, 60, 30, 20 })
        {
            Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, -25)));
            Input.Feed.Down(Key.Pointer0);
            Runtime.Frame(0.02f);
        }
        Input.Feed.Up(Key.Pointer0);
        Pass(7.5f);
        Assert.Equal((1, 100f), (panel.page, MathF.Round(list.Get<Panel>()!.ClipArea.X)));
        Pass(1);
        Assert.Equal(0, panel.page);

        static void Pass(float seconds)
        {
            for (var at = 0f; at < seconds; at += 0.05f) Runtime.Frame(0.05f);
        }
    }

    [Fact]
    public void A_clicked_entry_comes_into_the_middle_unless_a_sleeping_component_decides_that()
    {
        var list = Kit.List("list", 100, 50, 200, 100, 20);
        var view = list.Child("view")!;
        var rows = view.Child("rows")!;
        for (var i = 0; i < 20; i++) rows.Add(Entry(180, 18));
        rows.Get<Grid>()!.Reposition();
        var entry = rows.Children[7];
        entry.Add(new UiClickToMove { sv = view.Get<ScrollView>(), panel = view.Get<Panel>(), tr = entry });
        Scenes.Add(list);
        Runtime.Frame(0.02f);
        entry.Send("OnClick");
        Rest();
        Assert.Equal(50, entry.Transform.Position.Y, 0.5);

        rows.Add(new CenterOnChild { Enabled = false });
        var other = rows.Children[12];
        other.Add(new UiClickToMove { panel = view.Get<Panel>(), tr = other });
        other.Send("OnClick");
        Rest();
        Assert.Equal(50, entry.Transform.Position.Y, 0.5);

        static void Rest()
        {
            for (var frame = 0; frame < 60; frame++) Runtime.Frame(0.05f);
        }
    }

    [Fact]
    public void A_selector_wraps_by_its_buttons_and_stops_at_its_ends_by_number()
    {
        var told = 0;
        var selector = new LRButton { left = new Button(), right = new Button() };
        selector.onChange.Add(() => told++);
        selector.onLeft();
        Assert.Equal((0, ""), (told, selector.value));
        selector.PreSet(0, ["a", "b", "c"]);
        Assert.Equal(1, told);
        selector.onLeft();
        Assert.Equal(("c", 3), (selector.value, told));
        foreach (var (index, expected) in new[] { (7, "c"), (-3, "a") })
        {
            selector.index = index;
            Assert.Equal(expected, selector.value);
        }
        selector.value = "nothing of these";
        Assert.Equal("a", selector.value);
        selector.PreSet(-1, ["a", "b", "c"]);
        selector.onLeft();
        Assert.Equal("c", selector.value);
    }

    [Fact]
    public void Corners_and_backgrounds_follow_the_window()
    {
        var corner = new SceneObject("corner") { Parts = { new ZoltAnchor { side = ZoltAnchor.Side.TopRight } } };
        var background = new UITextureBorder();
        Scenes.Add(new SceneObject("screen") { Parts = { corner, new SceneObject("background") { Parts = { background } } } });
        Runtime.Frame(0.02f);
        Assert.Equal(new Vector3(500, 300, 0), corner.Transform.LocalPosition);
        Screen.Resize(1920, 1080);
        Runtime.Frame(0.02f);
        Assert.Equal(new Vector3(534, 300, 0), corner.Transform.LocalPosition);
        Assert.Equal(new Border(-67, -1, -67, -1), background.Border);
        Assert.Equal(Vector3.Zero, TeskUI.ScreenPoint(new Vector3(960, 540, 0)));
        Assert.Equal(new Vector3(533.5f, -300, 0), TeskUI.FromScreenPoint(new Vector3(1920, 1080, 0)));
    }

    [Fact]
    public void An_anchored_object_is_placed_again_after_its_animation_and_when_its_anchor_is_enabled()
    {
        var (anchor, player) = (new ZoltAnchor { side = ZoltAnchor.Side.Left }, new ClipPlayer { Clips = [new Clip("in", 0.1f)], PlaysOnWake = "in" });
        var corner = new SceneObject("corner") { Parts = { player, anchor } };
        Scenes.Add(corner);
        Runtime.Frame(0.02f);
        Assert.Equal(Vector3.Zero, corner.Transform.LocalPosition);
        for (var frame = 0; frame < 10; frame++) Runtime.Frame(0.02f);
        Assert.Equal(new Vector3(-500, 0, 0), corner.Transform.LocalPosition);

        anchor.side = ZoltAnchor.Side.Right;
        Runtime.Frame(0.02f);
        Assert.Equal(-500, corner.Transform.LocalPosition.X);
        anchor.Enabled = true;
        Runtime.Frame(0.02f);
        Assert.Equal(500, corner.Transform.LocalPosition.X);
    }

    [Fact]
    public void A_control_used_again_listens_once()
    {
        var selector = new LRButton { left = new Button(), right = new Button() };
        var row = new SceneObject("row") { Parts = { selector, new SceneObject("left") { Parts = { selector.left } }, new SceneObject("right") { Parts = { selector.right } } } };
        Scenes.Add(row);
        Runtime.Frame(0.02f);
        Template.Renew(row);
        Runtime.Frame(0.02f);
        selector.PreSet(0, ["a", "b", "c"]);
        selector.right.Click();
        Assert.Equal("b", selector.value);
    }

    [Fact]
    public void Marks_light_wherever_their_path_is_part_of_a_marked_one()
    {
        HotMarker.ToggleMark("epicshop_menu/free", true);
        Assert.Equal((true, true, false), (HotMarker.IsMarked("epicshop_menu"), HotMarker.IsMarked("epicshop_menu/free"), HotMarker.IsMarked("tasks_menu")));
        var mark = new SceneObject("mark");
        Scenes.Add(new SceneObject("button") { Parts = { new HotMarker { marker = mark, patch = "epicshop_menu" }, mark } });
        Assert.True(mark.ActiveSelf);
        HotMarker.ToggleMark("epicshop_menu/free", false);
        Assert.False(mark.ActiveSelf);
    }

    [Fact]
    public void A_popup_list_opens_chooses_and_closes()
    {
        var template = new Template(new SceneObject("popup") { ActiveSelf = false, Parts = { new Sprite { Width = 200, Height = 150 }, new SceneObject("list") { Parts = { new Panel(), new ScrollView() } } } });
        var list = new UIPopupListEx { popupPrefab = template, items = ["one", "two", "three"], label = new Label() };
        var told = new List<string?>();
        list.onChange.Add(() => told.Add(UIPopupListEx.current?.value));
        var control = new SceneObject("control") { Parts = { list, new Sprite(), new SceneObject("text") { Parts = { list.label } } } };
        Scenes.Add(new SceneObject("screen") { Parts = { new Panel(), control } });
        Runtime.Frame(0.02f);
        Assert.Equal(["one"], told);

        control.Send("OnClick");
        Assert.True(list.isOpen);
        control.Send("OnKey", Key.Down);
        control.Send("OnKey", Key.Down);
        control.Send("OnKey", Key.Down);
        Assert.Equal(["one", "two", "three"], told);
        Assert.Equal("three", list.label.Text);
        Touch.Selected = control;
        Input.Feed.Tap(Key.Escape);
        Runtime.Frame(0.02f);
        Assert.Equal((false, false), (list.isOpen, Input.Pressed(Key.Escape)));      // whoever asks later in this frame has nothing to close

        control.Send("OnClick");
        control.Send("OnClick");
        Assert.False(list.isOpen);
        control.Send("OnClick");
        Click(-400, -200);
        Assert.False(list.isOpen);

        (list.items, list.value) = (["one"], "none of these");
        control.Send("OnClick");
        control.Send("OnKey", Key.Down);
        Assert.Equal("none of these", list.value);
        list.Close();

        list.onChange.Add(() => list.value = "two");
        list.value = "three";
        Assert.Equal(("two", "two"), (list.value, list.label.Text));
    }

    static void Click(float x, float y)
    {
        Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, y)));
        Runtime.Frame(0.02f);
        Input.Feed.Click(UiSpace.ToPixel(new Vector2(x, y)));
        for (var frame = 0; frame < 3; frame++) Runtime.Frame(0.02f);
    }

    [Fact]
    public void Texts_follow_the_language_also_as_placeholders_and_pictures()
    {
        var (title, sprite) = (new Label { Text = "ui_test_title" }, new Sprite());
        var line = Kit.Input("line", "", 0, 0, 200);
        var hint = line.Child("text")!;
        hint.Add(new TeskLocalize { key = "ui_test_hint" });
        var hidden = new SceneObject("hidden") { Parts = { new Label { Text = "ui_test_title" }, new TeskLocalize() } };
        var (progress, binding) = (new Label(), new TeskLocalize { key = "ui_test_title" });
        Scenes.Add(new SceneObject("screen") { Parts = { new SceneObject("title") { Parts = { title, new TeskLocalize() } }, new SceneObject("flag") { Parts = { sprite, new TeskLocalize { key = "ui_test_flag" } } }, line, hidden, new SceneObject("progress") { Parts = { progress, binding } } } });
        Runtime.Frame(0.02f);
        Assert.Equal("ui_test_title", title.Text);
        hidden.ActiveSelf = false;
        (binding.Enabled, progress.Text) = (false, "3 of 7");

        LocalizeUtils.load("key;text\nui_test_title;Титул\nui_test_hint;Имя\nui_test_flag;circle\n"u8.ToArray());
        Scenes.SendAll("OnLocalize");
        Assert.Equal(("Титул", "Имя", "circle", 32), (title.Text, line.Get<TextInput>()!.Placeholder, sprite.Name, sprite.Width));
        hidden.ActiveSelf = true;
        Assert.Equal("Титул", hidden.Get<Label>()!.Text);
        Assert.Equal("3 of 7", progress.Text);
    }

    [Fact]
    public void Seconds_run_down_to_nothing()
    {
        var timer = new SecondsTimer { timersecond = 3, label = new Label() };
        Scenes.Add(new SceneObject("timer") { Parts = { timer, timer.label } });
        var shown = new List<string>();
        for (var second = 0; second < 5; second++)
        {
            for (var frame = 0; frame < 16; frame++) Runtime.Frame(1 / 16f);
            shown.Add(timer.label.Text);
        }
        Assert.Equal(["2", "1", "0", "0", "0"], shown);
    }

    [Fact]
    public void Each_click_brings_the_next_state()
    {
        var told = new List<string>();
        var day = new DayToggle { sprite = new Sprite(), states = ["sun", "moon"], hints = ["by day"] };
        day.onChange.Add(() => told.Add(DayToggle.current!.sprite.Name));
        var chat = new ToggleTextButton { label = new Label(), states = ["off", "on"] };
        chat.onChange.Add(() => told.Add($"{ToggleTextButton.current!.value}"));
        var control = new SceneObject("control") { Parts = { day, day.sprite, chat, new SceneObject("text") { Parts = { chat.label } } } };
        Scenes.Add(control);
        control.Send("OnTooltip", true);
        Assert.Equal("by day", Tooltip.Text);
        for (var click = 0; click < 2; click++) control.Send("OnClick");
        Assert.Equal(["moon", "True", "sun", "False"], told);
        Assert.Equal("off", chat.label.Text);

        SceneObject[] pages = [new("a"), new("b"), new("c")];
        var page = new ToggleState { objects = pages };
        Scenes.Add(new SceneObject("pages") { Parts = { page, pages } });
        page.state = 2;
        page.state = 5;
        Assert.Equal([false, false, true], pages.Select(one => one.ActiveSelf));
    }

    [Theory]
    [InlineData(0.257f, "25%")]
    [InlineData(0.53f, "53%")]
    [InlineData(0.999f, "99%")]
    [InlineData(1, "100%")]
    public void A_slider_shows_its_whole_percents(float value, string shown)
    {
        var (slider, text) = (new Slider(), new Label());
        Scenes.Add(new SceneObject("slider") { Parts = { slider, new SliderValue { label = text }, new SceneObject("text") { Parts = { text } } } });
        Runtime.Frame(0.02f);
        slider.Value = value;
        Assert.Equal(shown, text.Text);
    }

    sealed class PlayerMenu : UIPopupMenu
    {
        public SceneObject? Owner { set => _owner = value; }
    }

    [Fact]
    public void A_popup_menu_goes_with_a_click_elsewhere_or_with_what_it_is_for()
    {
        var menu = Kit.Box("menu", 0, 0, 100, 100);
        var item = Kit.Button("item", "Invite", 0, 0, 80, 40);
        menu.Add(item);
        var player = new SceneObject("player");
        menu.Add(new PlayerMenu { Owner = player });
        var row = Kit.Button("row", "Player", 300, 0, 80, 40);
        row.Get<Button>()!.Clicked.Add(() => menu.ActiveSelf = true);
        Scenes.Add(new SceneObject("screen") { Parts = { menu, player, row } });

        Click(0, 0);
        Assert.True(menu.ActiveSelf);
        Click(-300, 0);
        Assert.False(menu.ActiveSelf);

        Click(300, 0);
        Assert.True(menu.ActiveSelf);                    // the click that opens it is none beside it
        Input.Feed.Down(Key.Pointer1);
        Runtime.Frame(0.02f);
        Assert.False(menu.ActiveSelf);

        menu.ActiveSelf = true;
        player.ActiveSelf = false;
        Runtime.Frame(0.02f);
        Assert.False(menu.ActiveSelf);
    }

    [Fact]
    public void A_lit_toggle_is_large_again_when_its_page_is_shown_again()
    {
        var toggle = new SceneObject("toggle") { Parts = { new Sprite(), new HitBox(), new Toggle { StartsOn = true }, new UIToggleScale() } };
        var page = new SceneObject("page") { Parts = { toggle } };
        Scenes.Add(page);
        Rest();
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        page.ActiveSelf = false;
        page.ActiveSelf = true;
        Rest();
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        toggle.Send("OnPress", true);
        toggle.Send("OnPress", false);                   // let go beside it
        Rest();
        Assert.Equal(1, toggle.Transform.LocalScale.X, 0.001);
        toggle.Send("OnSelect", false);
        Rest();
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        toggle.Get<Toggle>()!.Value = false;
        Rest();
        Assert.Equal(1, toggle.Transform.LocalScale.X, 0.001);

        static void Rest()
        {
            for (var frame = 0; frame < 20; frame++) Runtime.Frame(0.02f);
        }
    }

    [Theory]
    [InlineData(false, 1.1f)]
    [InlineData(true, 1)]
    public void A_group_stays_large_while_the_pointer_is_at_one_of_its_controls(bool alone, float besideIt)
    {
        var first = Kit.Box("first", -100, 0, 80, 80);
        var second = Kit.Box("second", 100, 0, 80, 80);
        first.Add(new HitBox());
        second.Add(new HitBox());
        first.Add(new UIGroupScale { ownSubtreeOnly = alone });
        Scenes.Add(new SceneObject("group") { Parts = { first, second } });
        Assert.Equal(1.1f, ScaleAt(-100), 0.001);
        Assert.Equal(besideIt, ScaleAt(100), 0.001);
        Assert.Equal(1, ScaleAt(300), 0.001);

        float ScaleAt(float x)
        {
            Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, 0)));
            for (var frame = 0; frame < 20; frame++) Runtime.Frame(0.02f);
            return first.Transform.LocalScale.X;
        }
    }

    sealed class Listener(string name, List<string> heard) : Component
    {
        void OnPress(bool down) => heard.Add($"{name} {down}");
    }

    [Fact]
    public void What_happens_to_an_object_is_passed_on_once_to_those_above_that_want_to_know()
    {
        var heard = new List<string>();
        var control = new SceneObject("control") { Parts = { new BubleUp() } };
        Scenes.Add(new SceneObject("top")
        {
            Parts = { new BubleUp(), new Listener("top", heard), new SceneObject("deaf") { Parts = { new Listener("deaf", heard), new SceneObject("middle") { Parts = { new BubleUp(), new Listener("middle", heard), control } } } } },
        });
        control.Send("OnPress", true);
        Assert.Equal(["middle True", "top True"], heard);
        control.Get<BubleUp>()!.eat = true;
        control.Send("OnPress", false);
        Assert.Equal(2, heard.Count);
    }
}
