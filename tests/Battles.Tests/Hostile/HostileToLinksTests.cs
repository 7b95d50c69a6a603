using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Broken links of others, and several of his own.</summary>
public sealed class HostileToLinksTests : HostileBattle
{
    /// <summary>
    /// He leads the room while the other one's link is broken, and tells him that all is lost; or he waits with that until it breaks once more.
    /// </summary>
    [Theory]
    [InlineData(250, 100f, 1), InlineData(0, 0f, 1), InlineData(250, 100f, 2)]
    public void Who_comes_back_from_a_broken_link_loses_by_nobodys_word(int points, float left, int breaks)
    {
        var victim = EnterSafely(GameType.teams, BattleSeconds);
        var foe = Join("2", "foe");
        victim.Do(BattleClient.Remember, (20, 18));
        var asked = 0;
        foe.Client.EventRaised += raised =>
        {
            if (!Intruder.IsCall(raised, "_SendMeGameParams") || ++asked < breaks) return;
            foe.Call("_SendGameParams_Teams", 0, points, 0, 0, left);
        };
        for (var time = 1; time <= breaks; time++)
        {
            WhileCutOff(victim, () => Until(() => foe.Client.IsMaster));
            Until(() => asked == time);
        }
        UntilHeard(foe);
        Frames(0.5f);
        Assert.False(victim.Ask(BattleClient.IsOver));
        Assert.StartsWith("20:", victim.Ask(BattleClient.TeamScores));
    }

    /// <summary>Half of a room may vote a lost player dead; a player who comes in three times still has one vote.</summary>
    [Fact]
    public void Three_links_of_one_player_have_one_vote()
    {
        Meet("2", "first");
        Honest.Do(BattleClient.Protect);
        Join("2", "second");
        Join("2", "third");
        var victim = Honest.Ask(BattleClient.OwnId);
        foreach (var foe in intruders) foe.Say(victim, "_Die", DamageMessage.NoKiller, 0, false, (short)0, (short)0);
        foreach (var foe in intruders) foe.Client.Room?.Write($"said{foe.Client.LocalPlayer.ActorNumber}", true);
        Until(() => Honest.Ask(BattleClient.Told) == 3);
        Assert.Contains("alive", Honest.Ask(BattleClient.Own));
    }

    /// <summary>His account counts, and not the name that somebody gives himself.</summary>
    [Fact]
    public void Who_comes_in_again_from_elsewhere_leaves_here()
    {
        Meet("1", "somebody").Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.IsOver) || Honest.Ask(BattleClient.Own) == "none");
    }
}
