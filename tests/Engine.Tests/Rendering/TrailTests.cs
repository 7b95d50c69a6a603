using System.Numerics;

namespace Vantor.Engine.Tests;

public class TrailTests
{
    readonly TrailRenderer trail = new() { Life = 0.5f, Width = 0 };

    public TrailTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(new SceneObject("comet") { Parts = { trail } });
    }

    void Fly(float speed, float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.02f)
        {
            trail.Transform.Position += new Vector3(speed * 0.02f, 0, 0);
            Runtime.Frame(0.02f);
        }
    }

    [Fact]
    public void Shows_the_way_of_its_last_moments_and_fades_where_it_rests()
    {
        Fly(10, 2);
        Assert.Equal(5, trail.WorldBounds.Size.X, 0.5f);
        Fly(0, 1);
        Assert.Equal(0, trail.WorldBounds.Size.X, 0.1f);
    }

    /// <summary>A pool hands it out again at another place: no line leads there.</summary>
    [Fact]
    public void Begins_anew_after_it_was_switched_off()
    {
        Fly(10, 1);
        trail.Object.ActiveSelf = false;
        trail.Transform.Position = new Vector3(0, 99, 0);
        trail.Object.ActiveSelf = true;
        Fly(0, 0.1f);
        Assert.Equal(99, trail.WorldBounds.Min.Y, 0.01f);
    }
}
