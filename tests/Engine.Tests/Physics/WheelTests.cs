using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class WheelTests
{
    readonly Body car = new() { Mass = 800, CenterOfMass = new Vector3(0, 0.2f, 0) };
    readonly Wheel[] wheels = new Wheel[4];

    public WheelTests()
    {
        Runtime.Start(headless: true);
        new Blocks().Floor(-40, 40).Place();
        var hull = new BoxCollider { Size = new Vector3(1.6f, 0.6f, 3), Center = new Vector3(0, 0.6f, 0) };
        var o = new SceneObject("car") { Layer = Layers.Vehicle, Parts = { car, hull } };
        for (var i = 0; i < 4; i++)
        {
            wheels[i] = new Wheel { Radius = 0.4f, SuspensionDistance = 0.3f };
            var wheel = new SceneObject("wheel") { Parts = { wheels[i] } };
            wheel.Transform.LocalPosition = new Vector3(i % 2 == 0 ? -0.8f : 0.8f, 0.4f, i < 2 ? 1.1f : -1.1f);
            o.Add(wheel);
        }
        o.Transform.Position = new Vector3(0, 1, -30);
        Scenes.Add(o);
        Run(3);
    }

    [Fact]
    public void A_parked_car_stands_level_on_its_springs()
    {
        Assert.True(car.Transform.Up.Y > 0.999f);
        Assert.All(wheels, wheel =>
        {
            Assert.True(wheel.Grounded);
            Assert.InRange(wheel.Travel, 0.5f, 0.95f);
            Assert.Equal(0.9f, wheel.Transform.Position.Y, 0.02f);
        });
        Near(new Vector3(0, 0.5f, -30), car.Transform.Position with { Y = 0.5f }, 0.05f, "the parked car");
        Assert.True(car.Velocity.Length() < 0.02f);
    }

    [Fact]
    public void Drives_where_it_is_steered_and_brakes()
    {
        for (var i = 0; i < 4; i++) wheels[i].MotorTorque = 150;
        Run(3);
        Assert.True(car.Transform.Position.Z > -27, $"did not start: {car.Transform.Position}");
        Assert.Equal(0, car.Transform.Position.X, 0.1f);
        var speed = car.Velocity.Length();
        Assert.Equal(speed / 0.4f * 60 / MathF.Tau, wheels[0].Rpm, speed * 5);

        wheels[0].Steering = wheels[1].Steering = 20;
        Run(1.5f);
        Assert.True(car.Transform.Position.X > 0.5f && car.Transform.Forward.X > 0.2f, $"did not turn right: {car.Transform.Position}");
        Assert.True(car.Transform.Up.Y > 0.95f, "leans too far");

        foreach (var wheel in wheels) (wheel.MotorTorque, wheel.BrakeTorque) = (0, 2000);
        Run(3);
        Assert.True(car.Velocity.Length() < 0.05f, $"still rolls at {car.Velocity.Length()}");
        Assert.Equal(0, wheels[3].Rpm, 0.5f);
    }

    /// <summary>Its springs carry it there, and not where it was.</summary>
    [Fact]
    public void A_car_that_is_set_down_elsewhere_stands_there()
    {
        car.Transform.Position += new Vector3(12, 0, 8);
        for (var step = 0; step < 30; step++)
        {
            Run(0.02f);
            Assert.True(car.Transform.Up.Y > 0.99f, $"It leans after {step} steps.");
        }
        Near(new Vector3(12, 0.5f, -22), car.Transform.Position with { Y = 0.5f }, 0.05f, "the car");
    }

    [Fact]
    public void A_wheel_in_the_air_hangs_free_and_spins()
    {
        car.Transform.Position += new Vector3(0, 5, 0);
        wheels[0].MotorTorque = 10;
        Run(0.3f);
        Assert.False(wheels[0].Grounded);
        Assert.Equal(1, wheels[0].Travel);
        Assert.True(wheels[0].Rpm > 1);
        Assert.Equal(0.1f, wheels[0].Transform.LocalPosition.Y, 0.01f);
    }
}
