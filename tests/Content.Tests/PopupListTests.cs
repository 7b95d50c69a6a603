using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class PopupListTests : IDisposable
{
    public void Dispose() => Runtime.Stop();

    static void Frames(int count = 1)
    {
        while (count-- > 0) Runtime.Frame(0.02f);
    }

    [Fact]
    public void A_row_is_chosen_by_a_click_and_not_by_a_drag()
    {
        Runtime.Start(headless: true);
        var control = PopupList.Build("control", 0, 0, 200, items: ["one", "two", "three"]);
        Scenes.Add(new SceneObject("screen") { Parts = { new Panel(), control } });
        var list = control.Get<UIPopupListEx>()!;
        list.isAnimated = false;
        Frames();
        control.Send("OnClick");
        Frames();
        var row = control.Parent!.Find("1")!.Transform.Position + new Vector3(20, -8, 0);
        var at = UiSpace.ToPixel(new Vector2(row.X, row.Y));
        Input.Feed.Point(at);
        Input.Feed.Down(Key.Pointer0);
        Frames();
        Input.Feed.Point(at + new Vector2(0, 25));
        Frames();
        Input.Feed.Up(Key.Pointer0);
        Frames(2);
        Assert.Equal((true, "one"), (list.isOpen, list.value));
        Input.Feed.Click(at);
        Frames(3);
        Assert.Equal((false, "two"), (list.isOpen, list.value));
    }
}
