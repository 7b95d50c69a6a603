using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The world around the player from above; what lies ahead of the camera is up.</summary>
public class MiniMap : Component
{
    /// <summary>Whatever a game type marks: its points, the middle of its zone. Its owner clears it.</summary>
    public readonly List<Point2D> customPoints = [];

    public required Picture tx;

    /// <summary>Holds picture and marks, and turns with the camera.</summary>
    public required SceneObject turned;
    public required MarkPool marks;

    /// <summary>The player, in the middle.</summary>
    public required SceneObject own;

    /// <param name="spriteName">Empty for a plain mark.</param>
    public readonly record struct Point2D(string spriteName, Vector3 position, Color color);

    protected override void OnLateUpdate()
    {
        if (Zolt.BCS is not { ps: { IsAlive: true } avatar } battle || Zolt.WHS is not { } world || Camera.Main is not { } camera) return;
        var north = ScreenMarks.Angle(camera, Vector3.Zero, Vector3.UnitZ) - 90;
        turned.Transform.LocalAngles = new Vector3(0, 0, north);
        own.Transform.LocalAngles = new Vector3(0, 0, ScreenMarks.Angle(camera, Vector3.Zero, avatar.Transform.Forward));
        ShowGround(world, avatar.Transform.Position);

        marks.Begin();
        foreach (var player in battle.playersInfo)
            if (player.ps is { } other && Sightings.Shows(other, battle, avatar))
                marks.Set(turned, MapSprites.Point, From(avatar, Sightings.PlaceOf(other), world), Sightings.ColorOf(other, battle));
        foreach (var point in customPoints)
            marks.Set(turned, point.spriteName.Length > 0 ? point.spriteName : MapSprites.Point, From(avatar, point.position, world), point.color, -north);
        marks.End();
    }

    /// <summary>The player's place of the picture lies in the middle.</summary>
    void ShowGround(WorldHolderScript world, Vector3 place)
    {
        if (tx.Texture != world.minimap.tx && world.minimap.tx is { } picture)
            (tx.Texture, tx.Width, tx.Height) = (picture, picture.Width, picture.Height);
        var middle = world.minimap.center - new Vector2(tx.Width, tx.Height) / 2;
        var way = new Vector2(world.sizeX / 2 - place.X, world.sizeZ / 2 - place.Z) * world.minimap.mapscale;
        tx.Transform.LocalPosition = new Vector3(way - middle, 0);
    }

    static Vector2 From(PlayerScript avatar, Vector3 place, WorldHolderScript world)
    {
        var way = place - avatar.Transform.Position;
        return new Vector2(way.X, way.Z) * world.minimap.mapscale;
    }
}
