using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A place of the map that brings something again, some time after it was lost.</summary>
public abstract class RespawnPoint : Component
{
    static readonly int[] secToRespawn = [10, 30, 60, 120, 300, 600, 1800, 99999999];

    public int x, y, z;

    /// <summary>The place of its wait in a table: from 10 seconds to never.</summary>
    public int respawnTime;

    public int SecondsToRespawn => secToRespawn[Math.Clamp(respawnTime, 0, secToRespawn.Length - 1)];

    protected override void OnCreate()
    {
        var at = Transform.Position;
        (x, y, z) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
    }
}
