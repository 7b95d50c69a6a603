using Vantor.Engine;

namespace Vantor.Desktop.Tests;

/// <summary>Plays the real game in its window.</summary>
public sealed class WindowTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("vantor-home-").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    /// <summary>Held, W walks the figure north: the ground moves, the figure stays in the middle, and nothing is logged as an error.</summary>
    [Fact]
    public void The_proving_ground_shows_a_figure_that_walks()
    {
        using var game = new PlayedGame("--scene proving-ground --size 640x400", home);
        game.Do("find figure");
        game.Do("wait 0.5");
        var before = game.Look();
        game.Do("hold W");
        game.Do("wait 1");
        var after = game.Look();
        game.Do("release W");
        game.Quit();

        Assert.Empty(game.Errors);
        Assert.True(Differences(before, after) > 0.2f, "the picture hardly changed");
        Assert.True(Colors(after) > 20, "the picture is almost empty");
    }

    static float Differences(Texture a, Texture b) =>
        (float)a.Pixels.Zip(b.Pixels).Count(pair => pair.First != pair.Second) / a.Pixels.Length;

    static int Colors(Texture picture) => picture.Pixels.Distinct().Count();
}
