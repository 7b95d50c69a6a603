using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What lists and panels of the menu consist of: persons, quantities, what ends some day.</summary>
public static class Rows
{
    static Theme Theme => Theme.Current;

    /// <summary>A <see cref="PersonRow"/>. A click on it is the row's button's.</summary>
    public static SceneObject Person(int width, int height = 40)
    {
        var row = Kit.Box("person", 0, 0, width, height, Theme.Raised, depth: 1, sprite: "flat");
        var own = Kit.Box("own", -width / 2f, 0, 5, height, Theme.Accent, Pivot.Left, 2, "mark");
        var league = Kit.At("league", -width / 2f + 30, 0).With(new Picture { Width = height - 10, Height = height - 10, Depth = 2 });
        var name = Kit.Text("name", "", -width / 2f + 54, 0, pivot: Pivot.Left, width: width * 5 / 10);
        var note = Kit.Text("note", "", width / 2f - 90, 0, Theme.SmallText - 1, Theme.QuietText, Pivot.Right);
        var score = Kit.Text("score", "", width / 2f - 14, 0, Theme.NormalText, pivot: Pivot.Right);
        own.ActiveSelf = false;
        row.Parts.Add([own, league, name, note, score]);
        return row.With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), new PersonRow
        {
            own = own, league = league.Part<Picture>(),
            title = name.Part<Label>(), note = note.Part<Label>(), score = score.Part<Label>(),
        });
    }

    /// <summary>A row for a <see cref="FriendLine"/>: his name, and at the right whether he is there.</summary>
    /// <param name="room">Left free at the right end, for buttons; at the left if it is less than 0.</param>
    public static SceneObject Friend(int width, int height, int room, Func<Label, Label, FriendLine> make)
    {
        var (left, right) = (14 - Math.Min(room, 0) - width / 2f, width / 2f - 14 - Math.Max(room, 0));
        var name = Kit.Text("name", "", left, 0, pivot: Pivot.Left, width: (int)((right - left) * 0.65f));
        var state = Kit.Text("state", "", right, 0, Theme.SmallText, Theme.QuietText, Pivot.Right);
        return Kit.Box("friend", 0, 0, width, height, Theme.Raised, depth: 1, sprite: "flat").Holding(name, state)
            .With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), make(name.Part<Label>(), state.Part<Label>()));
    }

    /// <summary>A <see cref="NamedBar"/>; the place is the middle of the whole.</summary>
    public static SceneObject Quantity(string name, string title, float x, float y, int width, Color? color = null)
    {
        var heading = Kit.Text("title", title, -width / 2f, 9, Theme.SmallText, Theme.QuietText, Pivot.Left, width * 2 / 3);
        var value = Kit.Text("value", "", width / 2f, 9, Theme.SmallText, pivot: Pivot.Right);
        var bar = Kit.Bar("bar", 0, -8, width, 8, color);
        return Kit.At(name, x, y)
            .With(new NamedBar { title = heading.Part<Label>(), value = value.Part<Label>(), bar = bar.Part<ProgressBar>() })
            .Holding(heading, value, bar);
    }

    /// <summary>A <see cref="WeaponUpgradeParams"/>.</summary>
    public static SceneObject Comparison(string name, string title, float x, float y, int width)
    {
        var heading = Kit.Text("title", title, -width / 2f, 9, Theme.SmallText, Theme.QuietText, Pivot.Left, width / 2);
        var value = Kit.Text("value", "", width / 2f, 9, Theme.SmallText, pivot: Pivot.Right, width: width / 2);
        var longer = Kit.Bar("longer", 0, -8, width, 8);
        var stays = Kit.Box("stays", 0, -8, width, 8, Theme.Accent, depth: 4, sprite: "pill");
        stays.Add(new ProgressBar { Foreground = stays.Part<Sprite>() });
        return Kit.At(name, x, y).With(new WeaponUpgradeParams
        {
            value = value.Part<Label>(), slider = stays.Part<ProgressBar>(), slider2 = longer.Part<ProgressBar>(),
            gained = Theme.Go, lost = Theme.Danger,
        }).Holding(heading, value, longer, stays);
    }

    /// <summary>A title and what is to be said of it; the value is the last child.</summary>
    public static SceneObject Fact(string title, float x, float y, int width) => Kit.At(title, x, y).Holding(
        Kit.Text("title", title, -width / 2f, 0, Theme.SmallText, Theme.QuietText, Pivot.Left),
        Kit.Text("value", "", width / 2f, 0, pivot: Pivot.Right, width: width / 2));

    /// <summary>A <see cref="Game.Countdown"/>.</summary>
    public static SceneObject Countdown(string name, float x, float y, int size = 0, Pivot pivot = Pivot.Center, string format = "ui_timerformatdays")
    {
        var text = Kit.Text(name, "", x, y, size, Theme.Accent, pivot);
        return text.With(new Countdown { label = text.Part<Label>(), format = format });
    }
}
