using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>What the tests of moving things have in common.</summary>
static class Laboratory
{
    public static void Run(float seconds, float frame = 0.02f)
    {
        for (var passed = 0f; passed < seconds; passed += frame) Runtime.Frame(frame);
    }

    public static void Near(Vector3 expected, Vector3 actual, float within = 0.001f, string what = "it") =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{what} is at {actual} instead of {expected}");

    public static Body Crate(Vector3 at, float size = 1)
    {
        var body = new Body { Mass = 10 };
        Scenes.Add(new SceneObject("crate") { Transform = { LocalPosition = at }, Parts = { new BoxCollider { Size = new Vector3(size) }, body } });
        return body;
    }

    /// <summary>The body of a grown-up, with his feet at the place of his object.</summary>
    public static CharacterController Person() => new() { Radius = 0.4f, Height = 1.8f, Center = new Vector3(0, 0.93f, 0) };

    /// <summary>Puts a figure into the world; it does nothing by itself.</summary>
    public static SceneObject Place(CharacterController person, Vector3 at)
    {
        var figure = new SceneObject("figure") { Layer = Layers.Player, Transform = { LocalPosition = at }, Parts = { person } };
        Scenes.Add(figure);
        return figure;
    }
}
