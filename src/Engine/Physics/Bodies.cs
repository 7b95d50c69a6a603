using System.Numerics;
using Jitter2;
using Simulation = Jitter2.World;

namespace Vantor.Engine;

/// <summary>The loose bodies and everything they can bump into. Until there is a body, nothing of this exists.</summary>
static class Bodies
{
    static readonly List<Body> bodies = [];
    static readonly List<Joint> joints = [];
    static readonly List<Wheel> wheels = [];
    static readonly HashSet<Collider> unfit = [];     // switched on or off, reshaped or hung elsewhere since the last step
    static readonly List<Fixture> moved = [];
    static readonly Touches touches = new(Hook.CollisionEnter, Hook.CollisionStay, Hook.CollisionExit);
    static Simulation? world;

    /// <summary>Grows whenever a collider may have come to belong to another body.</summary>
    public static int Changes { get; private set; }

    public static Simulation World => world ??= Begin();

    static bool Exists => world is not null || bodies.Count > 0;

    static Simulation Begin()
    {
        // Otherwise addresses in memory decide in which order contacts push, and no drive is ever the same again.
        var begun = new Simulation { Gravity = new Vector3(0, -9.81f, 0).ToJitter(), SolveMode = SolveMode.Deterministic };
        begun.BroadPhaseFilter = new Encounters(begun);
        return begun;
    }

    public static void Add(Body body)
    {
        if (world is null) unfit.UnionWith(Colliders.All);
        bodies.Add(body);
        Rehang(body.Object);
    }

    public static void Remove(Body body)
    {
        bodies.Remove(body);
        Rehang(body.Object);
    }

    public static void Add(Joint joint) => joints.Add(joint);
    public static void Remove(Joint joint) => joints.Remove(joint);
    public static void Add(Wheel wheel) => wheels.Add(wheel);
    public static void Remove(Wheel wheel) => wheels.Remove(wheel);

    public static int WheelsOf(Body body)
    {
        var count = 0;
        foreach (var wheel in wheels)
            if (wheel.Object.GetAbove<Body>() == body) count++;
        return count;
    }

    /// <summary>A body came or went, or a tree is hung elsewhere: its colliders may belong to somebody else now.</summary>
    public static void Rehang(SceneObject tree)
    {
        if (Exists) RefitBelow(tree);    // for the bodies to which the colliders belonged
        Changes++;
        if (Exists) RefitBelow(tree);    // for the bodies to which they belong now
    }

    static void RefitBelow(SceneObject tree)
    {
        for (var collider = tree.Transform.colliders; collider is not null; collider = collider.nextHere) Refit(collider);
        foreach (var child in tree.children) RefitBelow(child);
    }

    /// <summary>Takes up a collider's new state before the next step.</summary>
    public static void Refit(Collider collider)
    {
        if (!Exists) return;
        unfit.Add(collider);
        collider.Body?.Unfit();
    }

    public static void Moved(Fixture fixture)
    {
        if (fixture.Moved) return;
        fixture.Moved = true;
        moved.Add(fixture);
    }

    public static void Step(float seconds)
    {
        if (!Exists) return;
        Fit();                           // without a body too, or it would hold everything that ends meanwhile
        if (bodies.Count == 0) return;
        foreach (var fixture in moved) fixture.Push(seconds);
        foreach (var joint in joints) joint.Connect();
        foreach (var wheel in wheels) wheel.Roll(seconds);
        foreach (var wheel in wheels) wheel.Carry();
        foreach (var body in bodies) body.BeforeStep(seconds);
        World.Step(seconds, false);
        NoteTouches();
        foreach (var fixture in moved)
        {
            fixture.Stand();
            fixture.Moved = false;
        }
        moved.Clear();
        foreach (var body in bodies) body.AfterStep();
        touches.Tell();
    }

    static void Fit()
    {
        foreach (var collider in unfit)
        {
            if (collider.fixture is { } old)
            {
                moved.Remove(old);
                old.Remove();
                collider.fixture = null;
                WakeNear(collider.worldBounds);
            }
            if (!IsFixture(collider)) continue;
            collider.fixture = new Fixture(World, collider);
            WakeNear(collider.worldBounds);
        }
        unfit.Clear();
    }

    static bool IsFixture(Collider collider) =>
        collider.proxy is not null && !collider.Trigger && collider.Object.Layer != Layers.Bones
        && collider.Body is not { Kinematic: false, Running: true } && collider.IsPossible;

    /// <summary>What lay on something that went away falls.</summary>
    static void WakeNear(in Bounds bounds)
    {
        foreach (var body in bodies) body.WakeIfNear(bounds);
    }

    /// <summary>Before the fixtures are set down exactly: the simulation forgets what touched one that it finds elsewhere.</summary>
    static void NoteTouches()
    {
        touches.Begin();
        foreach (var body in bodies) body.NoteTouches(touches);
    }

    public static void End(Collider collider) => touches.End(collider);

    public static void Reset()
    {
        bodies.Clear();
        joints.Clear();
        wheels.Clear();
        unfit.Clear();
        moved.Clear();
        touches.Clear();
        world?.Dispose();
        world = null;
    }
}
