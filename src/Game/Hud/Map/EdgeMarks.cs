using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Arrows at the screen's edge towards those who are out of sight, and the marks of the game type; clear of the panels.</summary>
public class EdgeMarks : Component
{
    const int Side = 36, Top = 74, Foot = 88, Most = 3;

    readonly (PlayerScript? Who, float Distance)[] nearest = new (PlayerScript?, float)[Most];

    public required MarkPool marks;
    public required MiniMap map;
    public required HUDKills kills;

    /// <summary>What the map takes of the upper right corner, and how wide the kill feed below it is.</summary>
    public required Vector2 mapCorner;
    public required float feedWidth;

    protected override void OnLateUpdate()
    {
        if (Zolt.BCS is not { ps: { IsAlive: true } avatar } battle || Camera.Main is not { } camera) return;
        marks.Begin();
        FindNearest(battle, avatar, camera);
        foreach (var (other, _) in nearest)
        {
            if (other is null) continue;
            var place = ScreenMarks.Place(camera, Sightings.PlaceOf(other));
            Hold(ref place);
            marks.Set(Object, MapSprites.Arrow, place, Sightings.ColorOf(other, battle), MathF.Atan2(place.Y, place.X) / Angles.ToRadians);
        }
        foreach (var point in map.customPoints)
        {
            var place = ScreenMarks.Place(camera, point.position);
            Hold(ref place);
            marks.Set(Object, point.spriteName.Length > 0 ? point.spriteName : MapSprites.Point, place, point.color);
        }
        marks.End();
    }

    /// <summary>Only the next ones: ten arrows would say nothing.</summary>
    void FindNearest(BattleControllerScript battle, PlayerScript avatar, Camera camera)
    {
        Array.Clear(nearest);
        foreach (var player in battle.playersInfo)
        {
            if (player.ps is not { } other || !Sightings.Shows(other, battle, avatar)) continue;
            if (IsInSight(ScreenMarks.Place(camera, Sightings.PlaceOf(other)))) continue;
            var found = (Who: (PlayerScript?)other, Distance: Vector3.Distance(Sightings.PlaceOf(other), avatar.Transform.Position));
            for (var place = 0; place < nearest.Length; place++)
                if (nearest[place].Who is null || found.Distance < nearest[place].Distance) (nearest[place], found) = (found, nearest[place]);
        }
    }

    static bool IsInSight(Vector2 place) => MathF.Abs(place.X) < UiSpace.Width / 2f && MathF.Abs(place.Y) < UiSpace.Height / 2f;

    void Hold(ref Vector2 place)
    {
        float right = UiSpace.Width / 2f, top = UiSpace.Height / 2f;
        ScreenMarks.Hold(ref place, new Rect(Side - right, Foot - top, 2 * (right - Side), 2 * top - Top - Foot));
        var taken = kills.shownRows == 0 ? mapCorner : new Vector2(feedWidth, mapCorner.Y + kills.shownRows * kills.rowHeight);
        ScreenMarks.HoldBeside(ref place, new Vector2(right, top) - taken);
    }
}
