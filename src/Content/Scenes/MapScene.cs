using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The scene of a battle map: it builds its world from the map's file when it starts. While there are no battles, one walks through it.</summary>
public static class MapScene
{
    public static SceneObject Build(string map)
    {
        var view = new SceneObject("battle camera place");
        view.Transform.LocalPosition = new Vector3(Maps.SizeOf(map) / 2f, Math.Min(40, Maps.SizeOf(map) * 0.6f + 2), 8);
        view.Transform.LocalAngles = new Vector3(35, 0, 0);
        var camera = new SceneObject("battle camera") { Parts = { new Camera() } };
        var scene = new SceneObject(map)
        {
            Parts =
            {
                view, camera,
                new SceneObject("battle") { Parts = { new BattleControllerScript { battleCamera = camera } } },
                new SceneObject("world holder") { Parts = { new WorldHolderScript { ASS = BlockContent.Load(), battleCameraPos = view.Transform } } },
                WorldVisitor.Build(camera),
            },
        };
        if (map == "tutorial") scene.Add(new SceneObject("tutorial") { Parts = { new TutorialController() } });
        return scene;
    }
}
