using System.Numerics;

namespace Vantor.Engine.Ui;

// What a player clicks, chooses, sets and types into.
partial class Kit
{
    /// <summary>
    /// Without a colour it is of slate; <see cref="Theme.Go"/> and <see cref="Theme.Danger"/> are for what starts and what
    /// destroys.
    /// </summary>
    public static SceneObject Button(string name, string text, float x, float y, int width = 200, int height = 48,
        Color? color = null, Callback? click = null, int depth = 1)
    {
        var button = Pushed(name, x, y, width, height, color, click, depth);
        var caption = Text("text", text, 0, 1, TextSize(height), width: width - 2 * Theme.Space, depth: depth + 1);
        caption.Part<Label>().Height = height - Theme.Space;      // a long one takes two lines
        button.Add(caption);
        return button;
    }

    /// <summary>A button with a picture in place of words.</summary>
    public static SceneObject IconButton(string name, string sprite, float x, float y, int side = 44,
        Color? color = null, Callback? click = null, int depth = 1)
    {
        var button = Pushed(name, x, y, side, side, color, click, depth);
        button.Add(Icon("icon", sprite, 0, 1, side * 5 / 9, side * 5 / 9, Theme.TextOn(color ?? Theme.Control), depth + 1));
        return button;
    }

    static int TextSize(int height) => height >= 64 ? Theme.HugeText * height / 90 : height >= 40 ? Theme.NormalText : Theme.SmallText;

    static SceneObject Pushed(string name, float x, float y, int width, int height, Color? color, Callback? click, int depth)
    {
        var button = new Button { Style = Theme.ButtonOf(color ?? Theme.Control) };
        if (click is { } callback) button.Clicked.Add(callback);
        return Box(name, x, y, width, height, color ?? Theme.Control, depth: depth).With(new HitBox(), button, new ClickSound());
    }

    // ---- choices ----

    /// <summary>A box to tick with a text beside it; the place is that of the box.</summary>
    public static SceneObject Check(string name, string text, float x, float y, int width = 240, bool on = false, int depth = 1)
    {
        const int side = 28;
        var mark = Icon("mark", "check", 0, 0, 22, 22, Theme.Accent, depth + 1);
        var check = Box(name, x, y, side, side, Theme.Sunk, depth: depth, sprite: "flat");
        check.Add(mark);
        check.Add(Text("text", text, side / 2 + 10, 0, pivot: Pivot.Left, width: width - side - 10, depth: depth + 1));
        var style = new ButtonStyle(
            new ButtonLook(Theme.Sunk, Theme.Text),
            new ButtonLook(Theme.Control, Theme.Text),
            new ButtonLook(Theme.Raised, Theme.Text),
            new ButtonLook(Theme.Sunk.WithAlpha(0.4f), Theme.QuietText.WithAlpha(0.65f)));
        return check.With(new HitBox { Center = new Vector2((width - side) / 2f, 0), Size = new Vector2(width, side + 8) },
            new Button { Style = style }, new Toggle { Mark = mark, StartsOn = on }, new ClickSound());
    }

    /// <summary>One of a row of words, of which the chosen one is underlined.</summary>
    public static SceneObject Tab(string name, string text, string group, float x, float y, int width = 120, int height = 44,
        bool on = false, int depth = 1)
    {
        var mark = Box("mark", 0, -height / 2f + 2, width - 4 * Theme.Space, 4, Theme.Accent, depth: depth + 1, sprite: "pill");
        var tab = At(name, x, y);
        tab.Add(Text("text", text, 0, 1, width: width - 2 * Theme.Space, depth: depth + 1));
        tab.Add(mark);
        return tab.With(new HitBox { Size = new Vector2(width, height) }, new Button(), new Toggle
        {
            Mark = mark, Group = group, StartsOn = on, LitStyle = Words(Theme.Text), UnlitStyle = Words(Theme.QuietText),
        }, new ClickSound());

        static ButtonStyle Words(Color color) => new(
            new ButtonLook(Text: color),
            new ButtonLook(Text: Theme.Text),
            new ButtonLook(Text: Theme.Accent),
            new ButtonLook(Text: Theme.QuietText.WithAlpha(0.5f)));
    }

    /// <summary>A card with a title and a line below it, of which one of a group is chosen.</summary>
    public static SceneObject Choice(string name, string title, string note, string group, float x, float y,
        int width = 300, int height = 56, bool on = false, int depth = 1)
    {
        var mark = Box("mark", -width / 2f, 0, 5, height, Theme.Accent, Pivot.Left, depth + 1, "mark");
        var card = Box(name, x, y, width, height, depth: depth);
        var left = -width / 2f + 18;
        var room = width - 34;
        card.Add(Text("title", title, left, note.Length == 0 ? 1 : 10, pivot: Pivot.Left, width: room, depth: depth + 1));
        if (note.Length > 0)
            card.Add(Text("note", note, left, -12, Theme.SmallText - 1, Theme.QuietText, Pivot.Left, room, depth + 1));
        card.Add(mark);
        return card.With(new HitBox(), new Button(), new Toggle
        {
            Mark = mark, Group = group, StartsOn = on,
            LitStyle = Theme.QuietButton(Theme.Raised) with { Normal = new ButtonLook(Theme.Raised) },
            UnlitStyle = Theme.QuietButton(Theme.Panel.WithAlpha(1)),
        }, new ClickSound());
    }

    // ---- values ----

    public static SceneObject Bar(string name, float x, float y, int width, int height = 12, Color? color = null, float value = 0,
        Pivot pivot = Pivot.Center, int depth = 1)
    {
        var bar = Box(name, x, y, width, height, Theme.Sunk, pivot, depth, "pill");
        var inset = height > 8 ? 2 : 0;
        var centre = new Vector2(width, height) * (new Vector2(0.5f) - pivot.Part);
        var fill = Box("fill", centre.X, centre.Y, width - 2 * inset, height - 2 * inset, color ?? Theme.Accent,
            depth: depth + 1, sprite: "pill");
        bar.Add(fill);
        return bar.With(new ProgressBar { Foreground = fill.Get<Sprite>(), Value = value });
    }

    public static SceneObject Slider(string name, float x, float y, int width, float value = 0, int depth = 1)
    {
        const int thickness = 8, thumbSide = 24;
        var slider = Box(name, x, y, width, thickness, Theme.Sunk, depth: depth, sprite: "pill");
        var fill = Box("fill", 0, 0, width, thickness, Theme.Accent, depth: depth + 1, sprite: "pill");
        var thumb = Icon("thumb", "knob", 0, 0, thumbSide, thumbSide, Theme.Text, depth + 2);
        slider.Add(fill);
        slider.Add(thumb);
        return slider.With(new HitBox { Size = new Vector2(width + thumbSide, thumbSide + 8) },
            new Slider { Background = slider.Get<Sprite>(), Foreground = fill.Get<Sprite>(), Thumb = thumb, Value = value });
    }

    public static SceneObject Input(string name, string placeholder, float x, float y, int width, int height = 44, int depth = 1)
    {
        var input = Box(name, x, y, width, height, Theme.Sunk, depth: depth, sprite: "flat");
        var text = Text("text", "", -width / 2f + 12, 0, pivot: Pivot.Left, depth: depth + 2);
        var frame = Box("focus", 0, 0, width, height, Theme.Accent, depth: depth + 1, sprite: "frame");
        input.Add(text);
        input.Add(frame);
        return input.With(new HitBox(), new TextInput { Label = text.Get<Label>(), Placeholder = placeholder, FocusMark = frame });
    }
}
