using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The scene of a battle map: it builds its world from the map's file when it starts.</summary>
public static class MapScene
{
    public static SceneObject Build(string map)
    {
        var width = Maps.SizeOf(map).Width;
        var view = new SceneObject("battle camera place");
        view.Transform.LocalPosition = new Vector3(width / 2f, Math.Min(40, width * 0.6f + 2), 8);
        view.Transform.LocalAngles = new Vector3(35, 0, 0);
        var camera = new SceneObject("battle camera") { Parts = { new Camera() } };
        var holder = new WorldHolderScript { ASS = BlockContent.Load(), battleCameraPos = view.Transform };
        var scene = new SceneObject(map)
        {
            Parts =
            {
                view,
                camera,
                CameraLimits(map),
                new SceneObject("battle") { Parts = { new BattleControllerScript { battleCamera = camera } } },
                new SceneObject("world holder") { Parts = { holder } },
                new SceneObject("edge") { Parts = { new WorldEdge() } },
            },
        };
        scene.Parts.Add(MissionParts.Of(map));
        if (Maps.WiresOf(map) is { Length: > 0 } wires) scene.Add(new SceneObject("wires") { Parts = { new MapWires { wires = wires } } });
        return scene;
    }

    /// <summary>
    /// The followed one is seen from the south or, by the other team, from the north: neither camera leaves the world, and none looks
    /// over the walls at its sides.
    /// </summary>
    public static SceneObject CameraLimits(string map)
    {
        const float border = 1, cliff = 4;
        var (width, depth) = Maps.SizeOf(map);
        var box = new BoxCollider
        {
            Trigger = true,
            Center = new Vector3(width - 1, 0, depth - 1) / 2,
            Size = new Vector3(width - 2 * (border + cliff), 1, depth - 2 * (border + new PlayerConfig().thirdPersonOffset.Z)),
        };
        return new SceneObject("camera limits") { Layer = Layers.Editor, Parts = { box, new CamLimiter() } };
    }
}
