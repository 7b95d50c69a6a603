using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What shots and kills look like.</summary>
public sealed class EffectTests : IDisposable
{
    public EffectTests() => Runtime.Start(headless: true);

    public void Dispose() => Runtime.Stop();

    static void Frames(int count)
    {
        for (var frame = 0; frame < count; frame++) Runtime.Frame(0.02f);
    }

    static SceneObject Add(params Component[] parts)
    {
        var made = new SceneObject("effect");
        foreach (var part in parts) made.Add(part);
        Scenes.Add(made);
        return made;
    }

    [Fact]
    public void The_display_on_a_weapon_counts_kills_as_far_as_it_has_digits()
    {
        var text = new WorldText();
        var display = new StatTrack { infoText = text, CountCell = 2 };
        Add(text, display);
        Assert.Equal("", text.Text);
        display.Kill();
        display.Kill();                          // both within the word's second
        Frames(2);
        Assert.Equal("KILL", text.Text);
        Frames(60);
        Assert.Equal("02", text.Text);
        for (var kill = 0; kill < 98; kill++) display.Kill();
        Frames(60);
        Assert.Equal("OVER", text.Text);
    }

    [Fact]
    public void Fireworks_go_up_one_after_the_other()
    {
        SceneObject[] rockets = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("rocket") { ActiveSelf = false })];
        var last = new Fireworks.FireworksDesc { Fireworks = rockets[2], timeRemaining = 0.45f };
        Add(new Fireworks
        {
            FireworkDesc =
            [
                new() { Fireworks = rockets[0], timeRemaining = 0.3f },
                new() { Fireworks = rockets[1], timeRemaining = 0.45f, FireworkDesc = [last] },
            ],
        });
        var seen = new List<string>();
        for (var step = 0; step < 5; step++)
        {
            Frames(10);
            seen.Add(string.Concat(rockets.Select(rocket => rocket.ActiveSelf ? '*' : '.')));
        }
        Assert.Equal(["...", "*..", "**.", "**.", "***"], seen);
    }

    [Fact]
    public void Lightning_follows_whom_it_strikes_and_stays_where_he_vanished()
    {
        var line = new LineRenderer { Material = new Material(MaterialKind.Additive) };
        var lightning = new LightningScript();
        Add(line, lightning);
        var victim = Add();
        lightning.SetSource(Vector3.Zero);
        lightning.SetDestination(victim);
        victim.Transform.Position = new Vector3(0, 0, 4);
        Frames(2);
        Assert.Equal((new Vector3(0, 0, 4), new Vector2(4, 1)), (line.Points[1], line.Material!.Tiling));
        victim.DestroyNow();
        Frames(2);
        Assert.Equal(new Vector3(0, 0, 4), line.Points[1]);
    }

    /// <summary>Effects are used again and again.</summary>
    [Fact]
    public void A_ball_of_sparks_begins_small_and_bright_each_time()
    {
        var sparks = new MeshRenderer();
        var ball = Add(sparks, new LightningSphereScript { scaleSpeed = 2, lifeTime = 1 });
        Frames(60);
        Assert.True(ball.Transform.LocalScale.X > 5);
        Assert.Equal(0, sparks.Tint.A);
        ball.ActiveSelf = false;
        ball.ActiveSelf = true;
        Frames(1);
        Assert.InRange(ball.Transform.LocalScale.X, 1, 1.1f);
        Assert.True(sparks.Tint.A > 0.9f);
    }
}
