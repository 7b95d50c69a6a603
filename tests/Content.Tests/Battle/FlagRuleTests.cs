using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Which change of a flag counts: two may have asked for it at once.</summary>
public sealed class FlagRuleTests : AmongBots
{
    static CaptureTheFlagController Mode => (CaptureTheFlagController)Zolt.BCS!.gameTypeController!;

    /// <summary>The flag is red's; r and s are red, b and c blue. "b+" takes it, "b-" loses it, "b0" puts it back, "0" is the time.</summary>
    [Theory]
    [InlineData("", "onBase")]
    [InlineData("b+", "captured b")]
    [InlineData("b+ c+", "captured b")]
    [InlineData("r+", "onBase")]                             // his own
    [InlineData("b+ c-", "captured b")]
    [InlineData("b+ r0", "captured b")]                      // he only catches up with what lies
    [InlineData("b+ b-", "dropped b")]
    [InlineData("b+ b- c+", "captured c")]
    [InlineData("b+ b- r0 c-", "onBase r")]
    [InlineData("b+ b- c0", "dropped b")]
    [InlineData("b+ 0", "captured b")]
    [InlineData("b+ b- 0", "onBase")]
    [InlineData("b+ b0", "onBase b")]
    public void The_first_of_two_has_it(string changes, string state)
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Play(6);
        var players = Zolt.BCS!.playersInfo.Select(static entry => entry.ps!).GroupBy(static avatar => avatar.team).ToDictionary(static side => side.Key, static side => side.ToArray());
        var byLetter = new Dictionary<char, PlayerScript> { ['r'] = players[0][0], ['b'] = players[1][0], ['c'] = players[1][1] };
        foreach (var change in changes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Mode.ChangeFlagState(0, change[^1] switch { '+' => FlagState.captured, '-' => FlagState.dropped, _ => FlagState.onBase }, byLetter.GetValueOrDefault(change[0]));
        var flag = Array.Find(Mode.flags, static flag => flag.team == 0)!.flagState;
        var last = byLetter.FirstOrDefault(entry => entry.Value.onlineId == flag.playerCaptured).Key;
        Assert.Equal(state, $"{flag.state}{(last == 0 ? "" : $" {last}")}");
    }

    /// <summary>His word may come before his first frame here.</summary>
    [Fact]
    public void Who_has_just_come_can_take_it()
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Play(6);
        Zolt.BCS!.SpawnBot(team: 1);
        var last = Scenes.All<PlayerScript>().MaxBy(static avatar => avatar.view!.ViewId)!;
        Mode.ChangeFlagState(0, FlagState.captured, last);
        Assert.NotNull(Mode.CarriedBy(last.view!.ViewId));
    }

    [Fact]
    public void Only_who_has_just_brought_it_home_scores()
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Play(6);
        var blue = Zolt.BCS!.playersInfo.First(static entry => entry.Team == 1).ps!;
        Mode.FlagCaptured(blue, 1);
        Mode.ChangeFlagState(0, FlagState.captured, blue);
        Mode.FlagCaptured(blue, 1);
        Assert.Equal(0, Zolt.BCS.teamScore[1]);
        Mode.ChangeFlagState(0, FlagState.onBase, blue);
        Mode.FlagCaptured(blue, 1);
        Mode.FlagCaptured(blue, 1);
        Assert.Equal(1, Zolt.BCS.teamScore[1]);
    }
}
