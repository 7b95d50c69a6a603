namespace Vantor.Game;

/// <summary>The marks on maps and at the screen's edge, by the names of their pictures.</summary>
public static class MapSprites
{
    public const string Point = "point", Arrow = "arrow";

    /// <summary>Somebody who can be helped up, the middle of a battle royale's next zone, and a point to take.</summary>
    public const string Fallen = "grobik", ZoneCentre = "centerZone", Star = "star_minimap";

    public const string Flag = "flag_minimap";
}
