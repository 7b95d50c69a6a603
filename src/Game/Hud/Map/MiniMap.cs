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

    /// <summary>The player.</summary>
    public required SceneObject own;

    /// <summary>Lies over the ground that burns.</summary>
    public required Ring edge;

    /// <summary>The square around the circle that a zone leaves of the world: x and z in blocks. The game type writes it.</summary>
    public Rect? battleZone;

    /// <param name="spriteName">Empty for a plain mark.</param>
    public readonly record struct Point2D(string spriteName, Vector3 position, Color color);

    /// <summary>Units for a pixel of the map's picture.</summary>
    protected virtual float Scale(WorldHolderScript world) => 1;

    /// <summary>What lies in the middle.</summary>
    protected virtual Vector3 Middle(WorldHolderScript world, PlayerScript avatar) => avatar.Transform.Position;

    protected override void OnLateUpdate()
    {
        if (Zolt.BCS is not { ps: { IsAlive: true } avatar } battle || Zolt.WHS is not { } world || Camera.Main is not { } camera) return;
        Show(battle, avatar, world, camera);
    }

    protected virtual void Show(BattleControllerScript battle, PlayerScript avatar, WorldHolderScript world, Camera camera)
    {
        var north = ScreenMarks.Angle(camera, Vector3.Zero, Vector3.UnitZ) - 90;
        var (middle, scale) = (Middle(world, avatar), world.minimap.mapscale * Scale(world));
        turned.Transform.LocalAngles = new Vector3(0, 0, north);
        own.Transform.LocalAngles = new Vector3(0, 0, ScreenMarks.Angle(camera, Vector3.Zero, avatar.Transform.Forward) - north);
        own.Transform.LocalPosition = new Vector3(From(middle, avatar.Transform.Position, scale), 0);
        ShowGround(world, middle);
        ShowZone(middle, scale);
        marks.Begin();
        foreach (var player in battle.playersInfo)
            if (player.ps is { } other && Sightings.Shows(other, battle, avatar))
                marks.Set(turned, MapSprites.Point, From(middle, Sightings.PlaceOf(other), scale), Sightings.ColorOf(other, battle));
        foreach (var monster in MonsterScript.All)
            if (Sightings.Shows(monster)) marks.Set(turned, MapSprites.Point, From(middle, monster.Transform.Position, scale), Sightings.ColorOf(monster, battle));
        foreach (var point in customPoints)
            marks.Set(turned, point.spriteName.Length > 0 ? point.spriteName : MapSprites.Point, From(middle, point.position, scale), point.color, -north);
        marks.End();
    }

    /// <summary>Moves the map's picture so that this place of the world lies in the middle.</summary>
    void ShowGround(WorldHolderScript world, Vector3 middle)
    {
        if (world.minimap.tx is not { } picture) return;
        var scale = Scale(world);
        if (tx.Texture != picture) (tx.Texture, tx.Width, tx.Height) = (picture, (int)(picture.Width * scale), (int)(picture.Height * scale));
        var offset = world.minimap.center - new Vector2(picture.Width, picture.Height) / 2;
        var way = new Vector2(world.sizeX / 2 - middle.X, world.sizeZ / 2 - middle.Z) * world.minimap.mapscale;
        tx.Transform.LocalPosition = new Vector3((way - offset) * scale, 0);
    }

    void ShowZone(Vector3 middle, Vector2 scale)
    {
        edge.Visible = battleZone is not null;
        if (battleZone is not { } zone) return;
        edge.Hole = zone.Width / 2 * scale.X;
        edge.Transform.LocalPosition = new Vector3(From(middle, new Vector3(zone.Center.X, 0, zone.Center.Y), scale), 0);
    }

    protected static Vector2 From(Vector3 middle, Vector3 place, Vector2 scale) => new Vector2(place.X - middle.X, place.Z - middle.Z) * scale;
}
