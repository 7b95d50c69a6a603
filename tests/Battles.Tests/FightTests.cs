namespace Vantor.Battles.Tests;

/// <summary>Whole clients in one room. Each of them sees every shot, blast and zone, and all must agree on what it did.</summary>
public sealed class FightTests : Gathering
{
    private protected override string State(SeparateGame client) => client.Ask(Fight.Score);

    private protected override Action<float> Play => Fight.Play;

    void Enter(params string[] names)
    {
        foreach (var name in names)
        {
            var client = Add();
            client.Do(Fight.Enter, (LineOf(client).WayOf(name), name));
            Until(() => client.Ask(Fight.HasAvatar));
        }
        clients[0].Do(Fight.AddBot, "Bot");
        clients[^1].Do(Fight.AddBot, "Other bot");
        UntilAll(Fight.Count, names.Length + 2);
        Frame();                                                 // their lives begin with it
    }

    void Strike(string dealer, string victim, short damage)
    {
        foreach (var client in clients) client.Do(Fight.Strike, (dealer, victim, damage));
    }

    int Health(string name) => clients.Max(client => client.Ask(Fight.Health, name));

    void AllCount(string score) => UntilAll(Fight.Score, score);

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
    public void A_hit_takes_health_once_and_credits_its_dealer(int players, string dealer, string victim, string score)
    {
        Enter([.. ((string[])["Ann", "Bob", "Cid", "Dan"]).Take(players)]);
        Strike(dealer, victim, 30);
        Until(() => Health(victim) != 100);
        Frames(0.4f);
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
        clients[0].Do(Fight.Lay);
        UntilAll(Fight.SeesLoot);
        foreach (var client in clients) client.Do(Fight.Grab);
        UntilAll(Fight.SeesLoot, false);
        Assert.Single(clients, client => client.Ask(Fight.HasLoot));
    }

    /// <summary>Its owner's words are old when they arrive: he still says that it lies there.</summary>
    [Fact]
    public void What_is_taken_stays_so_for_all_before_its_owner_hears_of_it()
    {
        Enter("Ann", "Bob", "Cid");
        LineOf(clients[0]).Latency = 200;
        foreach (var client in clients) client.Do(Fight.AddPlace);
        clients[0].Do(Fight.Fill);
        UntilAll(Fight.IsFull);
        for (var frame = 0; frame < 60; frame++)
        {
            foreach (var client in clients[1..]) client.Do(Fight.Empty);
            Frame();
        }
        Assert.Single(clients, client => client.Ask(Fight.HasFound));
    }
}
