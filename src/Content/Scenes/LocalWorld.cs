using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Shows a map without a battle.</summary>
public sealed class LocalWorld : Component
{
    public required byte[] Map { get; init; }

    protected override void OnStart() => Show(Map);

    public static void Show(byte[] map)
    {
        BlockWorld.ASS = BlockContent.Load();
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        Scenes.Add(world.Object);
        BlockWorld.WCS = world;
        world.LoadWorld(map);
    }
}
