using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>The place behind the main menu: a paved yard between walls, with room for the player's figure in the sun.</summary>
public static class MenuYard
{
    const int Size = 32, Height = 16, Ground = 3;

    static readonly Vector3 stand = new(17.5f, Ground + 0.5f, 12);

    /// <param name="figure">Where the player's figure will stand.</param>
    public static SceneObject Build(SceneObject figure)
    {
        var camera = new SceneObject("camera") { Parts = { new Camera(), new KeepsWidth { FieldOfView = 42 } } };
        camera.Transform.Position = stand + new Vector3(-1.5f, 1.75f, -4.4f);
        camera.Transform.LookAt(stand + new Vector3(-0.95f, 0.92f, 0));
        figure.Transform.Position = stand;
        figure.Transform.LocalAngles = new Vector3(0, 218, 0);
        var lamp = new SceneObject("lamp") { Parts = { new PointLight { Color = new Color(1, 0.96f, 0.9f), Range = 3, Intensity = 1.8f } } };
        lamp.Transform.Position = stand + new Vector3(-0.5f, 2.5f, -1.4f);      // the sun stands behind the figure
        return new SceneObject("yard") { Parts = { camera, figure, lamp, new LocalWorld { Map = Map() } } };
    }

    static byte[] Map()
    {
        var map = new MapBuilder(Size, Height, Size) { Sky = BlockContent.Noon };
        map.Box(0, 0, 0, Size - 1, Ground - 1, Size - 1, Blocks.Earth);
        map.Lawn(0, 0, Size - 1, Size - 1, Ground);
        map.Floor(13, 1, 21, Size - 2, Ground, Blocks.Paving);
        map.Floor(14, 1, 20, Size - 2, Ground, Blocks.FloorTiles);
        map.Floor(1, 19, Size - 2, 22, Ground, Blocks.Paving);
        map.House(2, 13, 10, 18, Ground, 4, Blocks.Brick, Blocks.RoofTiles);
        map.House(23, 24, 30, 29, Ground, 5, Blocks.OchrePlaster, Blocks.Slate);
        map.House(3, 25, 11, 30, Ground, 4, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.Box(24, Ground + 1, 14, 29, Ground + 2, 16, Blocks.BlueContainer);
        map.Box(25, Ground + 3, 14, 28, Ground + 3, 16, Blocks.RedContainer);
        map.Cover(22, 16, 23, 17, Ground, Blocks.Crate);
        map.Cover(23, 17, 23, 17, Ground, Blocks.Crate, 2);
        map.Cover(1, Size - 2, Size - 2, Size - 2, Ground, Blocks.Leaves, 2);          // hides where the world ends,
        map.Cover(1, Size - 1, Size - 2, Size - 1, Ground, Blocks.DarkGrass, 2);       // and this what would be seen through it
        map.Tree(25, 20, Ground, 4);
        map.Tree(12, 26, Ground, 4, Blocks.Blossom);
        map.Tree(22, 30, Ground, 4);
        map.Planter(12, 14, Ground);
        map.Planter(22, 12, Ground);
        map.LampPost(15, 27, Ground);
        return map.Save();
    }
}
