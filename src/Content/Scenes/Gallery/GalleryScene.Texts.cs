using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

public static partial class GalleryScene
{
    static SceneObject Texts() => Page("texts", Sizes(), Codes(), Fitting());

    static SceneObject Sizes()
    {
        var box = Column("Sizes");
        (string Name, int Size)[] sizes =
        [
            ("Small", Theme.SmallText), ("Normal", Theme.NormalText), ("Large", Theme.LargeText),
            ("Title", Theme.TitleText), ("Huge", Theme.HugeText),
        ];
        var y = 176f;
        foreach (var (name, size) in sizes)
        {
            box.Add(Kit.Text(name, $"{name} {size}", Left, y, size, pivot: Pivot.Left));
            box.Add(Kit.Text(name + " ru", "Ёжик", Right, y, size, Theme.QuietText, Pivot.Right));
            y -= size + 14;
        }
        var golden = Kit.Text("gradient", "Double kill!", 0, -64, Theme.HugeText);
        var letters = golden.Part<Label>();
        (letters.GradientTop, letters.GradientBottom) = (Color.Hex(0xFFE08A), Theme.Accent);
        box.Add(golden);
        box.Add(Kit.Text("points", "+50 points", 0, -96).Outlined());
        box.Add(Paragraph("pangram", -122, Theme.SmallText,
            "The quick brown fox jumps over the lazy dog. 0123456789\nСъешь же ещё этих мягких французских булок, да выпей чаю."));
        return box;
    }

    /// <summary>As wide as its column.</summary>
    static SceneObject Paragraph(string name, float y, int size, string text) =>
        Kit.Paragraph(name, text, Left, y, Inner, size, Theme.Text);

    static SceneObject Codes()
    {
        var box = Column("Codes");
        box.Add(Paragraph("styles", 190, Theme.NormalText,
            "[b]bold[/b], [i]leaning[/i], [u]underlined[/u], [s]struck[/s] and [b][i][u]all at once[/u][/i][/b]"));
        box.Add(Paragraph("colors", 126, Theme.NormalText,
            "[FFB02E]golden[-], [4CC25B]green with [E5544B]red[-] inside[-] and plain again. [ABC] is text, and so is [FF00."));
        var light = Paragraph("medium", 40, Theme.SmallText,
            "The lighter face is for long texts that one reads rather than sees: news, rules, the words of others.");
        light.Part<Label>().Style = FontStyle.Normal;
        box.Add(light);
        (string Text, Pivot Pivot)[] ways = [("left", Pivot.Left), ("in the middle", Pivot.Center), ("right", Pivot.Right)];
        foreach (var (place, (text, pivot)) in ways.Index())
            box.Add(Kit.Text(text, text, (place - 1) * Right, -50, Theme.SmallText, Theme.QuietText, pivot));
        const string lines = "Several lines stand\naround their middle\nwhen they are told to.";
        box.Add(Kit.Paragraph("centered", lines, 0, -76, Inner, Theme.NormalText, Theme.Text, Pivot.Top));
        box.Add(Turned("turned", "NEW", 90, -190, 14));
        box.Add(Turned("grown", "x2", -76, -190, 0, 1.4f));
        return box;
    }

    static SceneObject Turned(string name, string text, float x, float y, float angle, float scale = 1)
    {
        var sign = Kit.Box(name, x, y, 76, 34, Theme.Danger, depth: 1);
        sign.Add(Kit.Text("text", text, 0, 1));
        sign.Transform.LocalAngles = new Vector3(0, 0, angle);
        sign.Transform.LocalScale = new Vector3(scale);
        return sign;
    }

    static SceneObject Fitting()
    {
        var box = Column("Fitting");
        const string text = "A name that is longer than the room it has";
        (string Name, TextOverflow Overflow)[] ways =
            [("shrinks", TextOverflow.Shrink), ("is cut off", TextOverflow.Clamp), ("grows downward", TextOverflow.GrowDown)];
        var y = 184f;
        foreach (var (name, overflow) in ways)
        {
            box.Add(Kit.Text(name, name, Left, y, Theme.SmallText, Theme.QuietText, Pivot.Left));
            var room = overflow == TextOverflow.GrowDown ? 50 : 30;
            box.Add(Kit.Box(name + " room", 0, y - 13, Inner, room, Theme.Sunk, Pivot.Top, 1, "flat"));
            box.Add(Kit.At(name + " text", -128, y - 12 - room / 2f).With(new Label
            {
                Text = text,
                Width = 256,
                Height = 22,
                Overflow = overflow,
                Pivot = Pivot.Left,
                Depth = 3,
                Color = Theme.Text,
            }));
            y -= 66;
        }
        var card = Kit.Box("card", 0, -90, Inner, 100, Theme.Raised, depth: 1);
        card.Add(Kit.Text("name", "Otto", -122, 24, Theme.TitleText, pivot: Pivot.Left));
        card.Add(Kit.Text("rank", "Sergeant  -  720 rating", -122, 0, Theme.SmallText, Theme.QuietText, Pivot.Left));
        card.Add(Kit.Bar("bar", -32, -26, 180, 10, value: 0.62f, depth: 2));
        card.Add(Kit.Text("sum", "340 / 550", 122, -26, Theme.SmallText - 2, Theme.QuietText, Pivot.Right));
        box.Add(card);
        var score = Kit.Box("score", 0, -184, 240, 40, depth: 1, color: Theme.Sunk);
        score.Add(Kit.Box("blue", -84, 1, 66, 28, Color.Hex(0x3F86D6), depth: 2, sprite: "flat"));
        score.Add(Kit.Box("red", 84, 1, 66, 28, Theme.Danger, depth: 2, sprite: "flat"));
        score.Add(Kit.Text("a", "24", -84, 2, Theme.LargeText));
        score.Add(Kit.Text("time", "3:42", 0, 2, Theme.LargeText));
        score.Add(Kit.Text("b", "19", 84, 2, Theme.LargeText));
        box.Add(score);
        return box;
    }
}
