using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Joins the switches of a map to what they move. Its file has no place for wires, so its scene brings them.</summary>
public sealed class MapWires : Component
{
    public (int Trigger, TriggerTargetType Type, int Target, int Fifths)[] wires = [];

    protected override void OnUpdate()
    {
        if (Zolt.WHS is not { Ready: true } || BlockWorld.WCS is not { } world) return;
        Enabled = false;
        foreach (var (number, wire) in wires.Index())
            world.CreateNewWire(wire.Trigger & 0xFF, wire.Trigger >> 8, wire.Fifths, (int)wire.Type, wire.Target & 0xFF, wire.Target >> 8 & 0xFF, wire.Target >> 16, number);
    }
}
