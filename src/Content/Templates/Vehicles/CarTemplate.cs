using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>An open car for four: one drives, the others shoot.</summary>
static class CarTemplate
{
    public static readonly Template Car = Build();

    static Template Build()
    {
        var frame = new CarFrame("Car");
        SceneObject[] seats = [Seat(-0.31f, 0), Seat(0.31f, 0), Seat(-0.31f, -0.62f), Seat(0.31f, -0.62f)];
        var eye = new SceneObject("eye") { Transform = { LocalPosition = new Vector3(0, 5.2f, -6.5f), LocalAngles = new Vector3(26, 0, 0) } };
        frame.Car.Parts.Add([eye, .. seats]);
        frame.Car.Add(new NetView { MostOfOne = 16 });
        frame.Car.Add(new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/engine"), Loop = true, Volume = 0.7f, NearDistance = 6, FarDistance = 45 });
        frame.Car.Add(new SimpleCarScript
        {
            driverTransform = seats,
            driverCanUseOwnWeapon = [false, true, true, true],
            driverExitVector = [new(-1.4f, 0.3f, 0), new(1.4f, 0.3f, 0), new(-1.4f, 0.3f, 0), new(1.4f, 0.3f, 0)],
            driverCameraTransform = [eye, eye, eye, eye],
            wheelsPhysGO = frame.Wheels,
            wheelsModels = frame.Tyres,
            isWheelDriven = [true, true, true, true],
            wheelMaxRotateAngle = [28, 28, 0, 0],
            wheelBrakeTorque = [200, 200, 200, 200],
            centerOfMass = CarFrame.Balance,
            ruleGO = frame.Steering,
            ragDoll = Wreck(),
        });
        return new Template(frame.Car);
    }

    static SceneObject Seat(float x, float z) => new("seat") { Transform = { LocalPosition = new Vector3(x, -0.15f, z) } };

    static Template Wreck() => new(new SceneObject("wreck")
    {
        Layer = Layers.Vehicle,
        Parts =
        {
            new SceneObject("look") { Layer = Layers.Vehicle, Parts = { CarFrame.Look("Vehicles/wreck") } },
            new SceneObject("smoke")
            {
                Transform = { LocalPosition = new Vector3(0, 1, 0.6f), LocalAngles = new Vector3(-90, 0, 0) },
                Parts =
                {
                    new ParticleEmitter
                    {
                        Material = new Material(MaterialKind.Transparent) { Name = "smoke" },
                        Rate = 22, Loop = true, Radius = 0.4f, Speed = 1.6f, Spread = 14, Life = 1.4f, StartSize = 0.3f, EndSize = 1.1f,
                        StartColor = Color.Hex(0x2B2E31, 0.85f), EndColor = Color.Hex(0x6F7A86, 0),
                    },
                },
            },
        },
    });
}
