using System.Numerics;

namespace Vantor.Engine.Tests;

public class TriggerTests
{
    static readonly List<string> told = [];

    public TriggerTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
    }

    sealed class Listener : Component
    {
        protected override void OnTriggerEnter(Collider other) => told.Add($"{Object.Name} +{other.Object.Name}");
        protected override void OnTriggerStay(Collider other) => told.Add($"{Object.Name} ={other.Object.Name}");
        protected override void OnTriggerExit(Collider other) => told.Add($"{Object.Name} -{other.Object.Name}");
    }

    static SceneObject Place(string name, Vector3 at, params Component[] parts)
    {
        var o = new SceneObject(name) { Parts = { new Listener() } };
        foreach (var part in parts) o.Add(part);
        o.Transform.Position = at;
        Scenes.Add(o);
        return o;
    }

    static string[] Frame()
    {
        told.Clear();
        Runtime.Frame(0.02f);
        return [.. told];
    }

    [Fact]
    public void Both_sides_hear_enter_once_stay_every_step_and_exit_once()
    {
        new Blocks().Floor(-5, 5).Place();
        Place("zone", default, new BoxCollider { Trigger = true });
        var figure = Place("figure", new Vector3(5, 0, 0), new CharacterController());
        Assert.Empty(Frame());
        figure.Transform.Position = new Vector3(0.9f, 0, 0);
        Assert.Equal(["zone +figure", "figure +zone"], Frame());
        Assert.Equal(["zone =figure", "figure =zone"], Frame());
        told.Clear();
        Runtime.Frame(0.04f);
        Assert.Equal(["zone =figure", "figure =zone", "zone =figure", "figure =zone"], told);
        figure.Transform.Position = new Vector3(1.1f, 0, 0);
        Assert.Equal(["zone -figure", "figure -zone"], Frame());
        Assert.Empty(Frame());
    }

    [Theory]
    [InlineData("figure", "switched off")]
    [InlineData("figure", "deactivated")]
    [InlineData("figure", "destroyed")]
    [InlineData("zone", "switched off")]
    [InlineData("zone", "destroyed")]
    public void Who_is_inside_a_trigger_has_left_it_when_one_of_them_ends(string who, string how)
    {
        var (zone, figure) = (Place("zone", default, new BoxCollider { Trigger = true }), Place("figure", default, new CharacterController()));
        var (ended, other) = who == "figure" ? (figure, zone) : (zone, figure);
        Frame();
        told.Clear();
        switch (how)
        {
            case "switched off": ended.Get<Collider>()!.Enabled = false; break;
            case "deactivated": ended.ActiveSelf = false; break;
            default: ended.DestroyNow(); break;
        }
        Assert.Contains($"{other.Name} -{who}", told);
        Assert.Equal(how == "switched off" ? 2 : 1, told.Count);
        Assert.Empty(Frame());
    }

    sealed class Closer : Component
    {
        protected override void OnTriggerExit(Collider other) => other.Enabled = false;
    }

    /// <summary>The zone becomes solid, and somebody who was in it hears that he has left.</summary>
    [Fact]
    public void A_collider_may_be_switched_off_by_those_who_hear_of_its_change()
    {
        var zone = Place("zone", default, new BoxCollider { Trigger = true }).Get<Collider>()!;
        Place("figure", default, new CharacterController(), new Closer());
        Frame();
        zone.Trigger = false;
        Assert.False(Physics.Ray(new Vector3(0, 5, 0), -Vector3.UnitY, out var hit) && hit.Collider == zone, "it is off and still hit");
        zone.Enabled = true;
        Assert.True(zone.Ray(new Vector3(0, 5, 0), -Vector3.UnitY, out _));
        Frame();
    }

    [Fact]
    public void Still_things_hit_zones_and_ones_own_parts_set_off_nothing()
    {
        new Blocks().Floor(-5, 5, -1).Place();
        Place("zone", default, new BoxCollider { Trigger = true });
        Place("wall", default, new BoxCollider());
        var bone = new SceneObject("bone") { Layer = Layers.Bones, Parts = { new Body { Kinematic = true }, new SphereCollider() } };
        Scenes.Add(bone);
        Assert.Empty(Frame());
        var figure = Place("figure", new Vector3(9, 0, 0), new CharacterController());
        figure.Add(new SceneObject("reach") { Parts = { new SphereCollider { Trigger = true }, new Listener() } });
        Assert.Empty(Frame());
    }

    /// <summary>A thing that the game moves by its place alone, as it moves monsters and slabs.</summary>
    [Fact]
    public void What_is_moved_into_a_trigger_sets_it_off_without_a_body()
    {
        Place("zone", default, new BoxCollider { Trigger = true });
        var monster = Place("monster", new Vector3(5, 0, 0), new CapsuleCollider());
        Frame();
        monster.Transform.Position = default;
        Assert.Equal(["zone +monster", "monster +zone"], Frame());
        Assert.Equal(["zone =monster", "monster =zone"], Frame());
    }

    sealed class Thrower : Component
    {
        protected override void OnStart() => Place("mine", default, new SphereCollider { Trigger = true }, new Body { Kinematic = true });
    }

    /// <summary>Its creator has not told it yet whose it is.</summary>
    [Fact]
    public void Who_is_born_among_others_hears_of_them_after_his_start()
    {
        Place("figure", default, new CharacterController(), new Thrower());
        Assert.Empty(Frame());
        Assert.Equal(["mine +figure", "figure +mine"], Frame());
    }

    [Fact]
    public void A_body_with_several_colliders_is_told_of_each()
    {
        Place("zone", default, new BoxCollider { Trigger = true });
        var cart = new SceneObject("cart")
        {
            Parts =
            {
                new Body { Kinematic = true }, new Listener(),
                new SceneObject("a") { Parts = { new BoxCollider() } }, new SceneObject("b") { Parts = { new BoxCollider() } },
            },
        };
        Scenes.Add(cart);
        Assert.Equal(["zone +a", "cart +zone", "zone +b", "cart +zone"], Frame());
    }

    [Fact]
    public void A_closed_mesh_is_a_volume()
    {
        Place("zone", default, new MeshCollider { Trigger = true, Mesh = new Blocks().Box(new Vector3(-5), new Vector3(5)).Mesh() });
        Place("figure", new Vector3(1, 1, 1), new CharacterController());
        Place("half", new Vector3(5.3f, 1, 1), new CharacterController());
        Place("outside", new Vector3(5.6f, 1, 1), new CharacterController());
        Assert.Equal(["zone +figure", "figure +zone", "zone +half", "half +zone"], Frame());
        Span<Collider> found = new Collider[4];
        Assert.Equal(1, Physics.Overlap(new Vector3(-3, 0, 0), 0.5f, found));
    }
}
