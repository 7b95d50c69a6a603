using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class RagdollTests
{
    public RagdollTests()
    {
        Runtime.Start(headless: true);
        new Blocks().Floor(-8, 8).Place();
    }

    static SceneObject Bone(string name, Vector3 at, Vector3 size, params SceneObject[] children)
    {
        var bone = new SceneObject(name)
        {
            Layer = Layers.Bones, Transform = { LocalPosition = at },
            Parts = { new BoxCollider { Size = size, Center = new Vector3(0, size.Y / 2, 0) }, new Body { Kinematic = true, Mass = 5 }, children },
        };
        if (name != "hips") bone.Add(new Joint());
        return bone;
    }

    static SceneObject Figure(params Component[] parts)
    {
        var head = Bone("head", new Vector3(0, 0.4f, 0), new Vector3(0.4f, 0.4f, 0.4f));
        var chest = Bone("chest", new Vector3(0, 0.2f, 0), new Vector3(0.5f, 0.4f, 0.3f), head);
        var figure = new SceneObject("figure") { Parts = { Bone("hips", new Vector3(0, 0.8f, 0), new Vector3(0.5f, 0.2f, 0.3f), chest) } };
        foreach (var part in parts) figure.Add(part);
        return figure;
    }

    static void AssertInOnePiece(SceneObject figure)
    {
        foreach (var (upper, lower, offset) in new[] { ("hips", "chest", 0.2f), ("chest", "head", 0.4f) })
            Near(figure.Find(upper)!.Transform.PointToWorld(new Vector3(0, offset, 0)), figure.Find(lower)!.Transform.Position, 0.05f, lower);
    }

    [Fact]
    public void A_body_falls_limp_but_in_one_piece_and_comes_to_rest()
    {
        var corpse = new Template(Figure()).Spawn(new Vector3(0, 0.5f, 0));
        foreach (var body in corpse.AllBelow<Body>())
        {
            body.Sleep();
            body.Kinematic = false;
        }
        Run(0.5f);
        Assert.Equal(1.3f, corpse.Find("hips")!.Transform.Position.Y, 0.01f);

        foreach (var body in corpse.AllBelow<Body>()) body.WakeUp();
        corpse.Find("head")!.Get<Body>()!.Impulse(new Vector3(15, 0, 0), corpse.Find("head")!.Transform.Position);
        for (var i = 0; i < 40; i++)
        {
            Run(0.1f);
            AssertInOnePiece(corpse);
        }
        var head = corpse.Find("head")!.Transform.Position;
        Assert.InRange(head.Y, 0.5f, 1.1f);
        Assert.True(head.X > 0.4f, "did not fall the way it was pushed");
        Assert.All(corpse.AllBelow<Body>(), body => Assert.True(body.Velocity.Length() < 0.1f));
    }

    /// <summary>Scenery stands on the default layer, the figures of a battle have layers of their own.</summary>
    [Theory]
    [InlineData(Layers.World, true)]
    [InlineData(Layers.Default, true)]
    [InlineData(Layers.Player, false)]
    public void A_limb_lies_on_world_and_scenery_and_falls_past_figures(int layer, bool holds)
    {
        Scenes.Add(new SceneObject("below") { Layer = layer, Transform = { LocalPosition = new(0, 3, 0) }, Parts = { new BoxCollider() } });
        var limb = Bone("hips", new Vector3(0, 4, 0), new Vector3(0.3f));
        limb.Get<Body>()!.Kinematic = false;
        Scenes.Add(limb);
        Run(2);
        Assert.Equal(holds ? 3.5f : 0.5f, limb.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void A_charm_swings_on_a_weapon_that_the_game_moves()
    {
        var charm = new SceneObject("charm")
        {
            Layer = Layers.TransparentFX, Transform = { LocalPosition = new Vector3(0, 0, 0.5f) },
            Parts =
            {
                new SphereCollider { Radius = 0.05f, Center = new Vector3(0, -0.2f, 0) },
                new Body { Mass = 0.1f, AngularDamping = 1 }, new Joint { Swing = 80 },
            },
        };
        var weapon = new SceneObject("weapon") { Parts = { charm } };
        weapon.Transform.Position = new Vector3(0, 3, 0);
        Scenes.Add(weapon);
        Run(0.5f);
        var swung = 0f;
        for (var i = 0; i < 100; i++)
        {
            weapon.Transform.Position += new Vector3(i < 50 ? 0.04f : 0, 0, 0);
            if (i < 50) charm.Get<Body>()!.ChangeVelocity(new Vector3(-0.012f, 0, 0));
            Runtime.Frame(0.02f);
            Near(weapon.Transform.PointToWorld(new Vector3(0, 0, 0.5f)), charm.Transform.Position, 0.03f, "the charm");
            swung = Math.Max(swung, Angles.Between(Quaternion.Identity, charm.Transform.Rotation));
        }
        Assert.InRange(swung, 1, 85);
    }

    [Fact]
    public void A_knocked_down_figure_rises_into_its_animation()
    {
        var nod = new Clip("nod", 1) { Loop = true, Tracks = [new Clip.Track("head", [new Clip.Key(0, new Vector3(30, 0, 0))])] };
        var animator = new Animator { Graph = new AnimatorGraph { Layers = [new("body", [new("nod", nod, [])])] } };
        var ragdoll = new Ragdoll { BlendTime = 0.4f };
        var figure = Figure(animator, ragdoll);
        figure.Transform.Position = new Vector3(0, 0.5f, 0);
        Scenes.Add(figure);
        Run(0.2f);
        var (hips, head) = (figure.Find("hips")!.Transform, figure.Find("head")!.Transform);
        Assert.Equal(30, head.LocalAngles.X, 0.1f);

        ragdoll.Limp = true;
        Assert.False(animator.Running);
        head.Object.Get<Body>()!.Impulse(new Vector3(20, 0, 5), head.Position);
        Run(2);
        AssertInOnePiece(figure);
        Assert.True(head.Position.Y < 1.3f, $"still stands: {head.Position}");

        ragdoll.Limp = false;
        var lying = head.Position;
        Runtime.Frame(0.02f);
        Assert.True(Vector3.Distance(lying, head.Position) < 0.2f, "jumped up");
        Run(0.6f);
        Assert.True(animator.Running);
        Assert.Equal(30, head.LocalAngles.X, 0.1f);
        Near(new Vector3(0, 0.8f, 0), hips.LocalPosition, 0.01f);
        Assert.Equal(0, Angles.Between(Quaternion.Identity, hips.LocalRotation), 0.2f);
    }
}
