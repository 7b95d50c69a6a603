using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class BodyTests
{
    static readonly List<string> told = [];

    public BodyTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
    }

    sealed class Listener : Component
    {
        public Collision First;

        protected override void OnCollisionEnter(Collision collision)
        {
            First = collision;
            told.Add($"{Object.Name} hits {collision.Collider.Object.Name}");
        }

        protected override void OnCollisionExit(Collision collision) => told.Add($"{Object.Name} leaves {collision.Collider.Object.Name}");
    }

    [Fact]
    public void Falls_as_things_fall()
    {
        var body = Crate(new Vector3(0, 100, 0));
        body.Velocity = new Vector3(3, 0, 0);
        Run(1);
        Near(new Vector3(3, 100 - 9.81f / 2, 0), body.Transform.Position, 0.2f);
        Near(new Vector3(3, -9.81f, 0), body.Velocity, 0.3f);
    }

    [Fact]
    public void Comes_back_as_high_as_it_bounces_and_slows_down_as_it_is_damped()
    {
        new Blocks().Floor(-9, 9).Place();
        var (dull, lively) = (Crate(new Vector3(0, 4, 0)), Crate(new Vector3(5, 4, 0)));
        lively.Bounce = 0.8f;
        var highest = 0f;
        Run(0.8f);
        for (var i = 0; i < 50; i++)
        {
            Runtime.Frame(0.02f);
            highest = MathF.Max(highest, lively.Transform.Position.Y);
            Assert.InRange(dull.Transform.Position.Y, 0.9f, 1.1f);
        }
        Assert.InRange(highest, 2, 3.5f);

        var glider = Crate(new Vector3(0, 50, 0));
        (glider.Gravity, glider.Damping, glider.AngularDamping) = (false, 0.5f, 1);
        (glider.Velocity, glider.AngularVelocity) = (new Vector3(10, 0, 0), new Vector3(0, 5, 0));
        Run(1);
        Assert.Equal(10 * MathF.Exp(-0.5f), glider.Velocity.X, 0.2f);
        Assert.Equal(5 * MathF.Exp(-1), glider.AngularVelocity.Y, 0.1f);
    }

    /// <summary>Thin, and thrown at a slant: it touches the ground with a corner first.</summary>
    [Fact]
    public void What_keeps_its_turn_lands_as_it_was_thrown()
    {
        new Blocks().Floor(-9, 9).Place();
        var luck = new Random(1);
        for (var i = 0; i < 40; i++)
        {
            var turn = Quaternion.CreateFromYawPitchRoll(0, 0.1f * luck.NextSingle(), 0.1f * luck.NextSingle());
            var body = new Body { KeepsTurn = true, Velocity = new Vector3(0, 3, 6) };
            Scenes.Add(new SceneObject("plate")
            {
                Transform = { LocalPosition = new Vector3(8 * luck.NextSingle() - 4, 1.5f, -6), LocalRotation = turn },
                Parts = { new BoxCollider { Size = new Vector3(0.4f, 0.16f, 0.4f) }, body },
            });
            Run(2);
            Assert.InRange(body.Transform.Position.Y, 0.5f, 0.65f);
            Assert.InRange(Quaternion.Dot(turn, body.Transform.Rotation), 0.99999f, 1.00001f);
            body.Object.ActiveSelf = false;
        }
    }

    [Fact]
    public void Crates_stack_on_a_floor_of_blocks_and_fall_asleep()
    {
        var ground = new Blocks().Floor(-5, 5).Place();
        var crates = Enumerable.Range(0, 4).Select(i => Crate(new Vector3(0.5f, 1.1f + i * 1.05f, 0.5f))).ToArray();
        Run(5);
        for (var i = 0; i < crates.Length; i++)
        {
            Near(new Vector3(0.5f, 1 + i, 0.5f), crates[i].Transform.Position, 0.06f);
            Assert.True(crates[i].Sleeping);
        }

        ground.Enabled = false;
        Run(1);
        Assert.True(crates[0].Transform.Position.Y < -1, "hangs in the air over a floor that is gone");
    }

    [Fact]
    public void What_appears_in_a_sleeping_crate_wakes_it_and_pushes_it_out()
    {
        new Blocks().Floor(-5, 5).Place();
        var crate = Crate(new Vector3(0, 1, 0));
        Run(3);
        Assert.True(crate.Sleeping);
        new Blocks().Box(new Vector3(-2, 0.5f, -2), new Vector3(2, 0.7f, 2)).Place();
        Run(2);
        Assert.Equal(1.2f, crate.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void Slides_over_the_seams_of_the_floor()
    {
        new Blocks().Floor(-15, 15).Place();
        var body = Crate(new Vector3(-10, 1, 0.3f), 0.8f);
        body.Friction = 0;
        Run(0.5f);
        body.Velocity = new Vector3(5, 0, 0);
        Run(3);
        Assert.Equal(-10 + 15, body.Transform.Position.X, 0.8f);
        Assert.Equal(0.3f, body.Transform.Position.Z, 0.2f);
        Assert.Equal(0.9f, body.Transform.Position.Y, 0.05f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(90)]
    public void A_fast_small_thing_does_not_fly_through_the_floor_or_a_wall(float speed)
    {
        new Blocks().Floor(-50, 12).Box(new Vector3(5.5f, 0.5f, -12), new Vector3(6.5f, 3.5f, 12)).Place();
        for (var i = 0; i < 10; i++)
        {
            var body = new Body { Bounce = 0.4f };
            var o = new SceneObject("grenade") { Layer = Layers.Item, Parts = { new CapsuleCollider { Radius = 0.08f, Height = 0.25f }, body } };
            o.Transform.Position = new Vector3(0.1f * i, 2, i - 5);
            Scenes.Add(o);
            body.Impulse(Vector3.Normalize(new Vector3(1, -0.1f * i, 0)) * speed);
            Run(1.5f);
            Assert.True(o.Transform.Position is { Y: > 0.4f, X: < 5.6f }, $"throw {i} ended at {o.Transform.Position}");
            o.DestroyNow();
        }
    }

    /// <summary>The figure walks at this pace, towards the bullet or away from it.</summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(12, 5)]
    [InlineData(30, 0)]
    [InlineData(30, 5)]
    [InlineData(30, -5)]
    [InlineData(90, 0)]
    [InlineData(90, 5)]
    public void A_small_thing_that_flies_hits_a_figure_and_does_not_shove_it(float speed, float pace)
    {
        new Blocks().Floor(-20, 20).Place();
        var walker = Person();
        var figure = Place(walker, new Vector3(4, 0.5f, 0));
        var bullet = Crate(new Vector3(-4, 1.5f, 0), 0.1f);
        bullet.Object.Name = "bullet";
        bullet.Object.Add(new Listener());
        (bullet.Mass, bullet.Gravity, bullet.Velocity) = (0.1f, false, new Vector3(speed, 0, 0));
        for (var i = 0; i < 80; i++)
        {
            walker.Move(new Vector3(pace * 0.016f, -0.01f, 0));
            Runtime.Frame(0.016f);
        }
        Assert.Equal("bullet hits figure", told.FirstOrDefault());
        Assert.True(bullet.Transform.Position.X < figure.Transform.Position.X, "flew through");
        Assert.Equal(4 + pace * 0.016f * 80, figure.Transform.Position.X, 0.3f);
    }

    /// <summary>Wherever its last step begins.</summary>
    [Fact]
    public void A_ball_that_flies_never_touches_a_figure_unheard()
    {
        const int phases = 30;
        new Blocks().Floor(-20, 20).Place();
        var walker = Person();
        Place(walker, new Vector3(0, 0.5f, 0));
        for (var phase = 0; phase < phases; phase++)
        {
            var ball = new Body { Mass = 0.2f, Gravity = false, Velocity = new Vector3(-11, -0.3f, 0.1f) };
            var thrown = new SceneObject("ball") { Parts = { new Listener(), ball, new SphereCollider { Radius = 0.16f } }, Transform = { LocalPosition = new Vector3(1.5f + phase * 0.01f, 1.6f, 0) } };
            Scenes.Add(thrown);
            for (var i = 0; i < 15; i++)
            {
                walker.Move(new Vector3(0, -0.01f, 0));
                walker.Transform.LocalAngles = new Vector3(0, i, 0);             // it looks around
                Runtime.Frame(0.02f);
            }
            thrown.DestroyNow();
        }
        Assert.Equal(phases, told.Count(static word => word == "ball hits figure"));
    }

    [Fact]
    public void Forces_move_it_as_their_kind_says()
    {
        var body = Crate(default);
        body.Gravity = false;
        body.Impulse(new Vector3(20, 0, 0));
        Near(new Vector3(2, 0, 0), body.Velocity, 0.02f);
        body.ChangeVelocity(new Vector3(-2, 0, 0));
        for (var i = 0; i < 50; i++)
        {
            body.Push(new Vector3(0, 0, 30));
            Runtime.Frame(0.02f);
        }
        Near(new Vector3(0, 0, 3), body.Velocity, 0.05f);
        body.Velocity = default;
        body.Impulse(new Vector3(0, 1, 0), body.Transform.Position + new Vector3(0.5f, 0, 0));
        Assert.True(body.AngularVelocity.Z > 0.1f);

        body.AngularVelocity = body.Velocity = default;
        var at = body.Transform.Position;
        body.Explode(1000, at - new Vector3(2.5f, 0, 0), 2);
        Assert.Equal(0, body.Velocity.Length());
        body.Explode(1000, at - new Vector3(1.5f, 0, 0), 2);
        Near(new Vector3(1000 * 0.5f * 0.02f / 10, 0, 0), body.Velocity, 0.02f);
    }

    [Fact]
    public void A_kinematic_body_waits_for_the_game_and_falls_when_released()
    {
        var body = Crate(new Vector3(0, 5, 0));
        body.Kinematic = true;
        Run(0.5f);
        Assert.Equal(5, body.Transform.Position.Y);
        body.Transform.Position = new Vector3(1, 7, 0);
        body.Kinematic = false;
        body.WakeUp();
        Run(0.5f);
        Assert.Equal(7 - 9.81f / 8, body.Transform.Position.Y, 0.15f);
    }

    [Fact]
    public void Sleeps_in_the_air_until_it_is_woken()
    {
        var body = Crate(new Vector3(0, 5, 0));
        body.Sleep();
        Run(0.3f);
        body.Transform.Position += Vector3.UnitX;
        Run(0.3f);
        Near(new Vector3(1, 5, 0), body.Transform.Position, 0.02f);
        Assert.True(body.Sleeping);
        body.WakeUp();
        Run(0.3f);
        Assert.True(body.Transform.Position.Y < 4.8f);
    }

    [Fact]
    public void Both_sides_hear_once_that_they_meet_and_part()
    {
        var ground = new Blocks().Floor(-5, 5).Place();
        ground.Object.Add(new Listener());
        var crate = Crate(new Vector3(0, 1.5f, 0));
        var ear = crate.Object.Add(new Listener());
        Run(1);
        Assert.Equal(["crate hits blocks", "blocks hits crate"], told);
        foreach (var (listener, up) in new[] { (ear, 1), (ground.Object.Get<Listener>()!, -1) })
        {
            Near(new Vector3(0, up, 0), listener.First.Normal, 0.01f, "the normal");
            Assert.Equal(0.5f, listener.First.Point.Y, 0.1f);
            Assert.InRange(listener.First.RelativeVelocity.Y * up, -4, -2);
        }
        told.Clear();
        crate.Object.Destroy();
        Runtime.Frame(0.02f);
        Assert.Equal(["blocks leaves crate"], told);
    }

    [Fact]
    public void Ignored_pairs_pass_through_each_other()
    {
        var ground = new Blocks().Floor(-5, 5).Place();
        var crate = Crate(new Vector3(0, 1.1f, 0));
        Physics.Ignore(crate.Object.Get<Collider>()!, ground);
        var other = Crate(new Vector3(3, 1.1f, 0));
        Physics.Ignore(ground, other.Object.Get<Collider>()!);
        Physics.Ignore(other.Object.Get<Collider>()!, ground, ignore: false);
        Run(1);
        Assert.True(crate.Transform.Position.Y < -2);
        Assert.Equal(1, other.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void A_walking_figure_pushes_a_crate_but_not_through_a_wall()
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var z = -3; z <= 3; z++) blocks.Add(5, 1, z).Add(5, 2, z);
        blocks.Place();
        var crate = Crate(new Vector3(2, 1, 0));
        var walker = Person();
        var figure = Place(walker, new Vector3(0, 0.5f, 0));
        for (var i = 0; i < 300; i++)
        {
            Runtime.Frame(0.02f);
            walker.Move(new Vector3(0.08f, -0.006f, 0));
            if (i == 50) Assert.True(crate.Transform.Position.X > 2.3f, $"not pushed: {crate.Transform.Position}");
        }
        Assert.True(crate.Transform.Position.X is > 3.5f and < 4.2f, $"crate at {crate.Transform.Position}");
        Assert.True(figure.Transform.Position.X < crate.Transform.Position.X - 0.7f, $"figure at {figure.Transform.Position}");
    }

    /// <summary>A figure that another machine leads is set back again and again to where it should stand, against whatever comes there.</summary>
    [Fact]
    public void Nobody_stops_a_car_by_walking_against_it()
    {
        new Blocks().Floor(-20, 20).Place();
        var figure = Person();
        Place(figure, new Vector3(2, 0.5f, 0));
        var car = Crate(new Vector3(-3, 1.1f, 0));
        (car.Mass, car.Gravity, car.Velocity) = (300, false, new Vector3(7, 0, 0));
        for (var i = 0; i < 60; i++)
        {
            Runtime.Frame(0.02f);
            figure.Move(new Vector3(Math.Clamp(2 - figure.Transform.Position.X, -0.2f, 0.2f), -0.1f, 0));
        }
        Assert.True(car.Velocity.X > 6, $"It goes on with {car.Velocity.X:0.0}.");
    }

    [Fact]
    public void A_lift_carries_a_crate()
    {
        var lift = new SceneObject("lift") { Parts = { new BoxCollider { Size = new Vector3(3, 0.5f, 3) } } };
        Scenes.Add(lift);
        var crate = Crate(new Vector3(0, 0.76f, 0));
        Run(0.5f);
        for (var i = 0; i < 100; i++)
        {
            lift.Transform.Position += new Vector3(0.02f, 0.03f, 0);
            Runtime.Frame(0.02f);
        }
        Near(lift.Transform.Position + new Vector3(0, 0.75f, 0), crate.Transform.Position, 0.15f);
    }

    [Fact]
    public void What_came_and_went_after_the_last_body_is_not_held()
    {
        Crate(default).Object.Destroy();
        Run(0.1f);
        var boxes = Enumerable.Range(0, 500).Select(static _ => ComeAndGo()).ToArray();
        Run(0.1f);
        GC.Collect();
        Assert.InRange(boxes.Count(static box => box.IsAlive), 0, 100);          // the world drops its dead in heaps

        static WeakReference ComeAndGo()
        {
            var box = new SceneObject("box") { Parts = { new BoxCollider() } };
            Scenes.Add(box);
            box.Destroy();
            return new WeakReference(box);
        }
    }
}
