using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A car on a yard with a ramp, a step that it can't climb and a row of crates: <c>./play --scene test-drive</c>.</summary>
public static class TestDrive
{
    public static SceneObject Build()
    {
        var frame = new CarFrame("test car");
        frame.Car.Transform.LocalPosition = new Vector3(0, 0.2f, -12);
        frame.Car.Add(new CarTestScript
        {
            wheelsPhysGO = frame.Wheels, wheelsModels = frame.Tyres, isWheelDriven = [true, true, true, true],
            wheelMaxRotateAngle = [28, 28, 0, 0], wheelBrakeTorque = [200, 200, 200, 200], motorTorque = 60,
        });
        var scene = new SceneObject("test drive")
        {
            Parts =
            {
                frame.Car,
                new SceneObject("camera") { Parts = { new Camera(), new SmoothFollow { Followed = frame.Car, Offset = new Vector3(0, 10, -9) } } },
                Block("yard", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), Color.Hex(0x8A919A)),
                Block("step", new Vector3(-8, 0.25f, 4), new Vector3(6, 0.5f, 6), Color.Hex(0xE2D3BA)),
                Ramp(),
            },
        };
        for (var crate = 0; crate < 6; crate++) scene.Add(Crate(new Vector3(crate - 2.5f, 0.5f, 12)));
        return scene;
    }

    static SceneObject Ramp()
    {
        var ramp = Block("ramp", new Vector3(8, 0.4f, 4), new Vector3(5, 0.4f, 8), Color.Hex(0xD29A5D));
        ramp.Transform.LocalAngles = new Vector3(-12, 0, 0);
        return ramp;
    }

    static SceneObject Crate(Vector3 place)
    {
        var crate = Block("crate", place, new Vector3(0.9f), Color.Hex(0xA9743F));
        crate.Layer = Layers.Default;
        crate.Add(new Body { Mass = 20 });
        return crate;
    }

    static SceneObject Block(string name, Vector3 at, Vector3 size, Color color)
    {
        var shape = new BoxMesh();
        shape.Add(default, size, color);
        return new SceneObject(name) { Layer = Layers.World, Transform = { LocalPosition = at }, Parts = { shape.Renderer(), new BoxCollider { Size = size } } };
    }
}
