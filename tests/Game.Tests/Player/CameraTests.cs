using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class CameraTests : IDisposable
{
    readonly SceneObject eye = new("eye") { Parts = { new Camera() } };
    readonly SceneObject thing = new("thing");

    public CameraTests()
    {
        Runtime.Start(headless: true);
        thing.Transform.LocalPosition = new Vector3(3, 1, 8);
        eye.Transform.LocalPosition = new Vector3(3, 1, 3);
    }

    public void Dispose() => Runtime.Stop();

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }

    [Fact]
    public void It_circles_around_its_target_and_comes_as_near_as_it_may()
    {
        eye.Add(new MaxCam { target = thing });
        Scenes.Add(thing);
        Scenes.Add(eye);
        Frames(2);
        Assert.Equal(3, eye.Transform.Position.Z, 0.01f);
        Input.Feed.Down(Key.Pointer1);
        for (var x = 0; x < 20; x++)
        {
            Input.Feed.Point(new Vector2(10 * x, 0));
            Frames(1);
        }
        Frames(100);
        Assert.Equal(5, Vector3.Distance(eye.Transform.Position, thing.Transform.Position), 0.01f);
        Assert.InRange(Angles.Between(eye.Transform.Forward, Vector3.UnitZ), 70, 80);
        for (var notch = 0; notch < 400; notch++)
        {
            Input.Feed.Scroll(1);
            Frames(1);
        }
        Frames(100);
        Assert.Equal(0.6f, Vector3.Distance(eye.Transform.Position, thing.Transform.Position), 0.01f);
        Assert.Equal([-40, 80], [MaxCam.ClampAngle(-400, -80, 80), MaxCam.ClampAngle(100, -80, 80)]);
    }

    /// <summary>2 blocks wide and 10 away, it must cover 20.5.</summary>
    [Fact]
    public void A_background_fills_the_view()
    {
        Screen.SetSize(1600, 900);
        var mesh = new Mesh { Name = "picture", Vertices = [new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0)], Triangles = [0, 1, 2] };
        mesh.RecalculateBounds();
        thing.Transform.LocalPosition = eye.Transform.LocalPosition + new Vector3(0, 0, 10);
        thing.Add(new MeshRenderer { Mesh = mesh });
        thing.Add(new FrustumBackground { cam = eye.Get<Camera>()! });
        Scenes.Add(eye);
        Scenes.Add(thing);
        eye.Transform.LocalAngles = new Vector3(0, 90, 0);
        Frames(2);
        Assert.Equal(10.26f, thing.Transform.LocalScale.X, 0.02f);
        Assert.Equal(13, thing.Transform.Position.X, 0.01f);
    }
}
