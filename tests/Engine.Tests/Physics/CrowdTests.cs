using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

/// <summary>Figures among each other, and on or before things that move.</summary>
public class CrowdTests : TestWithWalker
{
    [Fact]
    public void Figures_are_solid_to_each_other()
    {
        new Blocks().Floor(-12, 12).Place();
        var other = Person();
        Place(other, new Vector3(3, 0.5f, 0));
        Stand(new Vector3(0, 0.5f, 0));
        Walk(Vector3.UnitX, 2);
        Assert.Equal(3 - 0.83f, Feet.X, 0.01f);

        other.DetectsCollisions = false;
        Walk(Vector3.UnitX, 1);
        Assert.True(Feet.X > 6);
        Assert.True(walker.Grounded);
        other.DetectsCollisions = true;
        Walk(-Vector3.UnitX, 2);
        Assert.Equal(3 + 0.83f, Feet.X, 0.01f);

        walker.PassesOthers = true;
        Walk(-Vector3.UnitX, 0.5f);
        Assert.Equal(3 + 0.83f, Feet.X, 0.01f);
        other.PassesOthers = true;
        Walk(-Vector3.UnitX, 1);
        Assert.True(Feet.X < 2);
    }

    [Fact]
    public void Figures_born_in_one_place_find_room()
    {
        new Blocks().Floor(-12, 12).Place();
        var figures = Enumerable.Range(0, 4).Select(_ => Person()).ToArray();
        foreach (var figure in figures) Place(figure, new Vector3(0, 0.5f, 0));
        for (var i = 0; i < 100; i++)
        {
            Runtime.Frame(0.02f);
            foreach (var figure in figures) figure.Move(new Vector3(0, -0.006f, 0));
        }
        foreach (var a in figures)
        {
            Assert.Equal(0.5f, a.Transform.Position.Y, 0.01f);
            Assert.All(figures.Except([a]), b => Assert.True(Vector3.Distance(a.Transform.Position, b.Transform.Position) > 0.78f));
        }
    }

    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(1, 0, 0, 0.02f)]
    [InlineData(0, 1, 0, 0.05f)]
    [InlineData(0, -1, 0, 0.1f)]
    public void A_moving_slab_carries_the_figure(float x, float y, float z, float frame)
    {
        if (frame == 0) frame = 0.013f;
        var shape = new Blocks().Box(new Vector3(-2, -0.25f, -2), new Vector3(2, 0.25f, 2)).Mesh();
        var slab = new SceneObject("slab") { Parts = { new MeshCollider { Mesh = shape } } };
        Scenes.Add(slab);
        Stand(new Vector3(0.5f, 0.25f, 0.5f));
        var way = new Vector3(x, y, z);
        for (var passed = 0f; passed < 2; passed += frame)
        {
            slab.Transform.Position += way * 2 * frame;
            Walk(default, frame * 0.5f, frame);
            Assert.True(walker.Grounded);
        }
        Near(slab.Transform.Position + new Vector3(0.5f, 0.25f, 0.5f), Feet, 0.05f, "the figure");
    }

    [Fact]
    public void A_lift_also_carries_a_figure_that_does_not_walk()
    {
        var slab = new SceneObject("slab") { Parts = { new BoxCollider { Size = new Vector3(4, 0.5f, 4) } } };
        Scenes.Add(slab);
        Stand(new Vector3(0.5f, 0.25f, 0.5f));
        for (var i = 0; i < 50; i++)
        {
            slab.Transform.Position += new Vector3(0.02f, 0.04f, 0);
            Runtime.Frame(0.02f);
        }
        Near(slab.Transform.Position + new Vector3(0.5f, 0.25f, 0.5f), Feet, 0.05f, "the figure");
    }

    [Fact]
    public void A_closing_door_pushes_the_figure_but_not_through_the_wall()
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var z = -3; z <= 3; z++) blocks.Add(3, 1, z).Add(3, 2, z);
        blocks.Place();
        var door = new SceneObject("door") { Parts = { new BoxCollider { Size = new Vector3(0.4f, 3, 3) } } };
        door.Transform.Position = new Vector3(-2, 2, 0);
        Scenes.Add(door);
        Stand(new Vector3(0, 0.5f, 0));
        for (var i = 0; i < 100; i++)
        {
            door.Transform.Position += new Vector3(0.04f, 0, 0);
            Walk(default, 0.01f);
            if (i == 60) Assert.Equal(door.Transform.Position.X + 0.2f + 0.43f, Feet.X, 0.05f);
        }
        Assert.True(Feet.X < 2.5f, $"pushed through the wall to {Feet}");
    }
}
