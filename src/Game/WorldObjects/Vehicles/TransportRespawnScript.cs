using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where a vehicle stands ready, and how long the map waits for the next one.</summary>
public class TransportRespawnScript : Component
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

    /// <summary>The master makes its vehicle, always the first kind; it belongs to the room and stays when he leaves.</summary>
    /// <param name="point">Its place in the map's list, by which all clients name it.</param>
    public void OrderToCreateTransport(int point)
    {
        if (Zolt.ASS3?.transportTemplates.FirstOrDefault() is not { } kind) return;
        Net.InstantiateForRoom(kind.Name, Transform.Position, Transform.Rotation)?.Send(Messages.RespawnPoint, point);
    }
}
