using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>A race up the ladder of weapons, of several clients: it is the same ladder for all, and only one completes it.</summary>
public sealed class GunRaceTests : Gathering
{
    [Fact]
    public void Who_completes_the_knife_ends_it_for_all_and_nobody_comes_afterwards()
    {
        for (var i = 0; i < 3; i++) Enter(GameType.gungame, seconds: 600);
        AllAgree(GoalClient.Ladder);
        foreach (var client in clients) client.Do(GoalClient.Wait);
        var winner = clients[0];
        winner.Do(GoalClient.ClimbToTheEnd);
        UntilAll(BattleClient.MostFrags, answer => answer == winner.Ask(BattleClient.OwnFrags));
        Until(() => winner.Ask(GoalClient.Strike));
        UntilAll(BattleClient.IsOver);
        Assert.Equal([1, 0, 0], clients.Select(static client => client.Ask(GoalClient.HasWon)));
        AllAgree(BattleClient.Scores);
        Until(() => !clients[1].Ask(GoalClient.IsRoomOpen));
    }

    /// <summary>Loading takes frames of seconds, which count little in the game.</summary>
    [Fact]
    public void Who_still_loads_sees_nobody_dead_for_longer()
    {
        var (player, newcomer) = (EnterSafely(GameType.gungame, seconds: 600), EnterSafely(GameType.gungame, seconds: 600));
        var fallen = player.Ask(BattleClient.OwnId);
        player.Do(BattleClient.Fall);
        Until(() => newcomer.Ask(BattleClient.IsReturning, fallen));
        clients.Remove(newcomer);
        for (var slow = 0; slow < 3; slow++)
        {
            const float frame = 1.3f;
            Frames(frame);
            newcomer.Do(BattleClient.Play, frame);
        }
        clients.Add(newcomer);
        Frame();
        Assert.False(newcomer.Ask(BattleClient.IsReturning, fallen));
    }
}
