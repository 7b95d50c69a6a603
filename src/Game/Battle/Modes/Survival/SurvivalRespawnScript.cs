using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lies where a friend fell. Another friend who stands there long enough brings him back.</summary>
public class SurvivalRespawnScript : Component
{
    const float Reach = 1.4f;

    public PlayerScript? fallen;

    /// <summary>Grows while somebody helps.</summary>
    public required GroundBar imgFill;

    float helped;                        // seconds
    bool done;

    protected override void OnUpdate()
    {
        if (fallen is not { IsAlive: true } friend || friend.owner?.Properties.ContainsKey(RoomKeys.Fallen) != true)
        {
            Object.Destroy();
            return;
        }
        if (Zolt.BCS is not { ps: { } own } battle) return;
        var helps = own is { dead: false, IsAlive: true } && own != friend && Vector3.Distance(own.Transform.Position, Transform.Position) < Reach;
        helped = helps ? helped + Time.Delta : 0;
        done &= helps;                           // the word may have been lost: he can come back and try again
        imgFill.Value = helped / own.playerConfig.respawnDelay;
        imgFill.Enabled = helps && !done;
        if (done || helped < own.playerConfig.respawnDelay) return;
        done = true;
        friend.SurvivalRespawn(Transform.Position);
        battle.bonusCounters.saves++;
    }
}
