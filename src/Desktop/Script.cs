using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Desktop;

/// <summary>
/// Plays the game from a file of commands, one a line, or from standard input ("-"): <c>wait 0.5</c>, <c>find NAME</c> (until such
/// an object is active, at most a minute), <c>hold W</c>, <c>release W</c>, <c>tap Escape</c>, <c>type TEXT</c>,
/// <c>point 640 360</c> and <c>click 640 360</c> (pixels from the upper left), <c>click NAME</c> (a widget's object),
/// <c>show NAME</c> (turns a closed screen on as it stands in its scene), <c>size 1920 1080</c>, <c>save FILE.png</c>,
/// <c>walk 64 6</c> (to that block of the map, on the shortest way), <c>fight 60</c> (a clumsy newcomer plays for so many seconds
/// while the script goes on; <c>fight 60 1.5 0.25</c> one who points 1.5 degrees beside his foe and notices him after 0.25 s), <c>until hurt</c> (or <c>kill</c>,
/// <c>dead</c>, <c>back</c>, <c>empty</c>, <c>flag</c>, <c>score</c>, <c>planted</c>, <c>end</c>: until that happens to the player, at most a minute),
/// <c>slowest</c> (tells the longest frame since it was last asked), <c>quit</c>. Each command
/// is answered by a line "done" or "failed: …".
/// </summary>
sealed class Script(string source) : Component
{
    const float Patience = 60;

    /// <summary>Numbers that rise when it happens.</summary>
    static readonly Dictionary<string, Func<float>> Moments = new()
    {
        ["hurt"] = static () => -(Zolt.BCS?.ps?.health ?? 0),
        ["kill"] = static () => (Zolt.BCS?.ps?.frags ?? 0) + (Zolt.BCS?.ps?.kills ?? 0),
        ["dead"] = static () => Zolt.BCS?.ps is { dead: true } ? 1 : 0,
        ["back"] = static () => Zolt.BCS?.ps is { dead: false } ? 1 : 0,
        ["empty"] = static () => Zolt.BCS?.ps?.weaponGOScript is { clips: 0 } ? 1 : 0,
        ["flag"] = static () => Zolt.BCS?.ps is { carryingTheFlag: true } ? 1 : 0,
        ["score"] = static () => Zolt.BCS is { ps: { team: >= 0 and var side } } battle ? battle.teamScore[side] : 0,
        ["planted"] = static () => BombController.Bomb is { activated: true } ? 1 : 0,
        ["end"] = static () => Zolt.BCS?.gameProcess == BattleControllerScript.GameProcess.end ? 1 : 0,
    };

    readonly Queue<string> lines = [];
    bool ended;
    static float slowest;

    /// <summary>Plays the script that was asked for, if any. It begins in the menu, unless <c>--lessons</c> says that it plays the tutorial.</summary>
    public static void Begin(Arguments arguments)
    {
        if (arguments["script"] is not { Length: > 0 } source) return;
        if (arguments["lessons"] == "" && Prefs.Int(TutorialController.Progress) < TutorialController.Begun)
            Prefs.Set(TutorialController.Progress, TutorialController.Begun);
        Scenes.Add(new SceneObject("script") { KeepAcrossLoads = true, Parts = { new Script(source) } });
    }

    protected override void OnUpdate() => slowest = MathF.Max(slowest, Time.RealDelta);

    protected override void OnStart()
    {
        Task.Run(Read);
        Run(Play());
    }

    void Read()
    {
        try
        {
            using var reader = source == "-" ? Console.In : File.OpenText(source);
            while (reader.ReadLine() is { } line) Runtime.Post(() => lines.Enqueue(line));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Console.Error.WriteLine(e.Message); }
        Runtime.Post(() => ended = true);
    }

