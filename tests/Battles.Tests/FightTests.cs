using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Whole clients in one room. Each of them sees every shot, blast and zone, and all must agree on what it did.</summary>
public sealed class FightTests : IDisposable
{
    readonly Relay relay = Relay.Start(new RelaySettings { Port = 0, Timeout = Fight.Silence, Log = _ => { } });
    readonly List<SeparateGame> games = [];

    /// <summary>The first client's line to the relay, where it is a long one.</summary>
    UdpForwarder? way;

    public void Dispose()
    {
        foreach (var game in games) game.Dispose();
        way?.Dispose();
        relay.Dispose();
    }

    void Enter(params string[] names)
    {
        foreach (var name in names)
        {
            var game = new SeparateGame();
            games.Add(game);
            game.Do(static player => Fight.Enter(player.Port, player.Name), (Port: games.Count == 1 && way is not null ? way.Port : relay.Port, Name: name));
            Until(() => game.Ask(Fight.Play));
        }
        games[0].Do(Fight.AddBot, "Bot");
        games[^1].Do(Fight.AddBot, "Other bot");
        Until(() => games.TrueForAll(game => game.Ask(Fight.Count) == names.Length + 2));
        Frame();                                                 // their lives begin with it
    }

    void Until(Func<bool> condition) => Patience.Until(condition, Frame, () => string.Join('\n', games.Select(game => game.Ask(Fight.Score))));

    void Frame()
    {
        foreach (var game in games) game.Ask(Fight.Play);
    }

    void Strike(string dealer, string victim, short damage)
    {
        foreach (var game in games) game.Do(Fight.Strike, (dealer, victim, damage));
    }

    int Health(string name) => games.Max(game => game.Ask(Fight.Health, name));

    void AllCount(string score) => Until(() => games.TrueForAll(game => game.Ask(Fight.Score) == score));

    /// <summary>Whoever deals, and whoever's client shows it: a blow takes health once, and the kill is the dealer's.</summary>
    [Theory]
    [InlineData(1, "Ann", "Bot", "Ann 1:0, Bot dead 0:1, Other bot 0:0")]
    [InlineData(1, "Bot", "Ann", "Ann dead 0:1, Bot 1:0, Other bot 0:0")]
    [InlineData(1, "Bot", "Other bot", "Ann 0:0, Bot 1:0, Other bot dead 0:1")]
    [InlineData(1, "zone", "Ann", "Ann dead 0:1, Bot 0:0, Other bot 0:0")]
    [InlineData(1, "Ann grenade", "Bot", "Ann 1:0, Bot dead 0:1, Other bot 0:0")]
    [InlineData(2, "Ann", "Bob", "Ann 1:0, Bob dead 0:1, Bot 0:0, Other bot 0:0")]
    [InlineData(2, "Bob", "Bot", "Ann 0:0, Bob 1:0, Bot dead 0:1, Other bot 0:0")]
    [InlineData(2, "Bot", "Bob", "Ann 0:0, Bob dead 0:1, Bot 1:0, Other bot 0:0")]
    [InlineData(2, "Bot", "Other bot", "Ann 0:0, Bob 0:0, Bot 1:0, Other bot dead 0:1")]
    [InlineData(2, "Bob grenade", "Ann", "Ann dead 0:1, Bob 1:0, Bot 0:0, Other bot 0:0")]
    [InlineData(2, "zone", "Other bot", "Ann 0:0, Bob 0:0, Bot 0:0, Other bot dead 0:1")]
    [InlineData(2, "Bob trap", "Ann", "Ann dead 0:1, Bob 1:0, Bot 0:0, Other bot 0:0")]
    [InlineData(2, "Bob trap", "Bot", "Ann 0:0, Bob 1:0, Bot dead 0:1, Other bot 0:0")]
    [InlineData(3, "Bob trap", "Other bot", "Ann 0:0, Bob 1:0, Bot 0:0, Cid 0:0, Other bot dead 0:1")]
    [InlineData(4, "Cid", "Dan", "Ann 0:0, Bob 0:0, Bot 0:0, Cid 1:0, Dan dead 0:1, Other bot 0:0")]
    [InlineData(4, "Other bot", "Ann", "Ann dead 0:1, Bob 0:0, Bot 0:0, Cid 0:0, Dan 0:0, Other bot 1:0")]
    [InlineData(4, "Ann grenade", "Other bot", "Ann 1:0, Bob 0:0, Bot 0:0, Cid 0:0, Dan 0:0, Other bot dead 0:1")]
    [InlineData(4, "zone", "Cid", "Ann 0:0, Bob 0:0, Bot 0:0, Cid dead 0:1, Dan 0:0, Other bot 0:0")]
    public void A_hit_takes_health_once_and_credits_its_dealer(int clients, string dealer, string victim, string score)
    {
        Enter([.. ((string[])["Ann", "Bob", "Cid", "Dan"]).Take(clients)]);
        Strike(dealer, victim, 30);
        Until(() => Health(victim) != 100);
        for (var frame = 0; frame < 20; frame++) Frame();
        Assert.Equal(70, Health(victim));

        Strike(dealer, victim, 70);
        AllCount(score);
        Until(() => Health(victim) == 100);                      // he comes back
        AllCount(score.Replace("dead ", ""));
    }

    [Fact]
    public void What_several_grab_at_once_only_one_gets()
    {
        Enter("Ann", "Bob", "Cid");
        games[0].Do(Fight.Lay);
        Until(() => games.TrueForAll(game => game.Ask(Fight.SeesLoot)));
        foreach (var game in games) game.Do(Fight.Grab);
        Until(() => games.TrueForAll(game => !game.Ask(Fight.SeesLoot)));
        Assert.Single(games, game => game.Ask(Fight.HasLoot));
    }

    /// <summary>Its owner's words are old when they arrive: he still says that it lies there.</summary>
    [Fact]
    public void What_is_taken_stays_so_for_all_before_its_owner_hears_of_it()
    {
        way = new UdpForwarder(relay.Port) { Latency = 200 };
        Enter("Ann", "Bob", "Cid");
        foreach (var game in games) game.Do(Fight.AddPlace);
        games[0].Do(Fight.Fill);
        Until(() => games.TrueForAll(game => game.Ask(Fight.IsFull)));
        for (var frame = 0; frame < 60; frame++)
        {
            foreach (var game in games[1..]) game.Do(Fight.Empty);
            Thread.Sleep(18);                                    // the way is long by the clock
            Frame();
        }
        Assert.Single(games, game => game.Ask(Fight.HasFound));
    }
}
