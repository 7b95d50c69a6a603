using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Whole clients that meet in one battle, on a timeline of their own.</summary>
public abstract class Gathering : IDisposable
{
    private protected readonly Timeline time = new();
    private protected readonly List<SeparateGame> clients = [];
    readonly Dictionary<SeparateGame, Line> lines = [];

    private protected string Map { get; set; } = "Arena";

    /// <summary>The bots stand there and fight nobody.</summary>
    private protected bool IsPeaceful { get; set; }

    /// <summary>s. Longer ones are sooner over where much time is to pass.</summary>
    private protected float FrameTime { get; set; } = 0.02f;

    /// <summary>Seconds since the beginning.</summary>
    private protected float Now => (float)(time.Now / 1000);

    public virtual void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected SeparateGame Add(Line? line = null)
    {
        var client = new SeparateGame();
        clients.Add(client);
        lines[client] = line ?? new Line(time);
        client.Do(static number => Chance.Begin(number), clients.Count);
        return client;
    }

    /// <summary>Sets a client on its way into the battle.</summary>
    /// <param name="company">It waits for so many players in the room.</param>
    private protected SeparateGame Send(GameType type, int seconds, Line? line = null, int company = 1, SubGameType kind = SubGameType.auto)
    {
        var client = Add(line);
        var map = type == GameType.battleRoyale ? "Island" : Map;
        client.Do(BattleClient.Enter, (lines[client].WayOf($"{clients.Count}"), clients.Count, map, (int)type, (int)kind, seconds, company));
        return client;
    }

    private protected SeparateGame Enter(GameType type, int seconds, Line? line = null)
    {
        var client = Send(type, seconds, line);
        Until(() => client.Ask(BattleClient.IsInBattle) && client.Ask(BattleClient.OwnId) > 0);
        return client;
    }

    /// <summary>Lets a client enter the battle, whose bots leave its player alone.</summary>
    private protected SeparateGame EnterSafely(GameType type, int seconds, Line? line = null)
    {
        var client = Enter(type, seconds, line);
        Frames(0.1f);                                    // his first life begins, and with it the usual moment of safety
        client.Do(BattleClient.Protect);
        return client;
    }

    private protected Line LineOf(SeparateGame client) => lines[client];

    /// <summary>Breaks a client's link, does something with the others, and mends the link.</summary>
    private protected void WhileCutOff(SeparateGame client, Action? meanwhile = null)
    {
        LineOf(client).Cut = true;
        Until(() => !client.Ask(BattleClient.IsLinked));
        meanwhile?.Invoke();
        LineOf(client).Cut = false;
        Until(() => client.Ask(BattleClient.IsLinked) && client.Ask(BattleClient.Own) != "none");
    }

    /// <summary>Presses a key for a frame.</summary>
    private protected void Press(SeparateGame client, Key key)
    {
        client.Do(VehicleClient.Hold, (int)key);
        Frame();
        client.Do(VehicleClient.Release, (int)key);
    }

    /// <summary>Ends a client's program without a word.</summary>
    private protected void Kill(SeparateGame client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    /// <param name="meanwhile">Is done before each frame.</param>
    private protected void Until(Func<bool> condition, Action? meanwhile = null)
    {
        time.Until(IsSo, Frame, () => string.Join("\n", clients.Select(State)));

        bool IsSo()
        {
            meanwhile?.Invoke();
            return condition();
        }
    }

    /// <summary>Waits until all clients give such an answer.</summary>
    private protected void UntilAll<T>(Func<T> question, Predicate<T> fits) => Until(() => clients.TrueForAll(client => fits(client.Ask(question))));
    private protected void UntilAll<T>(Func<T> question, T answer) => UntilAll(question, given => Equals(given, answer));
    private protected void UntilAll(Func<bool> question) => UntilAll(question, true);

    /// <summary>What a failure tells of a client.</summary>
    private protected virtual string State(SeparateGame client) => client.Ask(BattleClient.Scores);

    private protected virtual void Frame()
    {
        time.Advance(FrameTime * 1000);
        foreach (var client in clients)
        {
            client.Do(Play, FrameTime);
            if (IsPeaceful) client.Do(BattleClient.CalmBots);
        }
    }

    /// <summary>Runs a frame of one client.</summary>
    private protected virtual Action<float> Play => BattleClient.Play;

    private protected void Frames(float seconds)
    {
        for (var end = Now + seconds; Now < end;) Frame();
    }

    /// <summary>All read the same clock, but for the time that a word takes.</summary>
    private protected void AssertSameClock()
    {
        var clocks = clients.Select(static client => client.Ask(BattleClient.SecondsLeft)).ToArray();
        Assert.InRange(clocks.Max() - clocks.Min(), 0, 1);
    }

    private protected void AllAgree<T>(Func<T> answer) => Until(() => clients.Select(client => client.Ask(answer)).Distinct().Count() == 1);
}
