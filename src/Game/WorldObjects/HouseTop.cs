using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The roof of a house that one can enter, with the walls just below it: blocks of the map that are drawn apart from the others, so that
/// they can vanish while the player is inside.
/// </summary>
public sealed class HouseTop : GameMapItem
{
    /// <summary>How far inside the outer walls the room begins: walking along them from outside doesn't open the house.</summary>
    const float WithinWalls = 0.45f;

    public required HidePartHouse view;

    /// <summary>The room below, from the item's own cell to the roof.</summary>
    public required BoxCollider room;

    /// <summary>The lowest and the highest corner of its blocks.</summary>
    public override void LoadMap(ZoltStream stream)
    {
        var box = new MapBox(stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte());
        if (Object.GetAbove<WorldCubes>() is not { } world) return;
        var place = Transform.Position;
        view.hiddeMeshRenderers = [.. world.TakeOut(box, place)];
        foreach (var part in view.hiddeMeshRenderers)
            view.common.Add(new SceneObject("part") { Layer = Layers.World, Parts = { part, new MeshCollider { Mesh = part.Mesh } } });
        var (low, high) = (new Vector3(box.X0, place.Y, box.Z0) - place, new Vector3(box.X1, box.Y0, box.Z1) - place);
        (room.Center, room.Size) = ((low + high) / 2, high - low + new Vector3(1 - 2 * WithinWalls, 1, 1 - 2 * WithinWalls));
    }
}
