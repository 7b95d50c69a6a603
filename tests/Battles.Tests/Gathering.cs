using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Whole clients that meet in one battle over a relay of their own.</summary>
public abstract class Gathering : IDisposable
{
    const int FrameTime = 8;             // ms

    readonly Relay relay = Relay.Start(new RelaySettings { Port = 0, Timeout = BattleClient.Silence, PublishUserIds = true, Log = _ => { } });

    private protected readonly List<SeparateGame> clients = [];
    private protected readonly Pace pace = new();

    protected int Port => relay.Port;

    private protected virtual string Map => "Arena";

    public virtual void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        relay.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected SeparateGame Enter(GameType type, int seconds, int? port = null)
    {
        var client = new SeparateGame();
        clients.Add(client);
        client.Do(BattleClient.Choose, Map);
        client.Do(BattleClient.Enter, (port ?? Port, clients.Count, (int)type, seconds));
        Until(() => client.Ask(BattleClient.IsInBattle));
        return client;
    }

    /// <summary>Lets a client enter the battle, whose bots leave its player alone.</summary>
    private protected SeparateGame EnterSafely(GameType type, int seconds, int? port = null)
    {
        var client = Enter(type, seconds, port);
        for (var i = 0; i < 5; i++) Frame();             // his first life begins, and with it the usual moment of safety
        client.Do(BattleClient.Protect);
        return client;
    }

    /// <summary>Breaks a client's link, does something with the others, and mends the link.</summary>
    private protected void WhileCutOff(SeparateGame client, UdpForwarder way, Action meanwhile)
    {
        way.Cut = true;
        Until(() => !client.Ask(BattleClient.IsLinked));
        meanwhile();
        way.Cut = false;
        Until(() => client.Ask(BattleClient.IsLinked) && client.Ask(BattleClient.Own) != "none");
    }

    /// <summary>Ends a client's program without a word.</summary>
    private protected void Kill(SeparateGame client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    private protected void Until(Func<bool> condition) =>
        Patience.Until(condition, Frame, () => string.Join("\n", clients.Select(State)));

    /// <summary>What a failure tells of a client.</summary>
    private protected virtual string State(SeparateGame client) => client.Ask(BattleClient.Scores);

    /// <summary>No more frames than a screen shows: many battles run at once.</summary>
    private protected virtual void Frame()
    {
        Thread.Sleep(FrameTime);
        var passed = pace.Advance();
        foreach (var client in clients) client.Do(BattleClient.Play, passed);
    }

    private protected void Frames(float seconds)
    {
        for (var end = pace.Now + seconds; pace.Now < end;) Frame();
    }

    /// <summary>
    /// All read the same clock, as far as they can: the game bears three seconds between them, and on a busy machine the master's word of how
    /// long it still lasts takes that long.
    /// </summary>
    private protected void AssertSameClock()
    {
        var clocks = clients.Select(static client => client.Ask(BattleClient.SecondsLeft)).ToArray();
        Assert.InRange(clocks.Max() - clocks.Min(), 0, 3);
    }

    private protected void AllAgree<T>(Func<T> answer) => Until(() => clients.Select(client => client.Ask(answer)).Distinct().Count() == 1);
}
