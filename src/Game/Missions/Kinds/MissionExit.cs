using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A volume that ends a mission when the local player comes into it. The maps show where it is.</summary>
public class MissionExit : Component
{
    MiniMap.Point2D Mark => new(MapSprites.Star, Transform.Position, Theme.Current.Go);

    protected override void OnStart() => Zolt.BCS?.hud?.miniMapScript.customPoints.Add(Mark);

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    /// <summary>Looks again while the player stands in the exit: he may have been dead when he came in.</summary>
    protected override void OnTriggerStay(Collider other) => Touch(other);

    static void Touch(Collider other)
    {
        if (Zolt.BCS is not { ps: { IsAlive: true, dead: false } own } battle) return;
        if (other.Object == own.Object || own.transportToDriveScript is { } vehicle && other.Object.IsPartOf(vehicle.Object)) battle.Object.Send(Messages.ExitReached);
    }
}
