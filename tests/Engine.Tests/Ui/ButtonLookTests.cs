/*
 * Plays a pointer over widgets and checks the colours, sprite and nudge they end up with. The
 * constructor starts a fresh headless run for each test, Player moves the pointer and runs frames,
 * and the expected button looks come from Theme.Current, not from fixed numbers. The states build
 * on one another, so the order of the steps counts.
 */
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

public class ButtonLookTests
{
    static readonly Color gold = new(1, 0.7f, 0);

    public ButtonLookTests() => SitDown();

    [Fact]
    public void A_button_has_a_look_for_each_state()
    {
        var style = Theme.Current.ButtonOf(Theme.Current.Go);
        var shown = Kit.Button("go", "Go", 0, 0, color: Theme.Current.Go);
        Scenes.Add(shown);
        Point(-400, 0);
        Check(style.Normal);
        Point(0, 0);
        Check(style.Hover);
        // The pointer still rests on the button, so it has to come back hovered and not normal.
        shown.ActiveSelf = false;
        shown.ActiveSelf = true;
        Check(style.Hover);
        Input.Feed.Down(Key.Pointer0);
        Check(style.Pressed);
        Input.Feed.Up(Key.Pointer0);
        shown.Get<Button>()!.IsEnabled = false;
        Check(style.Disabled);
        shown.Get<Button>()!.IsEnabled = true;
        Check(style.Hover);
        shown.Get<Button>()!.Style = Theme.Current.ButtonOf(Theme.Current.Danger);
        Check(Theme.Current.ButtonOf(Theme.Current.Danger).Hover);

        void Check(ButtonLook look)
        {
            // Twelve frames are 0.24 seconds, time for a change of colour to end before the exact
            // comparison.
            Frame(12);
            var (face, caption) = (shown.Get<Sprite>()!, shown.Child("text")!.Get<Label>()!);
            Assert.Equal(look, new ButtonLook(face.Color, caption.Color, face.Name, caption.Nudge));
        }
    }

    [Fact]
    public void The_texts_of_a_row_keep_their_colours_and_fade_with_it()
    {
        var row = Kit.Box("row", 0, 0, 200, 40);
        row.Add(Kit.Text("place", "1", -80, 0, color: gold));
        row.Add(new HitBox());
        var button = row.Add(new Button { Style = Theme.Current.QuietButton(Theme.Current.Raised) });
        Scenes.Add(row);
        Point(0, 0);
        Frame(12);
        var place = row.Child("place")!.Get<Label>()!;
        Assert.Equal((gold, 1f), (place.Color, place.Dim));
        button.IsEnabled = false;
        Frame(12);
        // Disabling must show in Dim and leave the label's own gold alone.
        Assert.Equal(gold, place.Color);
        Assert.InRange(place.Dim, 0.1f, 0.9f);
    }
}
