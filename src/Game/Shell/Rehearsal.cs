using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Lets two crates on a joint fall onto a third that lies even with the ground, far from everything. What loose bodies need is compiled
/// then, while the loading screen shows; otherwise the picture of the first battle would stop as the first one falls in it.
/// </summary>
static class Rehearsal
{
    /// <summary>Seconds until the crates have met and one has pulled the other.</summary>
    public const float Takes = 0.1f;

    /// <summary>Drops the crates; the next scene clears them away.</summary>
    public static void Begin()
    {
        var place = new Vector3(0, -1000, 0);
        var (floor, crate, hung) = (Crate("floor"), Crate("crate", new Body()), Crate("hung crate", new Body(), new Joint()));
        floor.Add(new SceneObject("ground") { Parts = { new MeshCollider { Mesh = Ground() } } });
        crate.Add(hung);
        floor.Transform.Position = place;
        crate.Transform.Position = place + Touching;
        hung.Transform.LocalPosition = Touching;
        Scenes.Add(floor);
        Scenes.Add(crate);
    }

    static readonly Vector3 Touching = new(0.1f, 0.99f, 0);

    /// <summary>One triangle to fall on: bodies meet a mesh, such as a battle's blocks, in another way than crates.</summary>
    static Mesh Ground() => new() { Vertices = [new(-5, 0.5f, -5), new(0, 0.5f, 5), new(5, 0.5f, -5)], Triangles = [0, 1, 2] };

    static SceneObject Crate(string name, params Component[] parts)
    {
        var crate = new SceneObject(name) { Parts = { new BoxCollider() } };
        foreach (var part in parts) crate.Add(part);
        return crate;
    }
}
