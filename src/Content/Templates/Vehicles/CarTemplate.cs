using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>An open car for four: one drives, the others shoot.</summary>
static class CarTemplate
{
    const float Mass = 300, Stiffness = 1500;
    const float WheelX = 0.66f, WheelY = 0.45f, Axle = 1;

    public static readonly Template Car = Build();

    static Template Build()
    {
        Wheel[] carriers = [.. Enumerable.Range(0, 4).Select(static _ => new Wheel { Radius = 0.34f, SuspensionDistance = 0.3f })];
        SceneObject[] wheels = [.. Corners(number => carriers[number])];
        SceneObject[] tyres = [.. Corners(static _ => Look("Vehicles/wheel"))];
        SceneObject[] seats = [Seat(-0.31f, 0), Seat(0.31f, 0), Seat(-0.31f, -0.62f), Seat(0.31f, -0.62f)];
        var eye = new SceneObject("eye") { Transform = { LocalPosition = new Vector3(0, 5.2f, -6.5f), LocalAngles = new Vector3(26, 0, 0) } };
        var car = new SceneObject("Car")
        {
            Layer = Layers.Vehicle,
            Parts =
            {
                new NetView(),
                new Body { Mass = Mass, Friction = 0 },
                new AntiRollScript { WheelL = carriers[0], WheelR = carriers[1], AntiRoll = Stiffness },
                new AntiRollScript { WheelL = carriers[2], WheelR = carriers[3], AntiRoll = Stiffness },
                new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/engine"), Loop = true, Volume = 0.5f, FarDistance = 30 },
                new SimpleCarScript
                {
                    driverTransform = seats,
                    driverCanUseOwnWeapon = [false, true, true, true],
                    driverExitVector = [new(-1.4f, 0.3f, 0), new(1.4f, 0.3f, 0), new(-1.4f, 0.3f, 0), new(1.4f, 0.3f, 0)],
                    driverCameraTransform = [eye, eye, eye, eye],
                    wheelsPhysGO = wheels,
                    wheelsModels = tyres,
                    isWheelDriven = [true, true, true, true],
                    wheelMaxRotateAngle = [28, 28, 0, 0],
                    wheelBrakeTorque = [200, 200, 200, 200],
                    centerOfMass = new Vector3(0, 0.25f, 0),
                    ragDoll = Wreck(),
                },
                new SceneObject("look") { Layer = Layers.Vehicle, Parts = { Look("Vehicles/car") } },
                eye,
            },
        };
        foreach (var part in Hull()) car.Add(part);
        foreach (var part in (IEnumerable<SceneObject>)[.. wheels, .. tyres, .. seats]) car.Add(part);
        return new Template(car);
    }

    static LateDrawing Look(string drawing) => new() { drawing = drawing };

    static SceneObject Seat(float x, float z) => new("seat") { Transform = { LocalPosition = new Vector3(x, -0.15f, z) } };

    /// <summary>Front left, front right, and the same behind.</summary>
    static IEnumerable<SceneObject> Corners(Func<int, Component> part) => Enumerable.Range(0, 4).Select(number => new SceneObject($"wheel {number}")
    {
        Layer = Layers.Vehicle,
        Transform = { LocalPosition = new Vector3(number % 2 == 0 ? -WheelX : WheelX, WheelY, number < 2 ? Axle : -Axle) },
        Parts = { part(number) },
    });

    /// <summary>With round corners it slides along walls and doesn't hang on them.</summary>
    static IEnumerable<Collider> Hull()
    {
        const float middle = 0.75f, height = 0.7f, round = 0.37f, bumper = 0.31f, thick = 0.17f;
        yield return new BoxCollider { Center = new Vector3(0, middle, 0), Size = new Vector3(1.5f, height, 2) };
        yield return new BoxCollider { Center = new Vector3(0, middle, 0), Size = new Vector3(1, height, 2.8f) };
        // Sills and bumpers meet kerbs and steps, which the wheels would climb.
        yield return new BoxCollider { Center = new Vector3(0, bumper, 0), Size = new Vector3(1.5f, 2 * thick, 1.2f) };
        foreach (var z in (float[])[-1.25f, 1.25f])
        {
            yield return new BoxCollider { Center = new Vector3(0, bumper, z), Size = new Vector3(1.16f, 2 * thick, 2 * thick) };
            foreach (var x in (float[])[-0.58f, 0.58f]) yield return new SphereCollider { Center = new Vector3(x, bumper, z), Radius = thick };
        }
        foreach (var x in (float[])[-0.38f, 0.38f])
            foreach (var z in (float[])[-1.05f, 1.05f])
                yield return new SphereCollider { Center = new Vector3(x, middle, z), Radius = round };
    }

    static Template Wreck() => new(new SceneObject("wreck")
    {
        Layer = Layers.Vehicle,
        Parts =
        {
            new SceneObject("look") { Layer = Layers.Vehicle, Parts = { Look("Vehicles/wreck") } },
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
