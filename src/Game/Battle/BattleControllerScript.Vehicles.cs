using Vantor.Engine;

namespace Vantor.Game;

// The master sees to it that every vehicle point of the map has its vehicle; one tick for all game types that have them.
partial class BattleControllerScript
{
    const float lastCheckTransportDeltaTime = 2;

    float lastCheckTransportTime;

    public void TransportRespawnTick()
    {
        if (Time.Now - lastCheckTransportTime <= lastCheckTransportDeltaTime || Zolt.WHS is not { transportRespawnS.Length: > 0 } world) return;
        lastCheckTransportTime = Time.Now;
        var transports = Scenes.All<TransportScript>();
        for (var point = 0; point < world.transportRespawnS.Length; point++)
        {
            if (transports.Any(vehicle => vehicle.transportId == point)) continue;
            ref var lost = ref world.transportLastDieTime[point];
            if (!Net.Client.IsMaster)
            {
                if (lost == WorldHolderScript.LongAgo) lost = Time.Now;          // a client that came late, and may become the master, counts from now
                continue;
            }
            if (lost > Time.Now) lost = WorldHolderScript.LongAgo;               // it was said to be alive, and has gone without a word
            if (Time.Now - lost > world.transportRespawnS[point].SecondsToRespawn) NO.RequestToRespawnTransport(point);
        }
    }
}
