using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where a vehicle stands ready, and how long the map waits for the next one.</summary>
public class TransportRespawnScript : RespawnPoint
{
    /// <summary>The master makes its vehicle, always the first kind; it belongs to the room and stays when he leaves.</summary>
    /// <param name="point">Its place in the map's list, by which all clients name it.</param>
    public void OrderToCreateTransport(int point)
    {
        if (Zolt.ASS3?.transportTemplates.FirstOrDefault() is not { } kind) return;
        Net.InstantiateForRoom(kind.Name, Transform.Position, Transform.Rotation)?.Send(Messages.RespawnPoint, point);
    }
}
