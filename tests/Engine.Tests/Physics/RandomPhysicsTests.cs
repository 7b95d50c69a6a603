using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>
/// Solid things that switch, move, reshape, create and destroy each other whenever they touch; the simulation goes on for all
/// others.
/// </summary>
public class RandomPhysicsTests
{
    static Random random = new(0);

    sealed class Restless : Component
    {
        protected override void OnPhysicsStep() => Perhaps(30);
        protected override void OnTriggerEnter(Collider other) => Perhaps(4);
        protected override void OnTriggerStay(Collider other) => Perhaps(40);
        protected override void OnTriggerExit(Collider other) => Perhaps(4);
        protected override void OnCollisionEnter(Collision collision) => Perhaps(4);
        protected override void OnCollisionExit(Collision collision) => Perhaps(4);
        protected override void OnDisable() => Perhaps(10);

        static void Perhaps(int oneOf)
        {
            if (random.Next(oneOf) == 0) DoSomething();
        }
    }

    static Vector3 Place() => new(random.NextSingle() * 8 - 4, random.NextSingle() * 4, random.NextSingle() * 8 - 4);

    static Component Part() => random.Next(8) switch
    {
        0 => new BoxCollider { Trigger = random.Next(3) == 0, Size = new Vector3(random.NextSingle() * 2) },
        1 => new SphereCollider { Trigger = random.Next(2) == 0 },
        2 => new MeshCollider { Mesh = new Blocks().Add(0, 0, 0).Mesh() },
        3 or 4 => new Body { Kinematic = random.Next(2) == 0 },
        5 => new Joint(),
        6 => new Wheel(),
        _ => new CharacterController(),
    };

    static SceneObject Tree(int depth) => new("t")
    {
        Layer = random.Next(4) == 0 ? Layers.Bones : Layers.Default, Transform = { LocalPosition = Place() / (3 - depth) },
        Parts = { new Restless(), Part(), Part(), Enumerable.Range(0, depth).Select(_ => Tree(depth - 1)) },
    };

    static void DoSomething()
    {
        var all = Scenes.All<Component>(inactiveToo: true);
        if (all.Count == 0) return;
        var (one, other) = (all[random.Next(all.Count)], all[random.Next(all.Count)]);
        switch (random.Next(14), one)
        {
            case (0, _): one.Object.ActiveSelf = !one.Object.ActiveSelf; break;
            case (1, _): one.Enabled = !one.Enabled; break;
            case (2, _): one.Object.DestroyNow(); break;
            case (3, _): one.DestroyNow(); break;
            case (4, _) when all.Count < 200: other.Object.Add(Tree(1)); break;
            case (5, _) when !other.Object.IsPartOf(one.Object): one.Transform.SetParent(random.Next(2) == 0 ? null : other.Object); break;
            case (6, _): one.Transform.LocalScale = new Vector3(random.Next(4) - 1, random.Next(3), 1); break;
            case (7, _): one.Transform.Position = Place(); break;
            case (8, _): one.Object.Layer = random.Next(3) == 0 ? Layers.Bones : Layers.Default; break;
            case (9, CharacterController figure): figure.DetectsCollisions = !figure.DetectsCollisions; break;
            case (10, CharacterController figure): figure.Move(Place() / 10 - new Vector3(0, 0.2f, 0)); break;
            case ( > 8, MeshCollider mesh): mesh.Mesh = random.Next(2) == 0 ? null : new Blocks().Floor(-2, 2).Mesh(); break;
            case ( > 8, Collider collider): collider.Trigger = !collider.Trigger; break;
            case ( > 11, Body body): body.Kinematic = !body.Kinematic; break;
            case ( > 8, Body body): body.Explode(300, Place(), 5, 1); break;
        }
    }

    [Fact]
    public void Whatever_touching_things_do_to_each_other_the_simulation_goes_on()
    {
        for (var seed = 0; seed < 80; seed++)
        {
            random = new Random(seed);
            Runtime.Start(headless: true);
            new Blocks().Floor(-5, 5, -1).Place();
            for (var i = 0; i < 5; i++) Scenes.Add(Tree(2));
            for (var frame = 0; frame < 40; frame++)
            {
                Runtime.Frame(0.02f);
                DoSomething();
            }
            while (Scenes.Roots.Count > 0) Scenes.Roots[0].DestroyNow();

            new Blocks().Floor(-5, 5, -1).Place();
            var crate = new Body();
            Scenes.Add(new SceneObject("crate") { Parts = { new BoxCollider(), crate } });
            for (var i = 0; i < 30; i++) Runtime.Frame(0.02f);
            Assert.True(crate.Transform.Position.Y is > -0.05f and < 0.05f, $"after seed {seed} a crate is at {crate.Transform.Position}");
        }
    }
}
