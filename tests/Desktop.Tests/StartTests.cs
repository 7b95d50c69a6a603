namespace Vantor.Desktop.Tests;

/// <summary>The first minutes of somebody who has just got the game.</summary>
public sealed class StartTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("vantor-home-").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Fact]
    public void A_newcomer_fights_with_two_clicks_and_comes_back_to_the_menu()
    {
        using (var first = new PlayedGame("--size 640x400", home))
        {
            first.Do("find dialog_name");
            first.Do("wait 1");
            first.Do("click 320 197");
            first.Do("type Newcomer");
            first.Do("click apply");
            first.Do("wait 1");
            first.Do("tap Escape");          // takes the day's gift
            Fight(first);
        }
        var downloads = Downloads();
        Assert.NotEmpty(downloads);

        using var second = new PlayedGame("--size 640x400", home);
        Fight(second);
        Assert.Subset(Downloads(), downloads);
    }

    static void Fight(PlayedGame game)
    {
        game.Do("find play");
        game.Do("click play");
        game.Do("find living");
        game.Do("wait 1");
        Assert.True(game.Look().Pixels.Distinct().Count() > 500, "the battle is hardly to be seen");
        game.Quit();
        Assert.Empty(game.Errors);
    }

    /// <summary>What was downloaded, with the moment: nothing is fetched twice.</summary>
    HashSet<string> Downloads() =>
    [
        .. Directory.GetFiles(home, "*", SearchOption.AllDirectories).Where(file => file.Contains("downloads"))
            .Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}"),
    ];

    [Fact]
    public void Without_its_server_the_game_says_so()
    {
        using var game = new PlayedGame("--size 640x400 --server 127.0.0.1:9", home);
        game.Do("find quit");
        game.Do("wait 1");
        game.Quit();
        Assert.Single(game.Errors, line => line.Contains("Link Error"));
    }

    /// <summary>A damaged file is neither replaced nor a riddle.</summary>
    [Fact]
    public void Unreadable_progress_is_left_alone_and_named()
    {
        var progress = Path.Combine(Directory.CreateDirectory(Path.Combine(home, "Vantor", "player")).FullName, "players.db");
        File.WriteAllText(progress, "damaged");
        using (var game = new PlayedGame("--size 640x400", home))
        {
            game.Do("find quit");
            game.Quit();
            Assert.Contains(progress, Assert.Single(game.Errors));
        }
        Assert.Equal("damaged", File.ReadAllText(progress));
    }

    /// <summary>Two games with one account would sign each other out.</summary>
    [Fact]
    public void A_profile_is_played_by_one_game_at_a_time()
    {
        using (var first = new PlayedGame("--scene gallery --profile Anna --size 640x400", home))
        {
            first.Do("wait 0");
            Assert.Contains("already runs", PlayedGame.Refusal("--profile Anna", home));
            first.Quit();
        }
        using var next = new PlayedGame("--scene gallery --profile Anna --size 640x400", home);
        next.Quit();
    }

    /// <summary>As on a disk that only lets read: no other game is to blame.</summary>
    [Fact]
    public void A_profile_that_cannot_be_written_is_not_said_to_be_in_use()
    {
        var folder = Directory.CreateDirectory(Path.Combine(home, "Vantor", "Anna")).FullName;
        File.CreateSymbolicLink(Path.Combine(folder, "in-use"), Environment.ProcessPath ?? "");       // nobody may write to a running program
        var reason = PlayedGame.Refusal("--profile Anna", home);
        Assert.Contains("in-use", reason);
        Assert.DoesNotContain("already runs", reason);
    }

    [Theory]
    [InlineData("--porfile Anna", "--porfile")]
    [InlineData("--profile ..", "--profile")]
    [InlineData("--size wide", "--size")]
    [InlineData("--server http://", "no server's address")]
    [InlineData("--map Twon", "Town")]
    [InlineData("--scene galery", "galery")]
    public void A_mistyped_start_is_explained(string arguments, string named) => Assert.Contains(named, PlayedGame.Refusal(arguments, home));
}
