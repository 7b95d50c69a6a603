using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>The white pictures of the HUD by name.</summary>
static class HudShapes
{
    public const string Arrow = "arrow", Grenade = "grenade", Mine = "mine", Skull = "skull";

    public static Atlas Load()
    {
        var atlas = new Atlas { Name = "shapes" };
        foreach (var name in Table.Read("weapons", row => row["model"]).Append(Grenade).Append(Mine).Append(Skull).Distinct())
            if (Assets.Load<Texture>(GameContent.Shapes + name) is { } shape) atlas.Add(name, shape);
        // A red arrow without its dark edge is lost before bricks.
        var edge = Outline.Polygon(28, 16, 13, 31, 4, 22, 10, 16, 4, 10, 13, 1);
        var shaft = Outline.Polygon(23, 16, 13, 26, 9, 22, 15, 16, 9, 10, 13, 6);
        atlas.Add(Arrow, new Drawing(32, 32).Fill(edge, GameTheme.Night).Fill(shaft, Color.White));
        return atlas;
    }
}
