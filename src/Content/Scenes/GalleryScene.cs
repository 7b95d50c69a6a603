using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Every widget in every state and size, to look at after a change of the theme: <c>./play --scene gallery</c>.</summary>
public static class GalleryScene
{
    static Theme Theme => Theme.Current;

    public static SceneObject Build() => new("gallery")
    {
        Parts = { Backdrop(), TopBar(), Column("left", Pivot.Left, 20 + 150, Buttons()), Column("middle", Pivot.Center, 0, Choices()), Column("right", Pivot.Right, -20 - 150, Rows()), Footer() },
    };

    static SceneObject Backdrop() => new("backdrop")
    {
        Parts =
        {
            new Panel { Depth = -10 },
            new SceneObject("sky") { Parts = { new Sprite { Name = "white", Color = Color.Hex(0x55708F) }, new Anchor { FillsWidth = true, FillsHeight = true } } },
        },
    };

    static SceneObject Column(string name, Pivot side, float offset, SceneObject content)
    {
        var column = new SceneObject(name) { Parts = { new Anchor { Side = side, Offset = new Vector2(offset, -6) } } };
        column.Add(content);
        return column;
    }

    static SceneObject TopBar()
    {
        var bar = new SceneObject("top")
        {
            Parts =
            {
                new Sprite { Name = "white", Height = 46, Pivot = Pivot.Top, Color = Theme.Panel },
                new Anchor { Side = Pivot.Top, FillsWidth = true },
            },
        };
        var tabs = Kit.At("tabs", 0, -23);
        string[] words = ["Play", "Arsenal", "Hero", "Магазин", "Missions"];
        for (var i = 0; i < words.Length; i++) tabs.Add(Kit.Tab(words[i], words[i], "pages", (i - 2) * 104, 0, 104, 46, i == 0));
        bar.Add(tabs);
        return new SceneObject("head")
        {
            Parts =
            {
                bar,
                new SceneObject("name") { Parts = { new Anchor { Side = Pivot.TopLeft, Offset = new Vector2(20, -23) }, Kit.Text("text", "VANTOR", 0, 0, Theme.TitleText, Theme.Accent, Pivot.Left) } },
                new SceneObject("money") { Parts = { new Anchor { Side = Pivot.TopRight, Offset = new Vector2(-80, -23) }, Kit.Box("box", 0, 0, 120, 32, Theme.Raised, depth: 1), Kit.Icon("coin", "circle", -42, 1, 18, 18, Theme.Accent), Kit.Text("sum", "12 450", 48, 1, pivot: Pivot.Right) } },
            },
        };
    }

    static SceneObject Buttons()
    {
        var box = Kit.Box("buttons", 0, 0, 300, 470);
        string[] states = ["normal", "under the pointer", "pressed", "disabled"];
        (string Word, Color Color)[] kinds = [("Options", Theme.Control), ("Play", Theme.Go), ("Leave", Theme.Danger), ("Buy", Theme.Accent)];
        for (var row = 0; row < kinds.Length; row++)
        {
            var style = Theme.ButtonOf(kinds[row].Color);
            ButtonLook[] looks = [style.Normal, style.Hover, style.Pressed, style.Disabled];
            for (var column = 0; column < looks.Length; column++)
            {
                var still = Kit.Button(states[column], kinds[row].Word, -105 + column * 70, 190 - row * 44, 64, 36, kinds[row].Color);
                if (still.Get<Button>() is { } button) button.Style = new ButtonStyle(looks[column], looks[column], looks[column], looks[column]);
                box.Add(still);
            }
        }
        box.Add(Kit.Button("play", "PLAY", 0, 0, 268, 72, Theme.Go));
        box.Add(Kit.Button("long", "A caption that is longer than its button", -68, -66, 132, 40));
        box.Add(Kit.Button("russian", "Захват флага", 68, -66, 132, 40, Theme.Accent));
        string[] icons = ["left", "right", "up", "down", "check", "cross", "plus", "minus"];
        for (var i = 0; i < icons.Length; i++) box.Add(Kit.IconButton(icons[i], icons[i], -115 + i % 4 * 50, -116 - i / 4 * 50, 40));
        box.Add(Kit.IconButton("small", "cross", 82, -116, 28));
        box.Add(Kit.IconButton("danger", "cross", 118, -116, 32, Theme.Danger));
        var off = Kit.Button("off", "Disabled", 99, -166, 76, 40);
        if (off.Get<Button>() is { } disabled) disabled.IsEnabled = false;
        box.Add(off);
        box.Add(Kit.Text("sizes", "15", -120, -212, Theme.SmallText));
        return box;
    }

