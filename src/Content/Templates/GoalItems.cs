using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What two sides fight about: flags and ground.</summary>
static class GoalItems
{
    const float Floor = -0.5f;           // below the middle of an item's cell

    /// <summary>On a round stone in the side's colour. The pole is as high as a figure and a half, so that it is found from above.</summary>
    public static SceneObject Flag(int team, Color color)
    {
        const float size = 1.8f;
        var stone = new BoxMesh();
        stone.Add(new Vector3(0, Floor + 0.05f, 0), new Vector3(1.6f, 0.1f, 1.6f), new Color(0.16f, 0.18f, 0.22f));
        stone.Add(new Vector3(0, Floor + 0.08f, 0), new Vector3(1.3f, 0.1f, 1.3f), color);
        var cloth = Models.Build("Items/flag", Layers.Item, color);
        cloth.Transform.LocalScale = new Vector3(size);
        cloth.Transform.LocalAngles = new Vector3(0, 90, 0);         // its broad side is seen by both sides' cameras
        var touch = new SceneObject("touch") { Layer = Layers.Item, Parts = { Reach() } };
        var flag = new SceneObject("flag") { Transform = { LocalPosition = new(0, Floor, 0) }, Parts = { cloth, touch } };
        var flagBase = new SceneObject("base") { Transform = { LocalPosition = new(0, Floor, 0) } };
        var script = new FlagScript { team = team, flag = flag, flagBase = flagBase };
        touch.Add(new FlagTouchScript { fs = script });
        return new SceneObject("flag point") { Tag = "Flag", Layer = Layers.Item, Parts = { new ItemPropsScript(), script, Reach(), stone.Renderer(), flagBase, flag } };
    }

    static BoxCollider Reach() => new() { Trigger = true, Center = new Vector3(0, 0.6f, 0), Size = new Vector3(1.6f, 2, 1.6f) };
}
