using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Whether the battle goes on, and for whom: often he leads it.</summary>
public sealed class HostileToBattlesTests : HostileBattle
{
    /// <summary>Who made the room decides on what comes next, and not on the battle that others fight in it.</summary>
    [Fact]
    public void The_master_ends_nobodys_battle()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.teams));
        Enter(GameType.teams, BattleSeconds);
        master.Call("_SendGameParams", BattleSeconds - 50f);         // his answer to the newcomer
        Until(() => Honest.Ask(BattleClient.SecondsLeft) <= BattleSeconds - 55);
        Honest.Do(BattleClient.Protect);

        var before = Honest.Ask(BattleClient.Own);
        master.Call("_SendGameParams", 0f);
        master.Call("_SendGameParams_Teams", 250, 0, 0, 0, 100f);
        for (var i = 0; i < 100; i++) master.Call("_ChangeTeamScore", 10, 1);
        master.Call("_RoundRestart", 1);
        master.Say(Honest.Ask(BattleClient.OwnId), "_GiveLotOfDrop", [(object[])[1, 5]]);
        master.Client.Room?.Write(RoomKeys.Map, 1L);
        var victim = master.Client.Players.Single(static player => player.UserId == "1");
        Assert.True(victim.TryGet(RoomKeys.Team, out int side));
        master.Client.Raise(BattleControllerScript.SETTEAM_EVENT, 1 - side);
        Until(() => Honest.Ask(BattleClient.IsOver) || Honest.Ask(BattleClient.SecondsLeft) <= BattleSeconds - 65);
        Assert.False(Honest.Ask(BattleClient.IsOver));
        Assert.Equal(before, Honest.Ask(BattleClient.Own));
        Assert.InRange(Honest.Ask(BattleClient.SecondsLeft), BattleSeconds - 70, BattleSeconds - 60);
        Assert.Equal(side, victim.Properties[RoomKeys.Team]);
    }

    /// <summary>Here he does lead: he tells how long it lasts and what a side has earned.</summary>
    [Theory]
    [InlineData(GameType.bomb), InlineData(GameType.dominating)]
    public void Who_leads_a_battle_neither_ends_it_nor_disarms_anybody(GameType type)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)type));
        Enter(type, BattleSeconds);
        Honest.Do(BattleClient.Protect);
        master.Call("_SendGameParams_Teams", 0, 0, 0, 0, BattleSeconds - 20f);         // his answer to the newcomer
        Until(() => Honest.Ask(BattleClient.SecondsLeft) < BattleSeconds - 25);

        var before = Honest.Ask(BattleClient.Own);
        master.Call("_SendGameParams", 0f);
        master.Call("_SendGameParams_Teams", 300, 0, 0, 0, 0f);
        for (var i = 0; i < 100; i++)
            foreach (var points in (int[])[1, 3, 10]) master.Call("_ChangeTeamScore", points, 0);
        for (var weapon = 0; weapon < 20; weapon++) master.Say(Honest.Ask(BattleClient.OwnId), "_GiveLotOfDrop", [(object[])[1, weapon]]);
        UntilHeard(master);
        Frames(0.2f);
        Assert.False(Honest.Ask(BattleClient.IsOver));
        Assert.Equal(before, Honest.Ask(BattleClient.Own));
        Assert.InRange(Honest.Ask(BattleClient.SecondsLeft), 1, BattleSeconds - 25);
    }

    /// <summary>
    /// The master may still be loading, or be on his way back to the room. Then the island goes on by itself, and what only he can lead
    /// ends.
    /// </summary>
    [Theory]
    [InlineData(GameType.battleRoyale), InlineData(GameType.bomb), InlineData(GameType.survival)]
    public void A_master_who_says_nothing_holds_nobody_for_good(GameType type)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)type));
        Enter(type, seconds: 60);
        Honest.Do(BattleClient.Protect);
        master.Client.Room?.Write(RoomKeys.Map, 1L);                 // as if it was over for him
        FrameTime = 0.2f;
        Frames(80);
        Assert.False(GoesOn());
        Until(GoesOn);
        if (type != GameType.battleRoyale) Assert.Equal($"{EndGameType.netError}", Honest.Ask(BattleClient.HowItEnded));         // nobody pays for it
        Assert.True(Honest.Ask(BattleClient.IsAvoided));

        bool GoesOn() => Honest.Ask(BattleClient.IsOver) || type == GameType.battleRoyale && Honest.Ask(RoyaleClient.Fights);
    }

    /// <summary>He doesn't wait until the island goes on by itself; or he has landed, and nothing lies there.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_leaves_a_silent_island_is_not_led_there_again(bool hasLanded)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.battleRoyale));
        Enter(GameType.battleRoyale, BattleSeconds);
        if (hasLanded) master.Client.Room?.Write(RoomKeys.FreezeTime, master.Client.ServerTime);
        Until(() => Honest.Ask(RoyaleClient.Fights) == hasLanded);
        Honest.Do(RoyaleClient.GoHome);
        Assert.True(Honest.Ask(BattleClient.IsAvoided));
    }

    /// <summary>One round after the other is over as it begins, and nobody plays between two.</summary>
    [Fact]
    public void Who_leads_rounds_locks_nobody_in()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.bomb));
        Enter(GameType.bomb, BattleSeconds);
        Honest.Do(BattleClient.OpenHud);
        master.Call("_RoundRestart", NetworkObject.NoWord);
        UntilHeard(master);
        Assert.True(Honest.Ask(BattleClient.OpensMenu));
    }

    /// <summary>He names other clans than those that fight, or none; and a second one stands on the other side, so that nobody gives up waiting.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_leads_a_clan_war_that_never_begins_locks_nobody_in(bool namesClans)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.clanwar));
        master.Client.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Red);
        Join("3", "second").Client.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Blue);
        if (namesClans) master.Client.Room?.Write(RoomKeys.Clans, "00010002");
        Send(GameType.clanwar, BattleSeconds);
        Honest.Do(ClanClient.Belong, ClanClient.Wolves);
        Until(() => Honest.Ask(BattleClient.IsLoading));
        Honest.Do(BattleClient.OpenHud);
        Until(() => Honest.Ask(BattleClient.OpensMenu));
        Honest.Do(RoyaleClient.GoHome);
        Assert.True(Honest.Ask(BattleClient.IsAvoided));
    }

    /// <summary>Each client runs its share of the bots, but these run no battle.</summary>
    [Fact]
    public void Those_who_take_a_seat_and_never_enter_leave_nobody_alone()
    {
        Meet("2", "idle");
        Join("3", "idle too");
        Until(() => Honest.Ask(BattleClient.Bots) == 3);
        Frames(4);
        Assert.Equal(3, Honest.Ask(BattleClient.Bots));
    }

    [Fact]
    public void Who_loses_as_he_comes_is_not_led_there_again()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.teams));
        Enter(GameType.teams, BattleSeconds);
        Assert.False(Honest.Ask(BattleClient.IsAvoided));
        master.Call("_SendGameParams_Teams", 250, 250, 0, 0, 100f);
        Until(() => Honest.Ask(BattleClient.IsOver));
        Assert.True(Honest.Ask(BattleClient.IsAvoided));
    }

    [Fact]
    public void A_battle_about_ground_has_no_pause()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.dominating));
        Enter(GameType.dominating, BattleSeconds);
        master.Call("_RoundRestart", NetworkObject.NoWord);
        UntilHeard(master);
        Assert.True(Honest.Ask(BattleClient.IsInBattle));
    }

    /// <summary>Others fight on to their own end.</summary>
    [Fact]
    public void A_master_who_goes_on_to_the_next_map_ends_nobodys_rounds()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.bomb));
        Enter(GameType.bomb, BattleSeconds);
        Honest.Do(BattleClient.Protect);
        master.Client.Room?.Write(RoomKeys.Map, 1L);
        master.Call("_RoundRestart", NetworkObject.NoWord);
        UntilHeard(master);
        FrameTime = 0.1f;
        Frames(20);
        Assert.False(Honest.Ask(BattleClient.IsOver));
        Assert.NotEqual("none", Honest.Ask(BattleClient.Own));
    }

    /// <summary>Only who makes a room to watch has no part in its battle.</summary>
    [Fact]
    public void The_master_turns_nobody_into_an_onlooker()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.teams));
        master.Client.Room?.Write(RoomKeys.Spectator, "player 1");
        Enter(GameType.teams, BattleSeconds);
        Assert.NotEqual("none", Honest.Ask(BattleClient.Own));
    }

    /// <summary>Who has made the room has lost his link, and is no master any more.</summary>
    [Fact]
    public void A_host_who_comes_back_still_plays()
    {
        Enter(GameType.teams, BattleSeconds);
        var foe = Join("2", "foe");
        WhileCutOff(Honest, () => Until(() => foe.Client.IsMaster));
        foe.Client.Room?.Write(RoomKeys.Spectator, "player 1");
        UntilHeard(foe);
        var left = Honest.Ask(BattleClient.SecondsLeft);
        Until(() => Math.Abs(left - Honest.Ask(BattleClient.SecondsLeft)) > 2);         // the table is made anew
        Assert.Contains("player 1", Honest.Ask(BattleClient.Scores));
    }

    /// <summary>He is in the room, and could still help the other one up.</summary>
    [Fact]
    public void Who_never_comes_into_the_battle_keeps_nobody_on_the_ground()
    {
        Enter(GameType.survival, BattleSeconds);
        Join("2", "foe");
        Honest.Do(BattleClient.Fall);
        FrameTime = 0.1f;
        Until(() => Honest.Ask(BattleClient.IsOver));
        Assert.Equal($"{EndGameType.lose}", Honest.Ask(BattleClient.HowItEnded));
    }
}
