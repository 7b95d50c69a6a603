using System.Numerics;

namespace Vantor.Engine.Tests;

public class RobustnessTests
{
    public RobustnessTests() => Runtime.Start(headless: true);

    [Fact]
    public void Impossible_places_spoil_nothing_for_others()
    {
        new Blocks().Floor(-5, 5).Place();
        foreach (var at in new[] { new Vector3(float.NaN), new Vector3(float.PositiveInfinity, 0, 0), new Vector3(1e30f), new Vector3(0, -1e9f, 0) })
        {
            var volume = new SceneObject("volume") { Parts = { new SphereCollider { Trigger = true } } };
            var lost = new SceneObject("lost") { Parts = { new BoxCollider(), new Body { Kinematic = true }, volume } };
            Scenes.Add(lost);
            lost.Transform.Position = at;
            var figure = new CharacterController();
            var part = new SceneObject("part") { Parts = { new CapsuleCollider() } };
            Scenes.Add(new SceneObject("born lost") { Transform = { LocalPosition = at }, Parts = { figure, part } });
            figure.Move(new Vector3(0, -1, 0));
        }
        var crate = new Body();
        Scenes.Add(new SceneObject("crate") { Parts = { new BoxCollider(), crate } });
        crate.Transform.Position = new Vector3(2, 2, 2);
        for (var i = 0; i < 100; i++) Runtime.Frame(0.02f);
        Assert.Equal(1, crate.Transform.Position.Y, 0.05f);
        Assert.True(Physics.Ray(new Vector3(2, 9, 2), -Vector3.UnitY, out var hit));
        Assert.Same(crate, hit.Collider.Body);
        Assert.False(Physics.Ray(new Vector3(float.NaN), Vector3.UnitX, out _));
        Assert.False(Physics.Ray(default, Vector3.Zero, out _));
    }

    /// <summary>
    /// Whatever a game divides by nothing: the body beside it falls and lies as ever, and so does the odd one once it is well
    /// again.
    /// </summary>
    [Fact]
    public void An_impossible_body_spoils_nothing_for_others()
    {
        var (none, endless) = (new Vector3(float.NaN), new Vector3(float.PositiveInfinity, 0, 0));
        var mishaps = new Action<Body>[]
        {
            body => body.Transform.Position = none,
            body => body.Transform.Position = new Vector3(1e30f),
            body => body.Transform.LocalRotation = default,
            body => body.Transform.LocalScale = default,
            body => (body.Transform.Parent!.LocalAngles, body.Transform.Parent.LocalScale) = (new Vector3(10, 20, 30), new Vector3(0, 1, 1)),
            body => (body.Velocity, body.AngularVelocity) = (none, endless),
            body => body.Impulse(Vector3.UnitX, none),
            body => (body.Mass, body.Friction, body.Bounce, body.Damping) = (float.NaN, float.NaN, float.NaN, float.NaN),
            body => body.CenterOfMass = none,
            body => body.Object.Get<BoxCollider>()!.Size = endless,
            body => body.Object.Get<BoxCollider>()!.Center = none,
        };
        foreach (var (number, mishap) in mishaps.Index())
        {
            Runtime.Start(headless: true);
            new Blocks().Floor(-5, 5).Place();
            var (odd, crate) = (new Body(), new Body());
            var place = new SceneObject("odd") { Transform = { LocalPosition = new Vector3(-3, 2, 0) }, Parts = { new BoxCollider(), odd } };
            Scenes.Add(new SceneObject("parent") { Parts = { place } });
            Scenes.Add(new SceneObject("crate") { Transform = { LocalPosition = new Vector3(2, 3, 2) }, Parts = { new BoxCollider(), crate } });
            for (var i = 0; i < 150; i++)
            {
                if (i == 5) mishap(odd);
                Runtime.Frame(0.02f);
            }
            Assert.True(crate.Transform.Position.Y is > 0.95f and < 1.05f, $"mishap {number}: the crate is at {crate.Transform.Position}");

            odd.Transform.Parent!.LocalScale = odd.Transform.LocalScale = Vector3.One;
            odd.Transform.LocalRotation = Quaternion.Identity;
            (odd.Object.Get<BoxCollider>()!.Size, odd.Object.Get<BoxCollider>()!.Center) = (Vector3.One, default);
            odd.Transform.Position = new Vector3(-2, 3, 2);
            odd.WakeUp();
            for (var i = 0; i < 150; i++) Runtime.Frame(0.02f);
            Assert.True(odd.Transform.Position.Y is > 0.95f and < 1.05f, $"mishap {number}: the odd one is at {odd.Transform.Position}");
        }
    }

    [Fact]
    public void What_falls_out_of_the_world_stops_falling()
    {
        var crate = new Body();
        Scenes.Add(new SceneObject("crate") { Parts = { new BoxCollider(), crate } });
        crate.Transform.Position = new Vector3(0, -9999, 0);
        for (var i = 0; i < 200; i++) Runtime.Frame(0.02f);
        Assert.True(crate.Sleeping);
        Assert.InRange(crate.Transform.Position.Y, -10010, -9999);
    }

    /// <summary>One limb moves on, and what hangs on it is beyond the last place that can be reckoned with.</summary>
    [Fact]
    public void Limbs_that_fall_at_the_end_of_space_end_no_game()
    {
        for (var height = -999_990f; height > -1_000_000; height--)
        {
            var hand = new SceneObject("hand") { Transform = { LocalPosition = -Vector3.UnitY }, Parts = { new BoxCollider(), new Body(), new Joint() } };
            Scenes.Add(new SceneObject("arm") { Transform = { LocalPosition = new Vector3(0, height, 0) }, Parts = { new BoxCollider(), new Body(), hand } });
        }
        for (var i = 0; i < 100; i++) Runtime.Frame(0.02f);
    }

    /// <summary>Figures with hit zones walk among pickups, crates lie about, somebody looks around.</summary>
    [Fact]
    public void A_quiet_frame_of_a_battle_allocates_nothing()
    {
        new Blocks().Floor(-20, 20).Place();
        var figures = new List<CharacterController>();
        for (var i = 0; i < 6; i++)
        {
            var figure = new CharacterController { Center = new Vector3(0, 1.03f, 0) };
            figures.Add(figure);
            var zone = new SceneObject("zone") { Layer = Layers.Bones, Parts = { new SphereCollider(), new Body { Kinematic = true } } };
            var o = new SceneObject("figure") { Layer = Layers.Player, Parts = { figure, zone } };
            o.Transform.Position = new Vector3(i * 3 - 9, 0.5f, 0);
            Scenes.Add(o);
            Scenes.Add(new SceneObject("pickup") { Parts = { new SphereCollider { Trigger = true } } });
        }
        Scenes.Add(new SceneObject("crate") { Parts = { new BoxCollider(), new Body() } });
        Scenes.Roots[^1].Transform.Position = new Vector3(0, 1, -9);
        Span<Hit> hits = new Hit[8];
        var turn = 0;
        for (; turn < 300; turn++) Frame(hits);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (; turn < 400; turn++) Frame(hits);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Frame(Span<Hit> hits)
        {
            Runtime.Frame(0.02f);
            var way = turn / 50 % 2 == 0 ? 0.06f : -0.06f;
            foreach (var figure in figures) figure.Move(new Vector3(0, -0.01f, way));
            Physics.Rays(new Vector3(-15, 1.5f, 0), Vector3.UnitX, hits);
        }
    }
}
