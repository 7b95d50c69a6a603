using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>A vehicle that another client drives, between two of its words.</summary>
public sealed class FollowingTests : IDisposable
{
    const float Wall = 10;

    readonly SceneObject body = new("body");
    readonly Following way = new();

    public FollowingTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(new SceneObject("wall") { Layer = Layers.World, Parts = { new BoxCollider { Center = new Vector3(0, 0, Wall + 0.5f), Size = new Vector3(20, 4, 1) } } });
        Scenes.Add(body);
        Runtime.Frame(0.02f);
    }

    public void Dispose() => Runtime.Stop();

    void Move(float seconds, float braking = 0)
    {
        for (var passed = 0f; passed < seconds; passed += 0.02f)
        {
            Runtime.Frame(0.02f);
            way.Move(body.Transform, braking);
        }
    }

    /// <summary>It goes on as it went, for as long as the next word may take, and stands before a wall.</summary>
    [Theory]
    [InlineData(0, 4, 0, 3), InlineData(0, 4, 0.1f, 3.4f), InlineData(5, 8, 0, 8.5f), InlineData(8.5f, 8, 0.1f, 8.5f), InlineData(9, 0, 0, 9)]
    public void It_goes_on_but_through_no_wall(float from, float speed, float late, float to)
    {
        way.Hear(new Vector3(0, 0, from), Quaternion.Identity, new Vector3(0, 0, speed), Vector3.Zero, late, braking: 0);
        Move(3);
        Assert.InRange(body.Transform.Position.Z, to - 0.2f, to + 0.2f);
    }

    /// <summary>It stops at the same place, however late the word comes that it rolls on alone.</summary>
    [Theory, InlineData(0), InlineData(0.4f)]
    public void Without_a_driver_it_slows_down_also_while_a_word_is_on_the_way(float late)
    {
        way.Hear(Vector3.Zero, Quaternion.Identity, new Vector3(0, 0, 6), Vector3.Zero, late, braking: 12);
        Move(1, braking: 12);
        Assert.InRange(body.Transform.Position.Z, 1.2f, 1.8f);
    }

    /// <summary>Its driver's last word came as it drove off a ramp, and no other corrects it.</summary>
    [Fact]
    public void It_tips_over_no_further()
    {
        way.Hear(Vector3.Zero, Quaternion.Identity, new Vector3(0, 0, 3), new Vector3(2, 0, 0), 0, braking: 0);
        Move(1);
        Assert.InRange(body.Transform.Up.Y, 0.99f, 1.01f);
    }

    [Fact]
    public void In_a_bend_it_goes_where_it_looks()
    {
        way.Hear(Vector3.Zero, Quaternion.Identity, new Vector3(0, 0, 3), new Vector3(0, MathF.PI, 0), 0, braking: 0);
        Move(0.5f);
        Assert.InRange(Vector3.Dot(Vector3.Normalize(way.Velocity), body.Transform.Forward), 0.8f, 1.01f);
        Assert.True(way.Velocity.X > 2.5f);
    }
}