    static SceneObject Choices()
    {
        var box = Kit.Box("choices", 0, 0, 300, 470);
        box.Add(Kit.Choice("ffa", "Free for all", "10 players, 5 minutes", "mode", 0, 196, 268, on: true));
        box.Add(Kit.Choice("teams", "Teams", "Blue against red", "mode", 0, 134, 268));
        box.Add(Kit.Check("sound", "Sound on", -120, 84, on: true));
        box.Add(Kit.Check("music", "Музыка", 20, 84, 120));
        box.Add(Kit.Slider("volume", 0, 46, 252, 0.65f));
        box.Add(Kit.Bar("progress", 0, 20, 268, 14, value: 0.62f));
        box.Add(Kit.Bar("health", -68, -4, 132, 14, Theme.Go, 0.92f));
        box.Add(Kit.Bar("low", 68, -4, 132, 14, Theme.Danger, 0.06f));
        box.Add(Kit.Input("input", "Your name", 0, -40, 268));
        var typed = Kit.Input("typed", "", 0, -90, 268);
        if (typed.Get<TextInput>() is { } input) input.Value = "Отто, the fastest of them all and more";
        box.Add(typed);
        box.Add(Kit.Paragraph("markup", "Plain, [b]bold[/b], [i]leaning[/i], [u]underlined[/u], [s]struck[/s], [FFB02E]golden[-] and [4CC25B]green with [E5544B]red[-] inside[-]. [ABC] is text.", -134, -124, 268, color: Theme.Text));
        var names = new[] { "Common", "Good", "Rare", "Epic", "Best" };
        for (var i = 0; i < names.Length; i++)
        {
            var card = Kit.Box(names[i], -112 + i * 56, -206, 50, 34, Theme.Rarity[Math.Min(i, Theme.Rarity.Count - 1)], depth: 1);
            card.Add(Kit.Text("text", names[i], 0, 1, Theme.SmallText, Theme.TextOn(card.Get<Sprite>()?.Color ?? Color.Black), width: 44));
            box.Add(card);
        }
        return box;
    }

    static SceneObject Rows()
    {
        var box = Kit.Box("rows", 0, 0, 300, 470);
        box.Add(Kit.Text("title", "Players", -134, 208, Theme.LargeText, pivot: Pivot.Left));
        box.Add(Kit.Text("count", "1 000", 134, 208, Theme.SmallText, Theme.QuietText, Pivot.Right));
        var list = Kit.List("list", 0, 46, 268, 280, 40, panelDepth: 1);
        list.Add(new GalleryRows { List = list.Get<RowList>() });
        box.Add(list);
        box.Add(Kit.Text("empty title", "Friends", -134, -120, Theme.LargeText, pivot: Pivot.Left));
        var empty = Kit.List("nobody", 0, -182, 268, 80, 40, emptyText: "Nobody is online.", panelDepth: 1);
        empty.Add(new GalleryRows { List = empty.Get<RowList>(), Count = 0 });
        box.Add(empty);
        return box;
    }

    static SceneObject Footer() => new("footer")
    {
        Parts =
        {
            new Anchor { Side = Pivot.Bottom, Offset = new Vector2(0, 24) },
            Kit.Text("sizes", "[9FB0C3]Sizes[-]", -230, 0, Theme.SmallText),
            Kit.Text("a", "Small 15", -150, 0, Theme.SmallText), Kit.Text("b", "Normal 18", -50, 0), Kit.Text("c", "Large 22", 70, 0, Theme.LargeText), Kit.Text("d", "Title 26", 200, 0, Theme.TitleText),
        },
    };
}
