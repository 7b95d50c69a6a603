using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class WalkingTests : TestWithWalker
{
    [Fact]
    public void Rests_on_the_ground_with_its_feet()
    {
        new Blocks().Floor(-3, 3).Place();
        Stand(new Vector3(0, 1.5f, 0));
        Walk(default, 1);
        for (var i = 0; i < 50; i++)
        {
            Walk(default, 0.02f);
            Assert.True(walker.Grounded);
            Assert.Equal(0.5f, Feet.Y, 3);
            Assert.Equal(0, walker.Velocity.Length(), 3);
        }
    }

    [Theory]
    [InlineData(0.005f)]
    [InlineData(0.0166f)]
    [InlineData(0.05f)]
    public void Does_not_catch_on_the_seams_between_blocks(float frame)
    {
        new Blocks().Floor(-30, 30).Place();
        Stand(new Vector3(-20, 0.5f, 0.5f));
        foreach (var direction in new[] { Vector3.UnitX, Vector3.Normalize(new Vector3(1, 0, 0.37f)), Vector3.Normalize(new Vector3(-1, 0, 1)) })
        {
            var from = Feet;
            var frames = 0;
            for (var passed = 0f; passed < 3; passed += frame, frames++)
            {
                Walk(direction, frame * 0.5f, frame);
                Assert.True(walker.Grounded, "lost the ground");
                Assert.False(walker.HitSides, "caught");
            }
            Near(from + direction * Speed * frame * frames, Feet, 0.02f);
        }
    }

    [Fact]
    public void Slides_along_a_wall_of_blocks_without_catching()
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var x = -12; x <= 12; x++) blocks.Add(x, 1, 3).Add(x, 2, 3);
        blocks.Place();
        Stand(new Vector3(-8, 0.5f, 0));
        Walk(Vector3.Normalize(new Vector3(1, 0, 1)), 4);
        Assert.True(walker.HitSides);
        Assert.Equal(-8 + 4 * Speed / MathF.Sqrt(2), Feet.X, 0.1f);
        Assert.Equal(2.5f - 0.43f, Feet.Z, 0.01f);
        Near(new Vector3(Speed / MathF.Sqrt(2), 0, 0), walker.Velocity, 0.05f, "its velocity");
        Walk(-Vector3.UnitZ, 0.1f);
        Assert.False(walker.HitSides);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.05f)]
    [InlineData(0.004f)]
    public void Climbs_half_blocks_and_stairs_but_no_full_block(float frame)
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var z = -2; z <= 2; z++)
        {
            blocks.Add(3, 1, z, 0.5f).Add(4, 1, z).Add(5, 1, z).Add(5, 2, z, 0.5f).Add(6, 1, z).Add(6, 2, z);
            blocks.Add(7, 1, z).Add(7, 2, z).Add(7, 3, z);
        }
        blocks.Place();
        Stand(new Vector3(0, 0.5f, 0.2f));
        Walk(Vector3.UnitX, 3, frame);
        Assert.Equal(2.5f, Feet.Y, 0.01f);
        Assert.True(walker.HitSides);
        Assert.Equal(6.5f - 0.43f, Feet.X, 0.01f);

        Walk(-Vector3.UnitX, 3, frame);
        Assert.Equal(0.5f, Feet.Y, 0.01f);
        Assert.True(walker.Grounded);

        blocks = new Blocks();
        for (var z = -12; z <= 12; z++) blocks.Add(-9, 1, z);
        blocks.Place();
        Walk(-Vector3.UnitX, 4, frame);
        Assert.Equal(0.5f, Feet.Y, 0.01f);
        Assert.Equal(-8.5f + 0.43f, Feet.X, 0.01f);
        Walk(Vector3.Normalize(new Vector3(-1, 0, 0.2f)), 2, frame);
        Assert.Equal(0.5f, Feet.Y, 0.01f);
    }

    /// <summary>He presses to his left: on the way up he leans over the edge of a low wall, and what hangs there is in the way of his head.</summary>
    [Theory]
    [InlineData(0.5f, 1.5f)]
    [InlineData(0.5f, 1.75f)]
    [InlineData(0.5f, 3)]
    [InlineData(2.5f, 4)]
    public void Climbs_half_steps_along_a_wall(float from, float to)
    {
        new Blocks().Floor(-12, 12).Box(new Vector3(-12, from, 0.5f), new Vector3(12, to, 9))
            .Box(new Vector3(-12, 0.5f, 0.5f), new Vector3(12, 1, 9)).Box(new Vector3(1.5f, 0.5f, -9), new Vector3(12, 1, 0.5f)).Place();
        Stand(new Vector3(0, 0.5f, 0.07f));
        foreach (var aside in new[] { 0, 0.1f, 0.3f, 1, 2 })
        {
            walker.Transform.Position = new Vector3(0, 0.5f, 0.07f);
            Walk(default, 0.1f);
            Walk(Vector3.Normalize(new Vector3(1, 0, aside)), 2);
            Assert.True(Feet.X > 3 && Feet.Y > 0.99f, $"hangs at {Feet}");
        }
    }

    [Fact]
    public void Stays_on_the_ground_down_a_flight_of_half_steps()
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var z = -2; z <= 2; z++) blocks.Add(1, 1, z).Add(0, 1, z).Add(-1, 1, z, 0.5f);
        blocks.Place();
        Stand(new Vector3(1, 1.5f, 0));
        for (var i = 0; i < 50; i++)
        {
            Walk(-Vector3.UnitX, 0.02f);
            Assert.True(walker.Grounded, $"at {Feet}");
        }
        Assert.Equal(0.5f, Feet.Y, 0.01f);
    }

    [Fact]
    public void Falls_onto_the_ground_and_not_through_it_at_20_frames_a_second()
    {
        new Blocks().Floor(-3, 3).Place();
        Stand(new Vector3(0.5f, 60, 0.5f));
        Walk(default, 6, 0.05f);
        Assert.True(walker.Grounded);
        Assert.Equal(0.5f, Feet.Y, 0.01f);
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.6f, false)]
    [InlineData(0.8f, false)]
    public void A_ledge_is_climbed_up_to_half_a_block(float height, bool climbed)
    {
        new Blocks().Floor(-12, 12).Box(new Vector3(2, 0.5f, -5), new Vector3(9, 0.5f + height, 5)).Place();
        Stand(new Vector3(0, 0.5f, 0));
        var stopped = false;
        for (var frame = 0; frame < 60; frame++)
        {
            Walk(Vector3.UnitX, 0.02f);
            stopped |= walker.HitSides;
        }
        Assert.Equal((climbed, !climbed), (Feet.Y > 0.6f, stopped));
    }

    /// <summary>At ten frames a second one fall is long: the edge of the right block turns it, and the left one is in the way.</summary>
    [Fact]
    public void Slips_off_an_edge_but_not_into_the_next_block()
    {
        new Blocks().Floor(-3, 3).Add(0, 1, 0, 0.5f).Add(2, 1, 0).Place();
        Stand(new Vector3(1, 9, 0));
        walker.Transform.Position = new Vector3(1, 1.25f, 0);
        walker.Move(new Vector3(0.5f, -0.9f, 0));
        Assert.True(Feet.Y > 0.9f || Feet.X > 0.5f + 0.39f, $"inside the block at {Feet}");
    }

    [Theory]
    [InlineData(40, true)]
    [InlineData(49, true)]
    [InlineData(60, false)]
    public void Walks_up_gentle_slopes_and_slides_down_steep_ones(float degrees, bool walked)
    {
        var rise = MathF.Tan(degrees * Angles.ToRadians);
        new Blocks().Floor(-12, 12).Side(new Vector3(2, 0.5f, -5), new Vector3(0, 0, 10), new Vector3(8, 8 * rise, 0)).Place();
        Stand(new Vector3(0, 0.5f, 0));
        Walk(Vector3.UnitX, 1.5f);
        if (walked)
        {
            Assert.True(walker.Grounded);
            Assert.Equal(6, Feet.X, 0.1f);
            Walk(default, 1);
            Assert.Equal(6, Feet.X, 0.1f);
            Walk(-Vector3.UnitX, 0.5f);
            Assert.True(walker.Grounded, "lost the ground on the way down");
            return;
        }
        Assert.True(Feet.Y < 0.6f, $"climbed to {Feet}");
        walker.Transform.Position = new Vector3(5, 0.5f + 4 * rise, 0);
        Walk(default, 0.3f);
        Assert.False(walker.Grounded);
        Walk(default, 3);
        Assert.True(Feet.X < 2 && Feet.Y < 0.6f, $"did not slide: {Feet}");
    }

    [Fact]
    public void Passes_under_a_lintel_that_is_higher_than_its_head()
    {
        var blocks = new Blocks().Floor(-12, 12);
        for (var x = 2; x < 5; x++) blocks.Add(x, 3, 0).Add(x, 1, 1).Add(x, 2, 1).Add(x, 1, -1).Add(x, 2, -1);
        blocks.Place();
        Stand(new Vector3(0, 0.5f, 0));
        Walk(Vector3.UnitX, 2);
        Assert.Equal(8, Feet.X, 0.1f);
    }

    [Theory]
    [InlineData(3, 0.64f, true)]
    [InlineData(9, 2, false)]
    public void Jumps_as_high_as_the_ceiling_lets_it(float ceiling, float height, bool hit)
    {
        new Blocks().Floor(-3, 3).Box(new Vector3(-3, ceiling, -3), new Vector3(3, ceiling + 1, 3)).Place();
        Stand(new Vector3(0, 0.5f, 0));
        walker.Move(new Vector3(0, 2, 0));
        Assert.Equal((hit, false), (walker.HitAbove, walker.Grounded));
        Assert.Equal(0.5f + height, Feet.Y, 0.01f);
        Walk(default, 1);
        Assert.Equal((false, true), (walker.HitAbove, walker.Grounded));
    }

    [Fact]
    public void Follows_a_transform_that_was_set_directly()
    {
        new Blocks().Floor(-12, 12).Place();
        Stand(new Vector3(0, 0.5f, 0));
        walker.Transform.Position = new Vector3(5, 3, 5);
        Walk(default, 1);
        Near(new Vector3(5, 0.5f, 5), Feet, 0.01f);
    }
}
