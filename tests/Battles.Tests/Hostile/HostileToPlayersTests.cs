using System.Numerics;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Whether others live, what they carry and what they suffer.</summary>
public sealed class HostileToPlayersTests : HostileBattle
{
    /// <summary>Nobody kills, moves, arms or heals another's avatar by a word, ends the battle, or fills it with figures.</summary>
    [Fact]
    public void Each_speaks_for_himself_alone()
    {
        var foe = Meet("2", "player 1");
        Honest.Do(BattleClient.Protect);
        var victim = Honest.Ask(BattleClient.OwnId);
        var before = Honest.Ask(BattleClient.Own);
        var avatar = Avatar;
        for (var i = 0; i < 100; i++) foe.Client.Instantiate(avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        foe.Say(victim, "_Die", DamageMessage.NoKiller, 0, false, (short)0, (short)0);
        foe.Say(victim, "_Respawn", new Vector3(1, 90, 1));
        foe.Say(victim, "ChangeDT", short.MinValue);
        foe.Say(victim, "_GiveLotOfDrop", [(object[])[1, 5]]);
        foe.Client.Room?.Write(RoomKeys.Map, 1L);
        foe.Client.Room?.Write(RoomKeys.Spectator, "player 1");      // as if he only watched
        for (var i = 0; i < 1000; i++) foe.Call("_ChangeTeamScore", 1000, 1);
        for (var i = 0; i < 1000; i++) foe.Call("_ChangeTeamScore", 1, 1);
        foe.Call("_RoundRestart", 1);
        UntilHeard(foe);
        var left = Honest.Ask(BattleClient.SecondsLeft);
        Until(() => Math.Abs(left - Honest.Ask(BattleClient.SecondsLeft)) > 2);         // the table is made anew

        Assert.Equal(before, Honest.Ask(BattleClient.Own));
        Assert.Contains($"{victim} player 1", Honest.Ask(BattleClient.Scores));
        Assert.InRange(Honest.Ask(BattleClient.SecondsLeft), 1, BattleSeconds);
        Assert.True(Honest.Ask(BattleClient.IsInBattle));
        Assert.False(Honest.Ask(BattleClient.IsOver));
        Assert.True(Honest.Ask(BattleClient.Avatars) < 50);
        Assert.True(Honest.Ask(BattleClient.SecondTeamsScore) < 20);
    }

    /// <summary>Of the surroundings each client tells for its own avatars, and of bots and monsters who steers them.</summary>
    [Fact]
    public void Nobody_kills_in_anothers_name_or_in_nobodys()
    {
        Enter(GameType.none, BattleSeconds);
        var foe = Join("2", "foe");
        Frames(0.2f);
        Honest.Do(DeviceClient.Bear, 100);           // his first life begins with a moment of safety
        var victim = Honest.Ask(BattleClient.OwnId);
        foreach (var killer in (int[])[DamageMessage.Environment, victim])
            foe.Say(victim, "_ApplyDamage0", (short)killer, (short)0, (short)99, new Vector3i(1, 14, 1), new Vector3i(2, 14, 2));
        UntilHeard(foe);
        Assert.StartsWith("100/100", Honest.Ask(BattleClient.Own));
    }

    [Fact]
    public void Nobody_loses_by_a_word_what_he_has_found()
    {
        var foe = Meet("2", "foe");
        var found = Honest.Ask(BattleClient.FindGrenades);
        foe.Say(Honest.Ask(BattleClient.OwnId), "_RestoreInventory", false);
        UntilHeard(foe);
        Assert.True(found > 0);
        Assert.Equal(found, Honest.Ask(BattleClient.Grenades));
    }

    /// <summary>What an intruder does again and again, what the others suffer by it, and the most that they may.</summary>
    static readonly Dictionary<string, (Action<Intruder, int> Do, Func<int> Suffered, int Most)> attacks = new()
    {
        ["frost from afar"] = (static (foe, victim) => foe.Say(victim, "_Freezing", (short)10), static () => BattleClient.IsFrozen() ? 1 : 0, 0),
        ["blows that don't hurt"] = (static (foe, victim) => foe.Say(victim, "_ApplyDamage3", (short)0, (short)0, foe.Near + Vector3.UnitX, foe.Near), static () => BattleClient.Effects("splash"), 0),
        ["bursts of one grenade"] = (static (foe, _) => foe.Say(foe.Charge, "_Explode", foe.Near), static () => BattleClient.Effects("explosion"), 1),
    };

    public static TheoryData<string> Attacks => [.. attacks.Keys];

    [Theory]
    [MemberData(nameof(Attacks))]
    public void What_is_said_a_hundred_times_does_no_more_than_it_may(string attack)
    {
        var foe = Meet("2", "foe");
        foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        foe.Charge = foe.Client.Instantiate("Frag grenade", new Vector3(20, 90, 20), Quaternion.Identity)!.ViewId;
        Honest.Do(BattleClient.Protect);
        var (act, suffered, most) = attacks[attack];
        var worst = 0;
        for (var i = 0; i < 100; i++)
        {
            foe.Near = Honest.Ask(BattleClient.Place);
            act(foe, Honest.Ask(BattleClient.OwnId));
            Frame();
            worst = Math.Max(worst, Honest.Ask(suffered));
        }
        UntilHeard(foe);
        Assert.Equal(most, Math.Max(worst, Honest.Ask(suffered)));
    }

    /// <summary>Also if he comes in again between two of them.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_throws_flash_after_flash_blinds_nobody_for_good(bool comesAgain)
    {
        var foe = Meet("2", "foe");
        var victim = Honest.Ask(BattleClient.OwnId);
        bool IsBlind()
        {
            foe.Say(victim, "_ApplyFlash", Honest.Ask(BattleClient.Place));
            return Honest.Ask(BattleClient.IsBlind);
        }
        Until(IsBlind);
        Until(() => !IsBlind(), () => { if (comesAgain) ComeAgain(foe); });
    }

    /// <summary>Also if he comes in again meanwhile.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_stands_beside_somebody_holds_him_by_frost_for_a_while_only(bool comesAgain)
    {
        var foe = Meet("2", "foe");
        var (victim, avatar) = (Honest.Ask(BattleClient.OwnId), Appear());
        Honest.Do(BattleClient.Protect);
        Until(IsFrozen);
        var words = 0;
        Until(() =>
        {
            if (comesAgain && ++words % 50 == 0)
            {
                ComeAgain(foe);
                avatar = Appear();
            }
            return !IsFrozen();
        });

        int Appear() => foe.Client.Instantiate(Avatar, Honest.Ask(BattleClient.Place), Quaternion.Identity)!.ViewId;
        bool IsFrozen()
        {
            foe.Say(avatar, "_Respawn", Honest.Ask(BattleClient.Place));             // he stays there
            foe.Say(victim, "_Freezing", short.MaxValue);
            return Honest.Ask(BattleClient.IsFrozen);
        }
    }

    /// <summary>Else he would come back beyond the world, again and again.</summary>
    [Fact]
    public void Who_has_fallen_is_helped_up_where_he_lies()
    {
        Enter(GameType.survival, BattleSeconds);
        var foe = Join("2", "foe");
        Honest.Do(BattleClient.Fall);
        Until(() => Honest.Ask(BattleClient.Own).Contains("dead"));
        foe.Say(Honest.Ask(BattleClient.OwnId), "_SurvivalRespawn", new Vector3(1, 1e30f, 1));
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(BattleClient.Place).Y, -20, 100);
    }
}