    IEnumerator Play()
    {
        while (true)
        {
            while (lines.Count == 0)
            {
                if (ended) yield break;
                yield return null;
            }
            var words = lines.Dequeue().Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (words is ["wait", var time] && float.TryParse(time, out var seconds)) yield return new WaitSeconds(seconds);
            if (words is ["find", var name])
            {
                for (var since = Time.Real; FindActive(name) is null && Time.Real - since < Patience;) yield return null;
            }
            if (words is ["until", var moment] && Moments.TryGetValue(moment, out var count))
            {
                var before = count();
                for (var since = Time.Real; count() <= before && Time.Real - since < Patience;) yield return null;
            }
            if (words is ["walk", var x, var z] && float.TryParse(x, out var toX) && float.TryParse(z, out var toZ) && Stroller.Begin(toX, toZ) is { } stroller)
            {
                for (var since = Time.Real; stroller.IsAlive && Time.Real - since < 2 * Patience;) yield return null;
                if (stroller.IsAlive) stroller.Object.Destroy();     // or he would hold his keys against the next command
            }
            if (words[0] == "save") yield return new WaitEndOfFrame();
            var fault = Try(words);
            Console.WriteLine(fault is null ? "done" : $"failed: {fault}");
            yield return null;               // the game sees each command in a frame of its own
            if (words[0] is "click" or "tap") yield return null;             // a press ends a frame after it began
        }
    }

    static string? Try(string[] words)
    {
        try { return Do(words); }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    static string? Do(string[] words)
    {
        switch (words[0])
        {
            case "wait":
                return float.TryParse(words[1], out _) ? null : $"\"{words[1]}\" is no time";
            case "find":
                return FindActive(words[1]) is null ? $"there is no \"{words[1]}\"" : null;
            case "hold" or "release" or "tap":
                if (!Enum.TryParse<Key>(words[1], out var key)) return $"no key is called {words[1]}";
                if (words[0] != "release") Input.Feed.Down(key);
                if (words[0] != "hold") Input.Feed.Up(key);
                return null;
            case "type":
                Input.Feed.Type(string.Join(' ', words[1..]));
                return null;
            case "point":
                Input.Feed.Point(Pixel(words));
                return null;
            case "click" when words.Length == 3:
                Input.Feed.Click(Pixel(words));
                return null;
            case "click":
                if (FindActive(words[1]) is not { } target) return $"there is no \"{words[1]}\"";
                Input.Feed.Click(UiSpace.ToPixel(new Vector2(target.Transform.Position.X, target.Transform.Position.Y)));
                return null;
            case "show":
                if (Scenes.Roots.Select(root => root.Find(words[1])).FirstOrDefault(found => found is not null) is not { } closed) return $"there is no \"{words[1]}\"";
                closed.ActiveSelf = true;
                return null;
            case "size":
                Screen.SetSize(int.Parse(words[1]), int.Parse(words[2]));
                return null;
            case "save":
                if (Screen.Capture() is not { } picture) return "there is no window";
                File.WriteAllBytes(words[1], picture.ToPng());
                return null;
            case "until":
                return Moments.ContainsKey(words[1]) ? null : $"nothing is called {words[1]}";
            case "walk":
                return Stroller.HasArrived ? null : "he did not get there";
            case "fight":
                if (words.Length < 4) Newcomer.Begin(float.Parse(words[1]));
                else Newcomer.Begin(float.Parse(words[1]), aim: float.Parse(words[2]), delay: float.Parse(words[3]));
                return null;
            case "slowest":
                Console.WriteLine($"slowest frame {slowest * 1000:0} ms");
                slowest = 0;
                return null;
            case "quit":
                Runtime.Quit = true;
                return null;
            default:
                return $"no command is called {words[0]}";
        }
    }

    static Vector2 Pixel(string[] words) => new(float.Parse(words[1]), Screen.Height - float.Parse(words[2]));

    static SceneObject? FindActive(string name)
    {
        foreach (var root in Scenes.Roots)
            if (root.ActiveSelf && FindActive(root, name) is { } found) return found;
        return null;
    }

    static SceneObject? FindActive(SceneObject at, string name)
    {
        if (at.Name == name) return at;
        foreach (var child in at.Children)
            if (child.ActiveSelf && FindActive(child, name) is { } found) return found;
        return null;
    }
}
