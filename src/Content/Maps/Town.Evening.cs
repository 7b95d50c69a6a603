using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// What bars the canal in the evening. Gates stand on two bridges, with a lever before them and one to shut them behind oneself. The third
/// bridge is a long way round, and whoever wades between them to save time breathes what the workshops let off.
/// </summary>
static partial class Town
{
    const int Gate = 33;                         // across the bridges

    const int WestGate = 1, MiddleGateWest = 2, MiddleGateEast = 3;
    const int OpenWest = 1, ShutWest = 2, OpenMiddle = 3, ShutMiddle = 4;

    public static readonly (int Trigger, TriggerTargetType Type, int Target, int Fifths)[] GateWires =
    [
        (OpenWest, TriggerTargetType.AA, WestGate, 0), (ShutWest, TriggerTargetType.AA, WestGate, 0),
        (OpenMiddle, TriggerTargetType.AA, MiddleGateWest, 0), (OpenMiddle, TriggerTargetType.AA, MiddleGateEast, 0),
        (ShutMiddle, TriggerTargetType.AA, MiddleGateWest, 0), (ShutMiddle, TriggerTargetType.AA, MiddleGateEast, 0),
    ];

    static void ShutBridges(MapBuilder map)
    {
        const int ontoLowest = 2, ontoHighest = 0;
        Wing(WestGate, 28, 32, ontoLowest);
        Wing(MiddleGateWest, 60, 63, ontoLowest);
        Wing(MiddleGateEast, 64, 67, ontoHighest);
        Levers(27, OpenWest, ShutWest);
        Levers(59, OpenMiddle, ShutMiddle);
        foreach (var x in (int[])[26, 58, 69]) map.Items(MapItems.Torch, Lower + 1, (x, CanalSouth - 3), (x, CanalNorth + 3));
        map.Item(MapItems.Gas, 46, Lower, 32);
        // All over the town: one begins far away from where one wants to go, and goes on near to where one fell.
        map.Items(MapItems.Respawn, Upper + 1, (12, 83), (44, 94), (70, 88), (84, 100), (108, 96), (20, 115), (100, 115));
        map.Items(MapItems.Respawn, Lower + 1,
            (10, 6), (45, 20), (64, 12), (92, 20), (116, 9), (15, 38), (64, 45), (110, 38), (35, 64), (80, 63));
        foreach (var z in (int[])[CanalSouth - 3, CanalNorth + 3]) map.Floor(43, z, 50, z, Lower, Blocks.Hazard);

        void Wing(int number, int x0, int x1, int onto)
        {
            map.Clear(x0, Lower + 2, Gate, x1, Lower + 3, Gate);
            map.Area(AAType.doorHorizontal, number, (x0, Lower + 2, Gate), (x1, Lower + 3, Gate), Blocks.Steel, way: onto);
        }

        void Levers(int x, int opens, int shuts)
        {
            map.Trigger(MapItems.Switch, TriggerType.on, opens, x, Lower + 1, CanalNorth + 2, conditions: 2);
            map.Trigger(MapItems.Switch, TriggerType.off, shuts, x, Lower + 1, CanalSouth - 2, conditions: 2);
        }
    }
}
