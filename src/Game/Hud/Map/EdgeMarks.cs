using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Arrows at the screen's edge towards those who are out of sight, and the marks of the game type; clear of the panels.</summary>
public class EdgeMarks : Component
{
    const int Side = 36, Top = 74, Foot = 88;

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
        foreach (var player in battle.playersInfo)
        {
            if (player.ps is not { } other || !Sightings.Shows(other, battle, avatar)) continue;
            var place = ScreenMarks.Place(camera, Sightings.PlaceOf(other));
            if (IsInSight(place)) continue;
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

    static bool IsInSight(Vector2 place) => MathF.Abs(place.X) < UiSpace.Width / 2f && MathF.Abs(place.Y) < UiSpace.Height / 2f;

    void Hold(ref Vector2 place)
    {
        float right = UiSpace.Width / 2f, top = UiSpace.Height / 2f;
        ScreenMarks.Hold(ref place, new Rect(Side - right, Foot - top, 2 * (right - Side), 2 * top - Top - Foot));
        var taken = kills.shownRows == 0 ? mapCorner : new Vector2(feedWidth, mapCorner.Y + kills.shownRows * kills.rowHeight);
        ScreenMarks.HoldBeside(ref place, new Vector2(right, top) - taken);
    }
}
