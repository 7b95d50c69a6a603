using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>How a wave is shared out.</summary>
public sealed class WaveShareTests
{
    static readonly SurvivalConfigObj.Waves wave = new([new("Walker", 10), new("Crawler", 3), new("Demon", 1)], 0);

    [Theory]
    [InlineData(1, true, "Walker 10, Crawler 3, Demon 1")]
    [InlineData(3, true, "Walker 4, Crawler 1, Demon 1")]
    [InlineData(3, false, "Walker 4, Crawler 1, Demon 0")]
    [InlineData(4, false, "Walker 3, Crawler 1, Demon 0")]
    [InlineData(30, false, "Walker 1, Crawler 1, Demon 0")]
    public void Each_client_makes_its_share_and_the_master_what_comes_once(int players, bool isMaster, string share)
    {
        var own = new WaveShare(wave, players, isMaster, new HashSet<string>());
        Assert.Equal(share, string.Join(", ", own.Left.Select(static kind => $"{kind.Kind} {kind.Count}")));
        var all = own.Left.Sum(static kind => kind.Count);
        for (var taken = 0; taken < all; taken++) Assert.NotNull(own.Take());
        Assert.Null(own.Take());
        own.GiveBack("Walker");
        Assert.Equal("Walker", own.Take());
    }

    /// <summary>The others fill the wave meanwhile. It doesn't come once more when somebody leaves and the shares are made anew.</summary>
    [Fact]
    public void What_comes_once_comes_first_and_not_again()
    {
        Assert.Equal("Demon", new WaveShare(wave, players: 4, isMaster: true, new HashSet<string>()).Take());
        Assert.DoesNotContain(("Demon", 1), new WaveShare(wave, players: 3, isMaster: true, new HashSet<string> { "Demon" }).Left);
    }

    /// <summary>Target and monsters come from the same record.</summary>
    [Fact]
    public void Beyond_the_table_the_last_wave_comes_again()
    {
        var config = new SurvivalConfigObj { waves = [new([new("Walker", 2)], 3), wave] };
        Assert.Equal((2, 3), (config.GetWave(0).Monsters, config.GetMaxConcurrentMonsters(0)));
        Assert.Equal((14, 5), (config.GetWave(7).Monsters, config.GetMaxConcurrentMonsters(7)));
    }
}
