using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Tests;

/// <summary>Somebody who clicks, drags, scrolls and types wherever he happens to be.</summary>
public sealed class RandomPlayerTests : IDisposable
{
    static readonly Key[] keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    readonly LogLines faults = new(LogKind.Exception);

    public RandomPlayerTests()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
    }

    public void Dispose()
    {
        Runtime.Stop();
        faults.Dispose();
    }

    [Theory]
    [InlineData("gallery")]
    [InlineData("MainMenu")]
    public void Nothing_that_a_player_does_breaks_a_screen(string scene)
    {
        var random = new Random(7);
        Scenes.Load(scene);
        for (var frame = 0; frame < 4000; frame++)
        {
            if (random.Next(300) == 0) Screen.Resize(random.Next(1, 2000), random.Next(1, 1200));
            if (random.Next(4) == 0) Input.Feed.Point(new Vector2(random.Next(Screen.Width), random.Next(Screen.Height)));
            if (random.Next(6) == 0) Input.Feed.Down(Key.Pointer0);
            if (random.Next(3) == 0) Input.Feed.Up(Key.Pointer0);
            if (random.Next(20) == 0) Input.Feed.Scroll(random.Next(-3, 4));
            if (random.Next(10) == 0) Input.Feed.Tap(keys[random.Next(keys.Length)]);
            if (random.Next(20) == 0) Input.Feed.Type("Ё[b]1");
            Runtime.Frame(random.Next(20) == 0 ? 0.5f : 0.02f);
        }
        Assert.Empty(faults.All);
    }
}
