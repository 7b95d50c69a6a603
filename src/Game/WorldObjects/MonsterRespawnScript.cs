using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where monsters come into the map.</summary>
public class MonsterRespawnScript : Component
{
    static readonly int[] secToRespawn = [10, 30, 60, 120, 300, 600, 1800, 99999999];

    public int x, y, z;

    /// <summary>The monster's number, and how long it stays away after its death, from 0 to 7.</summary>
    public int type, respawnTime;

    /// <summary>In seconds.</summary>
    public int Delay => secToRespawn[Math.Clamp(respawnTime, 0, secToRespawn.Length - 1)];

    protected override void OnCreate()
    {
        var at = Transform.Position;
        (x, y, z) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
    }
}
