using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>The sign that turns while the player waits for the server: a ring of blocks, of which one is lit after the other.</summary>
static class Spinner
{
    const int Side = 64, Blocks = 8, BlockSide = 10, Radius = 20;

    public static Texture[] Build() => [.. Enumerable.Range(0, Blocks).Select(Paint)];

    /// <summary>The same for a picture that is still on its way.</summary>
    public static SceneObject Sign() => new("loading")
    {
        Parts = { new Picture { Width = Side, Height = Side, Depth = 10 }, new PictureWheel { Pictures = Build() } },
    };

    static Texture Paint(int lit)
    {
        var pixels = new Color32[Side * Side];
        for (var block = 0; block < Blocks; block++)
        {
            var (sin, cos) = MathF.SinCos(block * MathF.Tau / Blocks);
            var age = (lit - block + Blocks) % Blocks / (float)Blocks;
            Fill(pixels, new Vector2(sin, cos) * Radius, Theme.Current.Accent.WithAlpha(1 - 0.85f * age));
        }
        return new Texture(Side, Side, pixels) { Name = $"waiting {lit}" };
    }

    static void Fill(Color32[] pixels, Vector2 centre, Color32 color)
    {
        int left = (int)MathF.Round(Side / 2 + centre.X - BlockSide / 2), foot = (int)MathF.Round(Side / 2 + centre.Y - BlockSide / 2);
        for (var y = foot; y < foot + BlockSide; y++) pixels.AsSpan(y * Side + left, BlockSide).Fill(color);
    }
}
