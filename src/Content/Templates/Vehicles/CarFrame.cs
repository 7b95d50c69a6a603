using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What every car stands on and looks like: a hull that slides along walls, and four wheels on springs. What drives it is added.</summary>
sealed class CarFrame
{
    const float Mass = 300, Stiffness = 1500;
    const float WheelX = 0.66f, WheelY = 0.45f, Axle = 1;

    public static readonly Vector3 Balance = new(0, 0.25f, 0);

    public readonly SceneObject Car;

    /// <summary>Front left, front right, and the same behind: the wheels that carry it, and what is seen of them.</summary>
    public readonly SceneObject[] Wheels, Tyres;

    /// <summary>The driver's wheel.</summary>
    public readonly SceneObject Steering = Part("steering", new Vector3(-0.31f, 0.86f, 0.26f), Look("Vehicles/steering"));

    public CarFrame(string name)
    {
        Wheel[] carriers = [.. Enumerable.Range(0, 4).Select(static _ => new Wheel { Radius = 0.34f, SuspensionDistance = 0.3f })];
        Wheels = Corners(number => carriers[number]);
        Tyres = Corners(static _ => Look("Vehicles/wheel"));
        Steering.Transform.LocalAngles = new Vector3(25, 0, 0);
        Car = new SceneObject(name)
        {
            Layer = Layers.Vehicle,
            Parts =
            {
                new Body { Mass = Mass, Friction = 0 },
                new AntiRollScript { WheelL = carriers[0], WheelR = carriers[1], AntiRoll = Stiffness },
                new AntiRollScript { WheelL = carriers[2], WheelR = carriers[3], AntiRoll = Stiffness },
                Part("look", default, Look("Vehicles/car")),
                Steering,
            },
        };
        foreach (var part in Hull()) Car.Add(part);
        foreach (var end in BumperEnds()) Car.Add(end);
        foreach (var part in (IEnumerable<SceneObject>)[.. Wheels, .. Tyres]) Car.Add(part);
    }

    public static LateDrawing Look(string drawing) => new() { drawing = drawing };

    static SceneObject Part(string name, Vector3 place, Component component) =>
        new(name) { Layer = Layers.Vehicle, Transform = { LocalPosition = place }, Parts = { component } };

    static SceneObject[] Corners(Func<int, Component> part) => [.. Enumerable.Range(0, 4).Select(number =>
        Part($"wheel {number}", new Vector3(number % 2 == 0 ? -WheelX : WheelX, WheelY, number < 2 ? Axle : -Axle), part(number)))];

    const float BumperHeight = 0.31f, BumperSide = 0.34f;

    /// <summary>With round corners it slides along walls and doesn't hang on them.</summary>
    static IEnumerable<Collider> Hull()
    {
        const float middle = 0.75f, height = 0.7f, round = 0.37f;
        yield return new BoxCollider { Center = new Vector3(0, middle, 0), Size = new Vector3(1.5f, height, 2) };
        yield return new BoxCollider { Center = new Vector3(0, middle, 0), Size = new Vector3(1, height, 2.8f) };
        // Sills and bumpers meet kerbs and steps, which the wheels would climb.
        yield return new BoxCollider { Center = new Vector3(0, BumperHeight, 0), Size = new Vector3(1.5f, BumperSide, 2.1f) };
        foreach (var z in (float[])[-1.25f, 1.25f])
            yield return new BoxCollider { Center = new Vector3(0, BumperHeight, z), Size = new Vector3(0.8f, BumperSide, BumperSide) };
        foreach (var x in (float[])[-0.38f, 0.38f])
            foreach (var z in (float[])[-1.05f, 1.05f])
                yield return new SphereCollider { Center = new Vector3(x, middle, z), Radius = round };
    }

    /// <summary>The bumpers' ends point aslant: a pillar that one of them meets turns the car away instead of holding it.</summary>
    static IEnumerable<SceneObject> BumperEnds()
    {
        foreach (var x in (float[])[-0.455f, 0.455f])
            foreach (var z in (float[])[-1.125f, 1.125f])
            {
                var end = Part("bumper end", new Vector3(x, BumperHeight, z), new BoxCollider { Size = new Vector3(0.5f, BumperSide, BumperSide) });
                end.Transform.LocalAngles = new Vector3(0, x * z > 0 ? 45 : -45, 0);
                yield return end;
            }
    }
}
