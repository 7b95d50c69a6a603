using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class ParticleTests
{
    public ParticleTests() => Runtime.Start(headless: true);

    static ParticleEmitter Add(ParticleEmitter emitter)
    {
        Scenes.Add(new SceneObject("sparks") { Parts = { emitter } });
        return emitter;
    }

    /// <summary>Also where a round is over before its first particle is due.</summary>
    [Theory]
    [InlineData(0.4f, 1, 4)]
    [InlineData(5, 1, 50)]
    [InlineData(5, 0.3f, 50)]
    public void As_many_fly_as_the_rate_says(float rate, float round, int count)
    {
        var emitter = Add(new ParticleEmitter { Rate = rate, Duration = round, Life = 100 });
        Run(10);
        Assert.InRange(emitter.Count, count - 1, count + 1);
    }

    [Fact]
    public void A_burst_comes_in_every_round_and_no_more_than_the_most_fly()
    {
        var emitter = Add(new ParticleEmitter { Rate = 0, Burst = 3, Duration = 0.5f, Life = 100, Most = 5 });
        Assert.Equal(3, emitter.Count);
        Run(2);
        Assert.Equal(5, emitter.Count);
        emitter.Most = 7;
        Run(2);
        Assert.Equal(7, emitter.Count);
    }

    [Fact]
    public void Heavy_ones_fall()
    {
        var emitter = Add(new ParticleEmitter { Burst = 9, Loop = false, Rate = 0, Life = 100, Speed = 0, Gravity = 10, StartSize = 0 });
        Run(1);
        Assert.InRange(emitter.WorldBounds.Max.Y, -5.6f, -4.9f);
    }

    [Fact]
    public void A_copy_has_none_of_the_particles_in_the_air()
    {
        var emitter = Add(new ParticleEmitter { Burst = 5, Rate = 0, Life = 100 });
        emitter.PlaysOnWake = false;
        Assert.Equal(0, Template.Copy(emitter.Object).Get<ParticleEmitter>()!.Count);
        Assert.Equal(5, emitter.Count);
    }

    [Fact]
    public void What_is_detached_dies_out_and_goes()
    {
        var emitter = new ParticleEmitter { Rate = 50, Life = 0.5f };
        var rocket = new SceneObject("rocket") { Parts = { new SceneObject("smoke") { Parts = { emitter } } } };
        Scenes.Add(rocket);
        Run(0.5f);
        emitter.DetachAndDie();
        rocket.DestroyNow();
        Run(0.1f);
        Assert.True(emitter.IsAlive && emitter.Count > 0);
        Run(1);
        Assert.False(emitter.IsAlive);
    }
}
