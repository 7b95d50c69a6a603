using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Where places of the world lie on the screen, in its units from the centre with y upward.</summary>
public static class ScreenMarks
{
    /// <summary>A place behind the camera lies in its direction, far outside the screen.</summary>
    public static Vector2 Place(Camera camera, Vector3 point)
    {
        var pixel = camera.WorldToScreen(point);
        var place = UiSpace.FromPixel(new Vector2(pixel.X, pixel.Y));
        if (pixel.Z > 0) return place;
        var way = place == Vector2.Zero ? -Vector2.UnitY : -Vector2.Normalize(place);      // the camera sees it mirrored
        return way * (UiSpace.Width + UiSpace.Height);
    }

    /// <summary>Brings a place into an area along its line to the screen's centre; true if it lay outside.</summary>
    public static bool Hold(ref Vector2 place, Rect area)
    {
        var part = 1f;
        if (place.X > area.Right) part = Math.Min(part, area.Right / place.X);
        if (place.X < area.X) part = Math.Min(part, area.X / place.X);
        if (place.Y > area.Top) part = Math.Min(part, area.Top / place.Y);
        if (place.Y < area.Y) part = Math.Min(part, area.Y / place.Y);
        place *= part;
        return part < 1;
    }

    /// <summary>Brings a place out of an area that something else takes, along its line to the screen's centre.</summary>
    public static void HoldOutside(ref Vector2 place, Rect taken)
    {
        if (!taken.Contains(place) || taken.Contains(Vector2.Zero)) return;
        var part = Math.Max(Entry(place.X, taken.X, taken.Right), Entry(place.Y, taken.Y, taken.Top));
        place *= part;

        // The part of the way from the centre at which it comes between these two; 0 where the centre lies between them.
        static float Entry(float place, float from, float to) => from > 0 ? from / place : to < 0 ? to / place : 0;
    }

    /// <summary>The way over the ground from one place to another as the camera sees it: degrees from the right, counter-clockwise.</summary>
    public static float Angle(Camera camera, Vector3 from, Vector3 to)
    {
        var (way, right) = (to - from, camera.Transform.Right);
        var ahead = Vector3.Cross(right, Vector3.UnitY);
        return MathF.Atan2(Vector3.Dot(way, ahead), Vector3.Dot(way, right)) / Angles.ToRadians;
    }
}
