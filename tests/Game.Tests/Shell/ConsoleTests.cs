using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class ConsoleTests
{
    sealed class Manager : Component
    {
        public readonly List<string> Heard = [];

        void CMD_dance(string[] words) => Heard.AddRange(words);
        void Tell(object? what) => Heard.Add(what is object?[] several ? $"{several.Length} things" : $"{what ?? "nothing"}");
    }

    readonly GUIConsole console = new() { line = new TextInput() };

    public ConsoleTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1280, 720);
        Zolt.BCS = null;
        Scenes.Add(new SceneObject("console") { Parts = { console, new SceneObject("line") { Parts = { console.line! } } } });
        Frames(1);
    }

    string[] Shown => [.. console.Entries.Select(entry => entry.message)];

    [Fact]
    public void A_flood_of_errors_is_kept_out()
    {
        for (var i = 0; i < 9; i++) Log.Error($"error {i}");
        Log.Warning("a warning");
        Assert.Equal(["error 0", "error 1", "error 2", "error 3", "error 4"], Shown);
        Log.Info("a line");
        Log.Error("error 9");
        Log.Error("error 9");
        Assert.Equal(["a line", "error 9"], Shown[5..]);

        console.Clear();
        console.collapse = false;
        for (var i = 0; i < 12; i++)
        {
            Log.Info("between");
            Log.Exception(new InvalidOperationException("again\n   at some place"));
        }
        Assert.Equal(10, console.Entries.Count(entry => entry.type == LogKind.Exception));
        Assert.All(Shown, line => Assert.DoesNotContain("some place", line));

        for (var i = 0; i < 5000; i++) Log.Info($"{i}");         // the oldest make room
        Assert.InRange(Shown.Length, 100, 2000);
        Assert.Equal("4999", Shown[^1]);
    }

    [Fact]
    public void Commands_reach_every_object_and_settings_keep_their_type()
    {
        var manager = new Manager();
        Scenes.Add(new SceneObject("manager") { Parts = { manager } });
        console.Execute("dance all night");
        console.Execute("unknown");
        Assert.Equal(["dance", "all", "night"], manager.Heard);
        Assert.Equal(["> dance all night", "> unknown", "No command is called \"unknown\" here."], Shown);

        console.Execute("set a 0.5");
        console.Execute("set b 100");
        console.Execute("set c abc");
        console.Execute("set d 3.0");
        Assert.Equal((0.5f, 100, "abc", 3), (Prefs.Float("a"), Prefs.Int("b"), Prefs.Text("c"), Prefs.Int("d")));
        console.Execute("set a");
        Assert.Equal("Usage: set KEY VALUE", Shown[^1]);
        console.Execute("clr");
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_broadcast_hands_over_nothing_one_thing_or_all()
    {
        var manager = new Manager();
        Scenes.Add(new SceneObject("manager") { Parts = { manager } });
        Assert.True(Zolt.SendMonoMessage("Tell"));
        Zolt.SendMonoMessage("Tell", 7);
        Zolt.SendMonoMessage("Tell", 7, "b");
        Assert.Equal(["nothing", "7", "2 things"], manager.Heard);
        Assert.False(Zolt.SendMonoMessage("Nobody"));
    }

    [Fact]
    public void Back_quote_opens_it_and_so_does_a_pull_from_the_top()
    {
        Tap(Key.BackQuote);
        Assert.True(console is { Show: true, line.HasFocus: true });
        console.line!.Value = "half a comm";
        Tap(Key.BackQuote);
        Assert.Equal((false, false, ""), (console.Show, console.line.HasFocus, console.line.Value));
        Tap(Key.BackQuote);
        Tap(Key.Escape);
        Assert.False(console.Show);

        Swipe(new Vector2(640, 700), new Vector2(100, 100));         // ends at the side
        Assert.False(console.Show);
        Swipe(new Vector2(640, 700), new Vector2(650, 100));
        Assert.True(console.Show);
        Swipe(new Vector2(640, 100), new Vector2(640, 400));
        Assert.False(console.Show);
    }

    /// <summary>As on a page that begins with a line for text, when the player has clicked its tab and then somewhere beside that line.</summary>
    [Fact]
    public void Two_clicks_are_no_pull_although_a_line_for_text_took_the_focus_between_them()
    {
        var text = new TextInput();
        Scenes.Add(new SceneObject("text") { Parts = { text } });
        Input.Feed.Point(new Vector2(640, 700));
        Input.Feed.Down(Key.Pointer0);
        Frames(1);
        text.HasFocus = true;
        Input.Feed.Up(Key.Pointer0);
        Frames(1);
        Input.Feed.Point(new Vector2(650, 100));
        Input.Feed.Down(Key.Pointer0);
        Frames(1);
        text.HasFocus = false;
        Input.Feed.Up(Key.Pointer0);
        Frames(2);
        Assert.False(console.Show);
    }

    /// <summary>A slow machine sees that the first click is over when the pointer is already where the next one will be.</summary>
    [Fact]
    public void Two_quick_clicks_are_no_pull()
    {
        Input.Feed.Click(new Vector2(640, 700));
        Frames(1);
        Input.Feed.Click(new Vector2(650, 100));
        Frames(4);
        Assert.False(console.Show);
    }

    static void Tap(Key key)
    {
        Input.Feed.Down(key);
        Frames(1);
        Input.Feed.Up(key);
        Frames(1);
    }

    static void Swipe(Vector2 from, Vector2 to)
    {
        Input.Feed.Point(from);
        Input.Feed.Down(Key.Pointer0);
        Frames(1);
        Input.Feed.Point(to);
        Frames(1);
        Input.Feed.Up(Key.Pointer0);
        Frames(1);
    }
}
