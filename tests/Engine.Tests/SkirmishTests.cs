namespace Vantor.Engine.Tests;

/// <summary>Whole games, each with its own scene, in one room.</summary>
public sealed class SkirmishTests : IDisposable
{
    readonly Timeline time = new();
    readonly List<SeparateGame> games = [];

    public void Dispose()
    {
        foreach (var game in games) game.Dispose();
    }

    SeparateGame Enter(string name, Line? line = null)
    {
        var game = new SeparateGame();
        games.Add(game);
        game.Do(Skirmish.Enter, ((line ?? new Line(time)).WayOf(name), name));
        Until(() => game.Ask(Skirmish.Play));
        return game;
    }

    void Until(Func<bool> condition) =>
        time.Until(condition, Frame, () => string.Join('\n', games.Select(static game => game.Ask(Skirmish.Picture))));

    void Frame()
    {
        time.Advance(20);
        foreach (var game in games) game.Ask(Skirmish.Play);
    }

    void AllSee(string picture) => Until(() => games.TrueForAll(game => game.Ask(Skirmish.Picture) == picture));

    [Fact]
    public void Three_games_agree_on_what_happens()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        bob.Do(Skirmish.Walk, 5f);
        AllSee("Ann at 0 with 100, Bob at 5 with 100; nobody has the prize; Ann decides");
        var cid = Enter("Cid");
        AllSee("Ann at 0 with 100, Bob at 5 with 100, Cid at 0 with 100; nobody has the prize; Ann decides");
        ann.Do(Skirmish.Hit, "Bob");
        cid.Do(Skirmish.Hit, "Bob");
        AllSee("Ann at 0 with 100, Bob at 5 with 40, Cid at 0 with 100; nobody has the prize; Ann decides");

        cid.Do(Skirmish.Take);
        bob.Do(Skirmish.Take);
        Until(() => !ann.Ask(Skirmish.Picture).Contains("nobody"));
        var winner = ann.Ask(Skirmish.Picture).Contains("Bob has") ? "Bob" : "Cid";
        AllSee($"Ann at 0 with 100, Bob at 5 with 40, Cid at 0 with 100; {winner} has the prize; Ann decides");

        games.Remove(ann);
        ann.Do(Skirmish.Quit);
        ann.Dispose();
        AllSee($"Bob at 5 with 40, Cid at 0 with 100; {winner} has the prize; Bob decides");
    }

    [Fact]
    public void The_next_round_begins_with_everybody_however_long_he_loads()
    {
        var (ann, bob, cid) = (Enter("Ann"), Enter("Bob"), Enter("Cid"));
        bob.Do(Skirmish.LoadFor, 60);
        cid.Do(Skirmish.LoadFor, 20);
        foreach (var game in games) game.Do(Skirmish.Walk, 5f);
        ann.Do(Skirmish.Take);
        AllSee("Ann at 5 with 100, Bob at 5 with 100, Cid at 5 with 100; Ann has the prize; Ann decides");
        ann.Do(Skirmish.NextRound);
        AllSee("Ann at 0 with 100, Bob at 0 with 100, Cid at 0 with 100; nobody has the prize; Ann decides");
    }

    [Fact]
    public void Who_loses_his_link_comes_back_to_his_own_fighter()
    {
        var line = new Line(time);
        var (ann, bob) = (Enter("Ann", line), Enter("Bob"));
        ann.Do(Skirmish.Walk, 3f);
        ann.Do(Skirmish.Hit, "Ann");
        AllSee("Ann at 3 with 70, Bob at 0 with 100; nobody has the prize; Ann decides");
        line.Cut = true;
        Until(() => bob.Ask(Skirmish.Picture).EndsWith("Bob decides"));
        Assert.Equal("Ann at 3 with 70, Bob at 0 with 100; nobody has the prize; Bob decides", bob.Ask(Skirmish.Picture));
        Until(() => !ann.Ask(Skirmish.Picture).Contains("Ann at"));
        line.Cut = false;
        Until(() => ann.Ask(Skirmish.Play));
        ann.Do(Skirmish.Walk, 4f);
        AllSee("Ann at 4 with 70, Bob at 0 with 100; nobody has the prize; Bob decides");
    }
}
