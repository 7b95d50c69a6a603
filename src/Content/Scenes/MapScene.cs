using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The scene of a battle map: it builds its world from the map's file when it starts.</summary>
public static class MapScene
{
    public static SceneObject Build(string map)
    {
        var view = new SceneObject("battle camera place");
        view.Transform.LocalPosition = new Vector3(Maps.SizeOf(map) / 2f, 40, 8);
        view.Transform.LocalAngles = new Vector3(35, 0, 0);
        return new SceneObject(map) { Parts = { view, new SceneObject("world holder") { Parts = { new WorldHolderScript { ASS = BlockContent.Load(), battleCameraPos = view.Transform } } } } };
    }
}
