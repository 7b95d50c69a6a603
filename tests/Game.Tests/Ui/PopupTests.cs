using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>What opens for one choice and closes again.</summary>
public sealed class PopupTests : ScreenTests
{
    static void Click(float x, float y)
    {
        Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, y)));
        Frames();
        Input.Feed.Click(UiSpace.ToPixel(new Vector2(x, y)));
        Frames(3);
    }

    [Fact]
    public void A_popup_list_opens_chooses_and_closes()
    {
        var popup = new SceneObject("popup")
        {
            ActiveSelf = false,
            Parts = { new Sprite { Width = 200, Height = 150 }, new SceneObject("list") { Parts = { new Panel(), new ScrollView() } } },
        };
        var list = new UIPopupListEx { popupPrefab = new Template(popup), items = ["one", "two", "three"], label = new Label() };
        var told = new List<string?>();
        list.onChange.Add(() => told.Add(UIPopupListEx.current?.value));
        var control = new SceneObject("control") { Parts = { list, new Sprite(), Holding(list.label) } };
        Scenes.Add(new SceneObject("screen") { Parts = { new Panel(), control } });
        Frames();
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
        Frames();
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

    [Fact]
    public void A_list_out_of_sight_comes_back_in_the_new_language()
    {
        var list = new UIPopupListEx { popupPrefab = new Template(new SceneObject("none")), items = ["own_word"], isLocalized = true, label = new Label() };
        var control = new SceneObject("control") { Parts = { list, Holding(list.label) } };
        Scenes.Add(control);
        Frames();
        control.ActiveSelf = false;
        LocalizeUtils.load("header\nown_word;Wort"u8.ToArray());
        control.ActiveSelf = true;
        Assert.Equal("Wort", list.label.Text);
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
        Frames();
        Assert.False(menu.ActiveSelf);

        menu.ActiveSelf = true;
        player.ActiveSelf = false;
        Frames();
        Assert.False(menu.ActiveSelf);
    }
}
