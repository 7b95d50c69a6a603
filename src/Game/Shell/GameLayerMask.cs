using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What rays of the game may hit, one bit for each of the <see cref="Layers"/>.</summary>
public static class GameLayerMask
{
    /// <summary>What stands in the way: the world and its scenery.</summary>
    public const int solid = 1 << Layers.Default | 1 << Layers.World;

    public const int this_player = 1 << Layers.ThisPlayer, player = 1 << Layers.Player, bones = 1 << Layers.Bones, shootable = 1 << Layers.Shootable;
    public const int other_objects = 1 << Layers.Default | player | 1 << Layers.FPSWeapon | 1 << Layers.Item | 1 << Layers.Vehicle;
    public const int other_objects_and_bones = other_objects | bones;
    public const int all = solid | other_objects_and_bones | shootable;
}
