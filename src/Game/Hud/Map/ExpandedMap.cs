using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The whole world from above. Where a zone shrinks, only what it leaves is shown.</summary>
public class ExpandedMap : MiniMap
{
    /// <summary>Cuts the map off.</summary>
    public required Panel mask;

    public required int side;

    protected override float Scale(WorldHolderScript world) =>
        world.minimap.tx is { } picture ? (float)side / Math.Max(picture.Width, picture.Height) : 1;

    protected override Vector3 Middle(WorldHolderScript world, PlayerScript avatar) => new(world.sizeX / 2, 0, world.sizeZ / 2);

    protected override void Show(BattleControllerScript battle, PlayerScript avatar, WorldHolderScript world, Camera camera)
    {
        base.Show(battle, avatar, world, camera);
        var seen = battleZone is { } zone ? PartOf(zone, world) : new Rect(-side / 2f, -side / 2f, side, side);
        var looksSouth = camera.Transform.Forward.Z < 0;
        mask.Clip = looksSouth ? new Rect(-seen.Right, -seen.Top, seen.Width, seen.Height) : seen;
    }

    /// <summary>The part of a zone that lies within the world, on the picture.</summary>
    Rect PartOf(Rect zone, WorldHolderScript world)
    {
        var (scale, middle, edge) = (world.minimap.mapscale * Scale(world), new Vector2(world.sizeX / 2, world.sizeZ / 2), new Vector2(side / 2f));
        var low = Vector2.Clamp((new Vector2(zone.X, zone.Y) - middle) * scale, -edge, edge);
        var high = Vector2.Clamp((new Vector2(zone.Right, zone.Top) - middle) * scale, -edge, edge);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
