using Vantor.Engine.Ui;

namespace Vantor.Engine.Tests.Ui;

/// <summary>The shapes of letters, as they come out of the font's file and the painter.</summary>
public class LetterTests
{
    const int Columns = 11, Rows = 9;

    /// <summary>Round strokes with and without a hole, slanting ones, and a mark above.</summary>
    const string Word = "Oe8Й";

    static readonly string[] drawings =
    [
        "...........   ...........   ...........   ...........",
        "..#######..   ..#######..   ..#######..   ...#####...",
        ".###...###.   .###...###.   .###...###.   ###.....###",
        ".##.....##.   ###.....##.   .###...###.   ###....####",
        ".##.....###   ###########   ...#####...   ###...#####",
        ".##.....##.   ###........   .###...###.   ###.###.###",
        ".###...###.   .###...###.   .##.....##.   ######..###",
        "..#######..   ..########.   .####.####.   ####....###",
        "....###....   ...........   ....###....   ###.....###",
    ];

    [Fact]
    public void Letters_look_like_themselves()
    {
        var quads = new List<GlyphQuad>();
        Font.Bold.Write(Word, 64, quads);
        Assert.Equal(drawings, Enumerable.Range(0, Rows).Select(row => string.Join("   ", quads.Select(quad => Line(quad, row)))));
    }

    /// <summary>One line of a letter's picture, seen from afar.</summary>
    static string Line(GlyphQuad quad, int row)
    {
        var (texture, area) = (Font.Texture, quad.Source);
        var y = (int)((area.Top - area.Height * (row + 0.5f) / Rows) * texture.Height);
        return string.Concat(Enumerable.Range(0, Columns).Select(column =>
        {
            var x = (int)((area.X + area.Width * (column + 0.5f) / Columns) * texture.Width);
            return texture.Pixels[y * texture.Width + x].A > 127 ? '#' : '.';
        }));
    }
}
