using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Arrows at the screen's edge towards those who are out of sight, and the marks of the game type; clear of the panels.</summary>
public class EdgeMarks : Component
{
    const int Side = 20, Most = 3;
    const float Apart = 24;

    readonly (Pawn? Who, float Distance)[] nearest = new (Pawn?, float)[Most];

    public required MarkPool marks;
    public required MiniMap map;
    public required HUDKills kills;

    /// <summary>Where the panels stand; the map's has the kill feed below it, which comes and goes.</summary>
    public required HudCorner[] panels;
    public required HudCorner mapCorner;
    public required float feedWidth;

    protected override void OnLateUpdate()
    {
        if (Zolt.BCS is not { ps: { IsAlive: true } avatar } battle || Camera.Main is not { } camera) return;
        marks.Begin();
        FindNearest(battle, avatar, camera);
        ShowNearest(battle, camera);
        foreach (var point in map.customPoints)
            marks.Set(Object, point.spriteName.Length > 0 ? point.spriteName : MapSprites.Point, Held(camera, point.position), point.color);
        marks.End();
    }

    /// <summary>One arrow is enough for several who stand together.</summary>
    void ShowNearest(BattleControllerScript battle, Camera camera)
    {
        Span<Vector2> shown = stackalloc Vector2[Most];
        var count = 0;
        foreach (var (other, _) in nearest)
        {
            if (other is null) return;
            var place = Held(camera, Sightings.PlaceOf(other));
            if (IsNear(place, shown[..count])) continue;
            shown[count++] = place;
            marks.Set(Object, MapSprites.Arrow, place, Sightings.ColorOf(other, battle), MathF.Atan2(place.Y, place.X) / Angles.ToRadians);
        }
    }

    static bool IsNear(Vector2 place, ReadOnlySpan<Vector2> others)
    {
        foreach (var other in others)
            if (Vector2.Distance(place, other) < Apart) return true;
        return false;
    }

    /// <summary>Finds the foes who are nearest: only they get an arrow, since ten would say nothing.</summary>
    void FindNearest(BattleControllerScript battle, PlayerScript avatar, Camera camera)
    {
        Array.Clear(nearest);
        foreach (var player in battle.playersInfo)
            if (player.ps is { } other && Sightings.Shows(other, battle, avatar)) Consider(other, avatar, camera);
        foreach (var monster in MonsterScript.All)
            if (Sightings.Shows(monster)) Consider(monster, avatar, camera);
    }

    void Consider(Pawn other, PlayerScript avatar, Camera camera)
    {
        if (IsInSight(ScreenMarks.Place(camera, Sightings.PlaceOf(other)))) return;
        var found = (Who: (Pawn?)other, Distance: Vector3.Distance(Sightings.PlaceOf(other), avatar.Transform.Position));
        for (var place = 0; place < nearest.Length; place++)
            if (nearest[place].Who is null || found.Distance < nearest[place].Distance) (nearest[place], found) = (found, nearest[place]);
    }

    static bool IsInSight(Vector2 place) => MathF.Abs(place.X) < UiSpace.Width / 2f && MathF.Abs(place.Y) < UiSpace.Height / 2f;

    /// <summary>The place on the screen, or at its edge in that direction, beside the panels.</summary>
    Vector2 Held(Camera camera, Vector3 point)
    {
        var place = ScreenMarks.Place(camera, point);
        float right = UiSpace.Width / 2f, top = UiSpace.Height / 2f;
        ScreenMarks.Hold(ref place, new Rect(Side - right, Side - top, 2 * (right - Side), 2 * (top - Side)));
        foreach (var panel in panels) ScreenMarks.HoldOutside(ref place, panel.Area);
        if (kills.shownRows > 0)
            ScreenMarks.HoldOutside(ref place, mapCorner.AreaOf(new Vector2(feedWidth, mapCorner.taken.Y + kills.shownRows * kills.rowHeight)));
        return place;
    }
}
