using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

/// <summary>Which colliders make up a body, and where they stand.</summary>
public class BodyPartTests
{
    public BodyPartTests() => Runtime.Start(headless: true);

    [Fact]
    public void Colliders_far_from_the_origin_of_their_object_keep_their_place()
    {
        new Blocks().Floor(-5, 5).Place();
        var body = new Body();
        var o = new SceneObject("cart")
        {
            Parts =
            {
                body,
                new SceneObject("box") { Parts = { new BoxCollider { Center = new Vector3(0, 0.5f, 0) } } },
                new SceneObject("ball") { Parts = { new SphereCollider { Center = new Vector3(1, 0.5f, 0) } } },
            },
        };
        o.Transform.LocalScale = new Vector3(2);
        o.Transform.SetPose(new Vector3(0, 3, 0), Angles.Rotation(0, 30));
        Scenes.Add(o);
        Run(3);
        Near(new Vector3(0, 0.5f, 0), o.Transform.Position, 0.1f);
        Assert.True(o.Transform.Up.Y > 0.99f);
    }

    [Fact]
    public void A_part_that_is_taken_off_stays_where_it_is_and_can_be_stood_on()
    {
        new Blocks().Floor(-5, 5).Place();
        var cart = Crate(new Vector3(0, 3, 0));
        var shelf = new SceneObject("shelf") { Parts = { new BoxCollider { Size = new Vector3(3, 0.2f, 3) } } };
        cart.Object.Add(shelf);
        shelf.Transform.LocalPosition = new Vector3(0, 0.6f, 0);
        Runtime.Frame(0.02f);
        Assert.Same(cart, shelf.Get<Collider>()!.Body);
        shelf.Transform.SetParent(null);
        Assert.Null(shelf.Get<Collider>()!.Body);
        var crate = Crate(new Vector3(0, 5, 0));
        Run(3);
        Assert.Equal(1, cart.Transform.Position.Y, 0.05f);
        Assert.Equal(3.6f + 0.1f + 0.5f, crate.Transform.Position.Y, 0.05f);

        shelf.Transform.SetParent(cart.Object);
        crate.Object.DestroyNow();
        cart.ChangeVelocity(new Vector3(0, 5, 0));
        Run(0.2f);
        Assert.Same(cart, shelf.Get<Collider>()!.Body);
        Assert.Equal(2.6f, shelf.Transform.Position.Y - cart.Transform.Position.Y, 0.05f);
        Assert.True(cart.Transform.Position.Y > 1.3f);
    }

    [Fact]
    public void What_is_no_body_any_more_stands_in_the_way_of_others()
    {
        var step = Crate(new Vector3(0, 3, 0));
        Run(0.1f);
        step.DestroyNow();
        var at = step.Transform.Position;
        var crate = Crate(new Vector3(0, 5, 0));
        Run(2);
        Near(at, step.Transform.Position, 0.001f, "the step");
        Near(at + Vector3.UnitY, crate.Transform.Position, 0.05f, "the crate");
    }

    [Fact]
    public void A_copy_lies_where_it_is_put_and_its_parts_belong_to_whom_they_hang_on()
    {
        new Blocks().Floor(-8, 8).Place();
        var thrown = Crate(new Vector3(0, 1.2f, 0));
        thrown.Velocity = new Vector3(4, 0, 0);
        Run(4);
        var copy = Template.Copy(thrown.Object).Get<Body>()!;
        copy.Transform.Position = new Vector3(-5, 1, -5);
        Run(0.5f);
        Near(new Vector3(-5, 1, -5), copy.Transform.Position, 0.1f);

        var knob = new SceneObject("knob") { Transform = { LocalPosition = new Vector3(5, 5, 5) }, Parts = { new SphereCollider() } };
        Scenes.Add(knob);
        Assert.Null(knob.Get<Collider>()!.Body);
        Assert.Same(copy, Template.Copy(knob, copy.Object).Get<Collider>()!.Body);
    }
}
