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

    /// <summary>What is left of the world: x and z in blocks. The game type writes it.</summary>
    public Rect? battleZone;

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

    Rect PartOf(Rect zone, WorldHolderScript world)
    {
        var scale = world.minimap.mapscale * Scale(world);
        var corner = new Vector2(zone.X - world.sizeX / 2, zone.Y - world.sizeZ / 2) * scale;
        return new Rect(corner.X, corner.Y, zone.Width * scale.X, zone.Height * scale.Y);
    }
}
