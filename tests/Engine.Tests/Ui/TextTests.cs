using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine.Tests.Ui;

public class TextTests
{
    public TextTests() => Runtime.Start(headless: true);

    [Theory]
    [InlineData("[FF0000]red[-] and [b]bold[/b]", "red and bold")]
    [InlineData("[ABC] [x] [12345G] [/q] [] ] [", "[ABC] [x] [12345G] [/q] [] ] [")]
    [InlineData("[[b]b]sly[[-]/b]", "sly")]
    [InlineData("open [FF00", "open [FF00")]
    [InlineData(null, "")]
    public void Only_codes_are_stripped(string? text, string stripped)
    {
        Assert.Equal(stripped, Markup.Strip(text));
        Assert.Equal(new Label { Text = stripped, Markup = false }.PrintedSize.X, new Label { Text = Markup.Strip(text) }.PrintedSize.X);
    }

    [Fact]
    public void Codes_take_no_room_and_nest()
    {
        var plain = new Label { Text = "one two three" };
        var coded = new Label { Text = "[b]one [FF0000]two[b][-][/b] three" };
        Assert.Equal(plain.PrintedSize, coded.PrintedSize);
        var items = coded.Block.Items;
        Assert.Equal(new Color32(255, 0, 0), items[4].Color);
        Assert.Null(items[^1].Color);
        Assert.Equal(FontStyle.Bold, items[^1].Style);
    }

    [Fact]
    public void Lines_break_between_words_and_keep_their_codes()
    {
        var label = new Label { Size = 20 };
        var width = Font.Bold.Width("one two", 20) + 1;
        Assert.Equal(["one two", "three", "", "four"], label.Wrap("one two three\n\nfour", width));
        Assert.Equal(["[FF0000]one two", "[FF0000]three[-] x"], label.Wrap("[FF0000]one two three[-] x", width));
        Assert.True(label.Wrap("immeasurably", 30).Count > 2);
        Assert.Equal("immeasurably", string.Concat(label.Wrap("immeasurably", 30)));
    }

    [Fact]
    public void A_text_that_is_too_large_shrinks_ends_or_grows()
    {
        const string text = "a text that is much longer than its label";
        Label Of(TextOverflow overflow) => new() { Text = text, Size = 20, Width = 150, Height = 20, Overflow = overflow };
        var shrunk = Of(TextOverflow.Shrink);
        Assert.InRange(shrunk.PrintedSize.X, 1, 150);
        Assert.InRange(shrunk.PrintedSize.Y, 1, 20);
        Assert.False(new Label { Text = "unbreakable", Size = 20, Width = 80, Height = 40, Overflow = TextOverflow.Shrink }.Block.Broken);
        var clamped = Of(TextOverflow.Clamp);
        Assert.InRange(clamped.PrintedSize.X, 100, 150);
        Assert.Equal(20, clamped.Block.Size);
        Assert.Single(clamped.Block.Lines);
        var grown = Of(TextOverflow.Grow);
        Assert.True(grown.Width > 300);
        Assert.Equal(grown.Width, (int)MathF.Ceiling(grown.PrintedSize.X));
        Assert.True(Of(TextOverflow.GrowDown).Height >= 60);
    }

    [Fact]
    public void A_label_follows_each_change()
    {
        var label = new Label { Text = "one two", Size = 20 };
        var before = label.PrintedSize;
        label.Size = 40;
        Assert.Equal(before.X * 2, label.PrintedSize.X, 1f);
        label.Text = "one";
        Assert.InRange(label.PrintedSize.X, 1, before.X * 1.5f);
        (label.Text, label.Size, label.Width, label.Overflow) = ("one two", 20, 60, TextOverflow.GrowDown);
        Assert.Equal(2, label.Block.Lines.Count);
    }

    [Fact]
    public void Bounds_are_those_of_the_printed_text()
    {
        var label = new Label { Text = "ab", Size = 20, Width = 200, Height = 60, Overflow = TextOverflow.Clamp, Pivot = Pivot.Left };
        _ = new SceneObject("label") { Parts = { label } };
        Assert.Equal((0, -10, 10), (label.Bounds.Min.X, label.Bounds.Min.Y, label.Bounds.Max.Y));
        Assert.Equal(Font.Bold.Width("ab", 20), label.Bounds.Size.X, 0.01f);
        label.Text = null;
        Assert.Equal(Vector3.Zero, label.Bounds.Size);
    }

    [Fact]
    public void The_font_has_latin_and_cyrillic_letters_that_stand_on_one_line()
    {
        foreach (var letter in "AZazАЯЁаяёЖщ0123456789") Assert.NotEqual(0, Font.Bold.Glyph(letter));
        Assert.True(Font.Bold.Width("AV", 100) < Font.Bold.Width("A", 100) + Font.Bold.Width("V", 100));
        Assert.Equal(Font.Bold.Width("AV", 100), new Label { Text = "AV", Size = 100 }.PrintedSize.X, 0.01f);

        var quads = new List<GlyphQuad>();
        var width = Font.Bold.Write("Ёж x", 32, quads);
        Assert.Equal(3, quads.Count);
        Assert.InRange(quads[0].Place.X, -width / 2 - 0.1f, -width / 2 + 0.1f);
        var letterPixels = PixelsOf(quads[2]);
        Assert.Contains(letterPixels, pixel => pixel.A == 255);
        Assert.All(letterPixels, pixel => Assert.Equal(255, pixel.R));
    }

    static List<Color32> PixelsOf(GlyphQuad quad)
    {
        var texture = Font.Texture;
        var pixels = new List<Color32>();
        for (var y = (int)MathF.Round(quad.Source.Y * texture.Height); y < (int)MathF.Round(quad.Source.Top * texture.Height); y++)
            for (var x = (int)MathF.Round(quad.Source.X * texture.Width); x < (int)MathF.Round(quad.Source.Right * texture.Width); x++)
                pixels.Add(texture.Pixels[y * texture.Width + x]);
        return pixels;
    }
}
