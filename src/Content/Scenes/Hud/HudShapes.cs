using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The white pictures of the HUD by name.</summary>
static class HudShapes
{
    public const string Grenade = "grenade", Mine = "mine", Skull = "skull";

    public static Atlas Load()
    {
        var atlas = new Atlas();
        foreach (var name in Table.Read("weapons", row => row["model"]).Append(Grenade).Append(Mine).Append(Skull).Distinct())
            if (Assets.Load<Texture>(GameContent.Shapes + name) is { } shape) atlas.Add(name, shape);
        // A red arrow without its dark edge is lost before bricks.
        AddMark(MapSprites.Arrow, Outline.Polygon(32, 16, 1, 31, 7, 16, 1, 1), Outline.Polygon(26, 16, 7, 25, 11, 16, 7, 7));
        AddMark(MapSprites.Point, Outline.Circle(16, 16, 15), Outline.Circle(16, 16, 11));
        AddMark(MapSprites.ZoneCentre, Outline.Circle(16, 16, 15), Outline.Box(4, 4, 24, 24, 12).AddBox(9, 9, 14, 14, 7, hole: true));
        AddMark(MapSprites.Fallen, Cross(3), Cross(0));
        AddMark(MapSprites.Star, Star(16), Star(12));
        AddMark(MapSprites.Flag, Flag(2), Flag(0));
        return atlas;

        void AddMark(string name, Outline edge, Outline shape) =>
            atlas.Add(name, new Drawing(32, 32).Fill(edge, GameTheme.Night).Fill(shape, Color.White));
    }

    static Outline Cross(float edge) =>
        Outline.Box(13 - edge, 4 - edge, 6 + 2 * edge, 24 + 2 * edge, 1).AddBox(7 - edge, 17 - edge, 18 + 2 * edge, 6 + 2 * edge, 1);

    static Outline Flag(float edge) =>
        Outline.Box(8 - edge, 3 - edge, 4 + 2 * edge, 26 + 2 * edge, 1).AddBox(8 - edge, 15 - edge, 19 + 2 * edge, 14 + 2 * edge, 1);

    static Outline Star(float radius)
    {
        const int points = 10;
        var corners = new float[2 * points];
        for (var i = 0; i < points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
            var reach = i % 2 == 0 ? radius : radius * 0.45f;
            (corners[2 * i], corners[2 * i + 1]) = (16 + sin * reach, 16 + cos * reach);
        }
        return Outline.Polygon(corners);
    }
}
