using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What two sides fight about: flags and ground.</summary>
static class GoalItems
{
    static readonly Color warning = Color.Hex(0xFFB02E);

    const float Floor = -0.5f;           // below the middle of an item's cell

    /// <summary>On a round stone in the side's colour. The pole is as high as a figure and a half, so that it is found from above.</summary>
    public static SceneObject Flag(int team, Color color)
    {
        const float size = 1.8f;
        var stone = new BoxMesh();
        stone.Add(new Vector3(0, Floor + 0.05f, 0), new Vector3(1.6f, 0.1f, 1.6f), new Color(0.16f, 0.18f, 0.22f));
        stone.Add(new Vector3(0, Floor + 0.08f, 0), new Vector3(1.3f, 0.1f, 1.3f), color);
        var cloth = new SceneObject("cloth")
        {
            Layer = Layers.Item,
            Transform = { LocalScale = new Vector3(size), LocalAngles = new Vector3(0, 90, 0) },         // its broad side is seen by both sides' cameras
            Parts = { new LateDrawing { drawing = "Items/flag", dye = color } },
        };
        var touch = new SceneObject("touch") { Layer = Layers.Item, Parts = { Reach() } };
        var flag = new SceneObject("flag") { Transform = { LocalPosition = new(0, Floor, 0) }, Parts = { cloth, touch } };
        var flagBase = new SceneObject("base") { Transform = { LocalPosition = new(0, Floor, 0) } };
        var script = new FlagScript { team = team, flag = flag, flagBase = flagBase };
        touch.Add(new FlagTouchScript { fs = script });
        return new SceneObject("flag point") { Tag = "Flag", Layer = Layers.Item, Parts = { new ItemPropsScript(), script, Reach(), stone.Renderer(), flagBase, flag } };
    }

    /// <summary>A frame on the ground and a light above it, in the colour of the side that holds it.</summary>
    public static SceneObject Point()
    {
        const float half = 2, edge = 0.25f;
        var (frame, light) = (new BoxMesh(), new BoxMesh());
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            frame.Add(new Vector3(side * half, Floor + 0.06f, 0), new Vector3(edge, 0.12f, 2 * half + edge), Color.White);
            frame.Add(new Vector3(0, Floor + 0.06f, side * half), new Vector3(2 * half + edge, 0.12f, edge), Color.White);
        }
        light.Add(new Vector3(0, Floor + 0.04f, 0), new Vector3(2 * half, 0.02f, 2 * half), new Color(0.16f, 0.16f, 0.16f));
        var glow = new PointLight { Range = 7, Intensity = 0.6f };
        MeshRenderer[] parts = [frame.Renderer(MaterialKind.Unlit), light.Renderer(MaterialKind.Additive)];
        return new SceneObject("point")
        {
            Tag = "DominatingPoint",
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(),
                new DominatingPointScript { dominatingPointRenderer = parts, light = glow },
                new BoxCollider { Trigger = true, Center = new Vector3(0, 0.6f, 0), Size = new Vector3(2 * half, 2.2f, 2 * half) },
                new SceneObject("frame") { Parts = { parts[0] } },
                new SceneObject("light") { Parts = { parts[1] } },
                new SceneObject("glow") { Transform = { LocalPosition = new(0, 1.5f, 0) }, Parts = { glow } },
            },
        };
    }

    /// <summary>Striped corners on the ground, which blast and boots have worn.</summary>
    public static SceneObject PlantZone()
    {
        const float half = 1.6f, arm = 0.9f, edge = 0.22f;
        var corners = new BoxMesh();
        foreach (var (x, z) in ((int, int)[])[(-1, -1), (-1, 1), (1, -1), (1, 1)])
        {
            corners.Add(new Vector3(x * (half - arm / 2), Floor + 0.05f, z * half), new Vector3(arm, 0.1f, edge), warning);
            corners.Add(new Vector3(x * half, Floor + 0.05f, z * (half - arm / 2)), new Vector3(edge, 0.1f, arm), warning);
        }
        corners.Add(new Vector3(0, Floor + 0.03f, 0), new Vector3(0.9f, 0.06f, edge), warning);
        corners.Add(new Vector3(0, Floor + 0.03f, 0), new Vector3(edge, 0.06f, 0.9f), warning);
        var box = new BoxCollider { Trigger = true, Size = new Vector3(2 * half, 1, 2 * half) };
        return new SceneObject("plant zone") { Tag = "BombPlant", Layer = Layers.Item, Parts = { new ItemPropsScript(), new BombRespawnScript { col = box }, box, corners.Renderer(MaterialKind.Unlit) } };
    }

    static BoxCollider Reach() => new() { Trigger = true, Center = new Vector3(0, 0.6f, 0), Size = new Vector3(1.6f, 2, 1.6f) };
}
