using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;
using static Vantor.Game.MissionType;

namespace Vantor.Content;

/// <summary>A small white picture for each kind of mission.</summary>
static class MissionShapes
{
    public static Atlas Build()
    {
        var atlas = new Atlas();
        // An arrow out of an open door.
        Add(reachTheExit, Outline.Box(3, 26, 14, 3, 1).AddBox(3, 3, 3, 26, 1).AddBox(3, 3, 14, 3, 1), Outline.Box(11, 13, 11, 6, 1), Outline.Polygon(20, 8, 20, 24, 30, 16));
        // A shield.
        Add(holdNSeconds, Outline.Polygon(16, 2, 6, 9, 5, 26, 16, 30, 27, 26, 26, 9));
        // A crosshair.
        Add(killNMonsters, Ring(16, 16, 11), Outline.Box(14.5f, 22, 3, 9, 1).AddBox(14.5f, 1, 3, 9, 1).AddBox(1, 14.5f, 9, 3, 1).AddBox(22, 14.5f, 9, 3, 1));
        // A stopwatch.
        Add(killNMonstersInMSeconds, Ring(16, 14, 12.5f), Outline.Box(12, 28, 8, 3, 1), Outline.Box(14.5f, 12.5f, 3, 9, 1).AddBox(14.5f, 12.5f, 7, 3, 1));
        // A rush to a line.
        Add(reachTheExitInTime, Chevron(1), Chevron(12), Outline.Box(26, 4, 4, 24, 1));
        return atlas;

        void Add(MissionType kind, params ReadOnlySpan<Outline> parts)
        {
            var drawing = new Drawing(32, 32);
            foreach (var part in parts) drawing.Fill(part, Color.White);
            atlas.Add(MissionTab.KindShape + (int)kind, drawing);
        }
    }

    static Outline Ring(float x, float y, float radius) =>
        Outline.Box(x - radius, y - radius, 2 * radius, 2 * radius, radius).AddBox(x - radius + 3, y - radius + 3, 2 * radius - 6, 2 * radius - 6, radius - 3, hole: true);

    static Outline Chevron(float x) => Outline.Polygon(x + 12, 16, x + 3, 26, x, 23, x + 6, 16, x, 9, x + 3, 6);
}
