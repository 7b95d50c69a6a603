using System.Numerics;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>A battle with somebody whose client says what it likes.</summary>
public sealed class HostileTests : Gathering
{
    const int BattleSeconds = 200;
    const int Ground = 3, Monster = 6, MonsterOrder = 7, Vehicle = 10, Question = 13, AllScores = 14, Clock = 15, Points = 16, NewRound = 19;

    readonly List<Intruder> intruders = [];
    string map = "Arena";
    TimeSpan longestFrame;

    private protected override string Map => map;

    SeparateGame Honest => clients[0];

    private protected override string State(SeparateGame client) => client.Ask(BattleClient.Own);

    public override void Dispose()
    {
        foreach (var intruder in intruders) intruder.Dispose();
        base.Dispose();
    }

    private protected override void Frame()
    {
        var begun = OwnTime.Now;
        base.Frame();
        var worked = OwnTime.Now - begun;
        if (worked > longestFrame) longestFrame = worked;
        foreach (var intruder in intruders) intruder.Play();
    }

    /// <summary>Lets a player meet an intruder who gives himself any id and name.</summary>
    Intruder Meet(string userId, string name)
    {
        Enter(GameType.teams, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.Bots) == 5);
        var other = Join(userId, name);
        Until(() => Honest.Ask(BattleClient.Bots) == 4);
        return other;
    }

    Intruder Join(string userId, string name, string? ownRoom = null)
    {
        var other = new Intruder(Port, userId, name) { OwnRoom = ownRoom };
        intruders.Add(other);
        Until(() => other.Client.InRoom);
        return other;
    }

    /// <summary>Waits until all has arrived that the intruder has said so far: words keep their order.</summary>
    void UntilHeard(Intruder intruder)
    {
        intruder.Client.Room?.Write("said", true);
        Until(() => Honest.Ask(BattleClient.Told) == 1);
    }

    string Avatar => Honest.Ask(BattleClient.AvatarTemplate);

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
        for (var i = 0; i < 1000; i++) foe.Call(Points, 1000, 1);
        for (var i = 0; i < 1000; i++) foe.Call(Points, 1, 1);
        foe.Call(NewRound, 1);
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

    /// <summary>He has no avatar that could stand beside it.</summary>
    [Fact]
    public void Nobody_empties_or_destroys_the_friends_car_from_afar()
    {
        Enter(GameType.survival, BattleSeconds);
        var (all, health) = (Honest.Ask(MonsterClient.Supplies), Honest.Ask(MonsterClient.HealthOfCar));
        var foe = Join("2", "foe");
        var car = Honest.Ask(MonsterClient.Car);
        for (var supply = 0; supply < all; supply++) foe.Say(car, "_ActivateSlot", supply);
        foe.Say(car, "_ApplyDamage", 1_000_000);
        UntilHeard(foe);
        Assert.Equal(all, Honest.Ask(MonsterClient.Supplies));
        Assert.InRange(Honest.Ask(MonsterClient.HealthOfCar), health / 2, health - 1);
    }

    /// <summary>He sits in it, and leads the room too.</summary>
    [Fact]
    public void Nobody_moves_empties_or_destroys_anothers_car_by_a_word()
    {
        map = "Town";
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(VehicleClient.Count) == 1);
        Honest.Do(VehicleClient.Board);
        Until(() => Honest.Ask(VehicleClient.Seat) == 0);
        var foe = Join("2", "foe");
        var (car, own) = (Honest.Ask(VehicleClient.ViewId), Honest.Ask(BattleClient.OwnId));
        foe.Say(car, "_NS", new Vector3(1, 90, 1), Quaternion.Identity, Vector3.Zero, Vector3.Zero, 0f, 0f, 0f);
        foe.Say(car, "_ExitDrive", own);
        foreach (var seat in (int[])[2, -1, 99])
        {
            foe.Say(car, "_GetInTransport", own, seat);
            foe.Say(car, "_ChangePlace", 0, seat, own);
            foe.Say(car, "_TryChangePlace", 0, seat);
            foe.Say(car, "_TryChangePlace", seat, 1);
        }
        foe.Say(car, "_HereAreMyParams", 0, 0, 0f, new int[] { 0 });
        foe.Say(car, "_HereAreMyParams", 0, 0, 0f, new int[4]);
        foe.Say(car, "_ApplyDamage", (short)-1000, own, 0, (short)0);
        foe.Say(car, "_Die", own, 10000);
        for (var call = Vehicle; call < Vehicle + 3; call++)
            foreach (var point in (int[])[0, -1, 5000]) foe.Call(call, point);
        foe.Say(car, "_ApplyDamage", short.MaxValue, 0, 0, (short)0);    // he isn't even there
        foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        foe.Say(car, "_ApplyDamage", (short)1, 0, 0, (short)0);          // hits do count
        Until(() => Honest.Ask(VehicleClient.Health) != 300);
        Assert.Equal((299, 0, $"{own} 0 0 0", 1),
            (Honest.Ask(VehicleClient.Health), Honest.Ask(VehicleClient.Seat), Honest.Ask(VehicleClient.Seats), Honest.Ask(VehicleClient.Count)));
        Assert.InRange(Honest.Ask(VehicleClient.Place)[1], 20, 21);
    }

    /// <summary>Of the surroundings each client tells for its own avatars, and of bots and monsters who steers them.</summary>
    [Fact]
    public void Nobody_kills_in_anothers_name_or_in_nobodys()
    {
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        var foe = Join("2", "foe");
        Frames(0.2f);
        Honest.Do(DeviceClient.Bear, 100);           // his first life begins with a moment of safety
        var victim = Honest.Ask(BattleClient.OwnId);
        foreach (var killer in (int[])[DamageMessage.Environment, victim])
            foe.Say(victim, "_ApplyDamage0", (short)killer, (short)0, (short)99, new Vector3i(1, 14, 1), new Vector3i(2, 14, 2));
        UntilHeard(foe);
        Assert.StartsWith("100/100", Honest.Ask(BattleClient.Own));
    }

    /// <summary>Whoever has no avatar there can't have touched it.</summary>
    [Fact]
    public void Nobody_sets_off_anothers_mine_from_afar()
    {
        Enter(GameType.teams, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        var foe = Join("2", "foe");
        Honest.Do(DeviceClient.StandFree);
        Honest.Do(DeviceClient.ThrowMine);
        Until(() => Honest.Ask(DeviceClient.IsThere));
        foe.Say(Honest.Ask(DeviceClient.MineId), "_StartExplosion");
        UntilHeard(foe);
        Frames(1);
        Assert.True(Honest.Ask(DeviceClient.IsThere));
    }

    /// <summary>A monster dies by its owner's word alone, and nobody hits it in another's name.</summary>
    [Fact]
    public void Nobody_kills_anothers_monster_by_a_word()
    {
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(MonsterClient.Make, "Walker");
        Until(() => Honest.Ask(MonsterClient.Count) == 1);
        var foe = Join("2", "foe");
        var (monster, own, before) = (int.Parse(Honest.Ask(MonsterClient.Alive).Split(' ')[0]), Honest.Ask(BattleClient.OwnId), Honest.Ask(MonsterClient.OfFirst));
        foe.Say(monster, "_Die", own, (short)0);
        foe.Say(monster, "_ApplyDamage", short.MaxValue, own, (short)0, 1);
        foe.Say(monster, "_ApplyDamage", short.MinValue, 0, (short)0, 1);
        UntilHeard(foe);
        Assert.Equal((1, before), (Honest.Ask(MonsterClient.Count), Honest.Ask(MonsterClient.OfFirst)));
        Assert.Contains("player 1 0", Honest.Ask(MonsterClient.Kills));
    }

    /// <summary>Who made the room decides on what comes next, and not on the battle that others fight in it.</summary>
    [Fact]
    public void The_master_ends_nobodys_battle()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.teams));
        Enter(GameType.teams, BattleSeconds);
        master.Call(Clock, BattleSeconds - 50f);         // his answer to the newcomer
        Until(() => Honest.Ask(BattleClient.SecondsLeft) <= BattleSeconds - 55);
        Honest.Do(BattleClient.Protect);

        var before = Honest.Ask(BattleClient.Own);
        master.Call(Clock, 0f);
        master.Call(AllScores, 250, 0, 0, 0, 100f);
        for (var i = 0; i < 100; i++) master.Call(Points, 10, 1);
        master.Call(NewRound, 1);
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
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(BattleClient.Protect);
        master.Call(AllScores, 0, 0, 0, 0, BattleSeconds - 20f);         // his answer to the newcomer
        Until(() => Honest.Ask(BattleClient.SecondsLeft) < BattleSeconds - 25);

        var before = Honest.Ask(BattleClient.Own);
        master.Call(Clock, 0f);
        master.Call(AllScores, 300, 0, 0, 0, 0f);
        for (var i = 0; i < 100; i++)
            foreach (var points in (int[])[1, 3, 10]) master.Call(Points, points, 0);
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
        const float frame = 0.2f;
        var master = Join("2", "master", BattleClient.RoomFor((int)type));
        Enter(type, seconds: 60);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(BattleClient.Protect);
        master.Client.Room?.Write(RoomKeys.Map, 1L);                 // as if it was over for him
        for (var passed = 0f; passed < 80; passed += frame) Honest.Do(BattleClient.Play, frame);
        Assert.False(GoesOn());
        Until(() =>
        {
            Honest.Do(BattleClient.Play, frame);
            return GoesOn();
        });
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
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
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
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(BattleClient.OpenHud);
        master.Call(NewRound, NetworkObject.NoWord);
        UntilHeard(master);
        Assert.True(Honest.Ask(BattleClient.OpensMenu));
    }

    [Fact]
    public void Who_loses_as_he_comes_is_not_led_there_again()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.teams));
        Enter(GameType.teams, BattleSeconds);
        Assert.False(Honest.Ask(BattleClient.IsAvoided));
        master.Call(AllScores, 250, 250, 0, 0, 100f);
        Until(() => Honest.Ask(BattleClient.IsOver));
        Assert.True(Honest.Ask(BattleClient.IsAvoided));
    }

    /// <summary>He leads the room while the other one's link is broken, and tells him that all is lost.</summary>
    [Theory]
    [InlineData(250, 100f), InlineData(0, 0f)]
    public void Who_comes_back_from_a_broken_link_loses_by_nobodys_word(int points, float left)
    {
        using var way = new UdpForwarder(Port);
        var victim = EnterSafely(GameType.teams, BattleSeconds, way.Port);
        var foe = Join("2", "foe");
        victim.Do(BattleClient.Remember, (20, 18));
        var asked = false;
        foe.Client.EventRaised += raised =>
        {
            if (raised is not { Code: NetworkObject.RPCEVENT, Content: object?[] and [Question, ..] }) return;
            foe.Call(AllScores, 0, points, 0, 0, left);
            asked = true;
        };
        WhileCutOff(victim, way, () => Until(() => foe.Client.IsMaster));
        Until(() => asked);
        UntilHeard(foe);
        Frames(0.5f);
        Assert.False(victim.Ask(BattleClient.IsOver));
        Assert.StartsWith("20:", victim.Ask(BattleClient.TeamScores));
    }

    [Fact]
    public void A_battle_about_ground_has_no_pause()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.dominating));
        Enter(GameType.dominating, BattleSeconds);
        master.Call(NewRound, NetworkObject.NoWord);
        UntilHeard(master);
        Assert.True(Honest.Ask(BattleClient.IsInBattle));
    }

    /// <summary>Others fight on to their own end.</summary>
    [Fact]
    public void A_master_who_goes_on_to_the_next_map_ends_nobodys_rounds()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.bomb));
        Enter(GameType.bomb, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(BattleClient.Protect);
        master.Client.Room?.Write(RoomKeys.Map, 1L);
        master.Call(NewRound, NetworkObject.NoWord);
        UntilHeard(master);
        for (var i = 0; i < 200; i++) Honest.Do(BattleClient.Play, 0.1f);
        Assert.False(Honest.Ask(BattleClient.IsOver));
        Assert.NotEqual("none", Honest.Ask(BattleClient.Own));
    }

    /// <summary>A player who has got through the last wave has won.</summary>
    [Fact]
    public void No_master_leads_his_friends_past_the_waves()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.survival));
        void Tell(Survival.State state, int wave) => master.Client.Room?.Write(new PropertyTable { [RoomKeys.WaveState] = (int)state, [RoomKeys.Wave] = wave });
        Tell(Survival.State.prewave, 0);
        Enter(GameType.survival, BattleSeconds);
        Until(() => Honest.Ask(MonsterClient.Wave) == "prewave 0");
        for (var wave = 1; wave < 10; wave++)
        {
            Tell(Survival.State.endwave, wave);
            Frame();
        }
        UntilHeard(master);
        Frame();
        Assert.Contains(Honest.Ask(MonsterClient.Wave), (string[])["prewave 0", "endwave 1"]);
    }

    /// <summary>The next master goes on from what he found.</summary>
    [Theory]
    [InlineData(99, 0, 0), InlineData((int)Survival.State.wave, -5, 0), InlineData((int)Survival.State.prewave, 0, 1e9f)]
    public void Waves_come_also_after_a_master_who_wrote_nonsense(int state, int wave, float pause)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.survival));
        master.Client.Room?.Write(new PropertyTable { [RoomKeys.WaveState] = state, [RoomKeys.Wave] = wave, [RoomKeys.NextWave] = pause });
        Enter(GameType.survival, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Frames(0.2f);
        Honest.Do(BattleClient.Protect);
        intruders.Remove(master);
        master.Dispose();
        Until(() =>
        {
            Honest.Do(BattleClient.Play, 0.1f);
            return Honest.Ask(BattleClient.IsOver) || Honest.Ask(MonsterClient.Wave) == "wave 0";
        });
        Assert.False(Honest.Ask(BattleClient.IsOver));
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

    /// <summary>As the master leaves, it would be the next one's, who then steers two; and nobody but him could ever take the rest away.</summary>
    [Fact]
    public void No_master_leaves_bodies_monsters_and_devices_behind_that_are_the_rooms()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        string[] others = ["Walker", "Turret", "Mine"];
        foreach (var thing in others.Append(Avatar)) master.Client.InstantiateForRoom(thing, new Vector3(20, 30, 20), Quaternion.Identity);
        UntilHeard(master);
        Assert.Equal(1, Honest.Ask(BattleClient.Avatars));
        Assert.All(others, thing => Assert.Equal(0, Honest.Ask(BattleClient.Things, thing)));
    }

    /// <summary>The victim's client would have to run them all, and to tell everybody of them.</summary>
    [Fact]
    public void No_master_has_others_make_monsters_without_end()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(MonsterClient.KnowKinds);
        for (var i = 0; i < 100; i++) master.Call(MonsterOrder, 0, Honest.Ask(BattleClient.OwnId));
        UntilHeard(master);
        Assert.Equal(1, Honest.Ask(MonsterClient.Count));
    }

    /// <summary>Seats are his to give away, to whoever wants one.</summary>
    [Fact]
    public void The_master_puts_nobody_into_a_seat_against_his_will()
    {
        map = "Town";
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        var (gun, own) = (Honest.Ask(VehicleClient.GunId), Honest.Ask(BattleClient.OwnId));
        for (var i = 0; i < 100; i++) master.Say(gun, "_GetInTransport", own, 0);
        Until(() => master.Heard.Contains("_ExitDrive"));                // or the others would see him there
        Assert.Equal(-1, Honest.Ask(VehicleClient.Seat));
        Assert.Single(master.Heard, "_ExitDrive");
    }

    /// <summary>He isn't even there.</summary>
    [Fact]
    public void Nobody_empties_the_land_by_a_word()
    {
        var foe = Meet("2", "foe");
        Until(() =>
        {
            Honest.Do(BombClient.CalmBots);                          // or they take it
            return Honest.Ask(RoyaleClient.Lying).Length > 0;
        });
        Honest.Do(BattleClient.Fall);                                // his weapon falls
        Until(() => Honest.Ask(RoyaleClient.Lost) is [var weapon, ..] && foe.Client.ObjectOf(weapon) is not null);
        var (found, lost) = (Honest.Ask(RoyaleClient.Lying), Honest.Ask(RoyaleClient.Lost));
        foreach (var weapon in lost) foe.Say(weapon, "_Pickup");
        foreach (var place in found) foe.Say(place, "_Pickup", -1);
        UntilHeard(foe);
        Assert.Subset(Honest.Ask(RoyaleClient.Lying).ToHashSet(), found.ToHashSet());
        Assert.Subset(Honest.Ask(RoyaleClient.Lost).ToHashSet(), lost.ToHashSet());
    }

    /// <summary>He has as many avatars there as he likes.</summary>
    [Fact]
    public void Nobody_takes_all_that_lies_on_the_island()
    {
        clients.Add(new SeparateGame());
        Honest.Do(BattleClient.Await, 2);
        Honest.Do(BattleClient.Enter, (Port, 1, (int)GameType.battleRoyale, BattleSeconds));
        var foe = Join("2", "foe");
        Until(() => Honest.Ask(RoyaleClient.Fights) && Honest.Ask(RoyaleClient.Laid) > 60);
        for (var i = 0; i < 20; i++) foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        var found = Honest.Ask(RoyaleClient.Lying);
        foreach (var place in found) foe.Say(place, "_Pickup", -1);
        UntilHeard(foe);
        Assert.InRange(found.Intersect(Honest.Ask(RoyaleClient.Lying)).Count(), found.Length / 2, found.Length);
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
        Until(() =>
        {
            if (comesAgain) ComeAgain(foe);
            return !IsBlind();
        });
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

    void ComeAgain(Intruder foe)
    {
        foe.Client.Leave();
        Until(() => !foe.Client.InRoom);
        Until(() => foe.Client.InRoom);
    }

    /// <summary>What would bring a side points, said by somebody who has done nothing for it.</summary>
    static readonly Dictionary<string, (GameType Type, Action<Intruder> Do)> claims = new()
    {
        ["victims whom nobody has seen"] = (GameType.teams, static foe => foe.Call(Points, 1, 1)),
        ["ground that pays"] = (GameType.dominating, static foe => foe.Call(Points, 1, 1)),
        ["a flag brought home"] = (GameType.captureTheFlag, static foe => foe.Call(Points, 1, 1)),
        ["a round won"] = (GameType.bomb, static foe => foe.Call(Points, 1, 1)),
        ["a bomb that bursts as soon as it lies there"] = (GameType.bomb, static foe =>
            foe.Say(foe.Client.Instantiate("BombDrop", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId, "_DoExplosion")),
    };

    public static TheoryData<string> Claims => [.. claims.Keys];

    [Theory]
    [MemberData(nameof(Claims))]
    public void Nobody_wins_by_his_word(string claim)
    {
        var (type, make) = claims[claim];
        Enter(type, BattleSeconds);
        var foe = Join("2", "foe");
        for (var i = 0; i < 5; i++) make(foe);
        Frames(1);
        Assert.Equal("0:0:0:0", Honest.Ask(BattleClient.TeamScores));
    }

    /// <summary>He steers an avatar of red, and tells of blue's points for it: one for each fall, and nobody falls all the time, also if he comes again.</summary>
    [Theory]
    [InlineData(0, 0, 0), InlineData(1, 1, 1), InlineData(20, 5, 20)]
    public void A_victim_is_one_point(int falls, int least, int most)
    {
        Enter(GameType.teams, BattleSeconds);
        for (var time = 0; time < (falls > 1 ? 3 : 1); time++)
        {
            var foe = Join("2", "foe");
            foe.Client.LocalPlayer.Write(RoomKeys.Team, 0);
            var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
            Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 0"));
            for (var word = 0; word < 20; word++)
            {
                if (word < falls) foe.Say(avatar, "_Die", Honest.Ask(BattleClient.OwnId), 0, false, (short)0, (short)0);
                foe.Call(Points, 1, 1);
                foe.Call(Points, -1, 0);
            }
            foe.Client.Room?.Write($"said{time}", true);
            Until(() => Honest.Ask(BattleClient.Told) == time + 1);
            intruders.Remove(foe);
            foe.Dispose();
        }
        Assert.StartsWith("0:", Honest.Ask(BattleClient.TeamScores));
        Assert.InRange(Honest.Ask(BattleClient.SecondTeamsScore), least, most);
    }

    /// <summary>All attackers are dead, and it lies where nobody can plant it.</summary>
    [Fact]
    public void A_bomb_in_the_sky_keeps_no_round_open()
    {
        Enter(GameType.bomb, BattleSeconds);
        var foe = Join("2", "foe");
        Until(() =>
        {
            Honest.Do(BombClient.CalmBots);
            return Honest.Ask(BombClient.Carriers) == 1 && Honest.Ask(BombClient.Living) is not ("0:0" or "1:0" or "0:1");
        });
        foe.Client.Instantiate("BombDrop", new Vector3(20, 90, 20), Quaternion.Identity, 0, [true, foe.Client.ServerTime]);
        Until(() => Honest.Ask(BombClient.IsPlanted));
        Honest.Do(BombClient.Fall, TeamControllerBase.Red);
        Until(() => Honest.Ask(BattleClient.TeamScores) == "0:1:0:0");
    }

    /// <summary>No attacker has planted it: a defender brings it along, and disarms it at once.</summary>
    [Fact]
    public void Nobody_wins_a_round_with_a_bomb_of_his_own()
    {
        Enter(GameType.bomb, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Blue);
        Until(() =>
        {
            Honest.Do(BombClient.CalmBots);
            return Honest.Ask(BombClient.Carriers) == 1;
        });
        var place = Honest.Ask(BombClient.Zone);
        foe.Client.Instantiate(Avatar, place, Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        var bomb = foe.Client.Instantiate("BombDrop", place, Quaternion.Identity, 0, [true, foe.Client.ServerTime])!.ViewId;
        Until(() => Honest.Ask(BombClient.IsPlanted));
        foe.Say(bomb, "_BombDisarm");
        UntilHeard(foe);
        Frames(1);
        Assert.Equal("0:0:0:0", Honest.Ask(BattleClient.TeamScores));
    }

    /// <summary>He comes and goes, and speaks through one new avatar after the other.</summary>
    [Fact]
    public void Nobody_drowns_what_others_say()
    {
        var friend = Meet("2", "friend");
        Honest.Do(BattleClient.OpenHud);
        var avatar = friend.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        var foe = Join("3", "foe");
        Drown();
        friend.Say(avatar, "_ChatMessage", "friend: hello");
        Until(() => Honest.Ask(BattleClient.Chat).Contains("hello"));
        Drown();
        UntilHeard(foe);
        Assert.Contains("hello", Honest.Ask(BattleClient.Chat));

        void Drown()
        {
            for (var i = 0; i < 6; i++)
            {
                ComeAgain(foe);
                var mouth = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
                for (var line = 0; line < 3; line++) foe.Say(mouth, "_ChatMessage", "foe: no");
            }
        }
    }

    /// <summary>Where he is, nobody can know in time; how long the way is, everybody does.</summary>
    [Fact]
    public void Nobody_brings_home_more_flags_than_there_was_time_for()
    {
        const int flag = 4, brought = 5, home = 0, taken = 1;
        Enter(GameType.captureTheFlag, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, 1);
        var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        for (var i = 0; i < 500; i++)
        {
            foe.Call(flag, 0, taken, avatar);
            foe.Call(flag, 0, home, avatar);
            foe.Call(brought, avatar, 1, 0);
        }
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(BattleClient.SecondTeamsScore), 1, 1 + (BattleSeconds - Honest.Ask(BattleClient.SecondsLeft)) / 5);
    }

    [Fact]
    public void Nobody_takes_ground_from_afar()
    {
        Enter(GameType.dominating, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Honest.Do(BattleClient.Protect);
        Honest.Do(GoalClient.ToPoint, 0);
        Until(() => Honest.Ask(GoalClient.Owners) == "0 -1 -1");
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, 1);
        foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        foreach (var point in Honest.Ask(GoalClient.PointIds))
            foreach (var side in (int[])[-1, 1]) foe.Call(Ground, point, side);
        UntilHeard(foe);
        Assert.Equal("0 -1 -1", Honest.Ask(GoalClient.Owners));
    }

    /// <summary>He says himself how many he has beaten.</summary>
    [Fact]
    public void Nobody_wins_a_gun_race_as_it_begins()
    {
        Enter(GameType.gungame, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        foe.Client.LocalPlayer.Write(RoomKeys.Frags, 1000);
        Until(() => Honest.Ask(BattleClient.MostFrags) == 1000);
        foe.Client.Raise(GunGameController.WonEvent);
        UntilHeard(foe);
        Frames(3);                 // the table is made anew
        Assert.False(Honest.Ask(BattleClient.IsOver));
    }

    /// <summary>Else he would come back beyond the world, again and again.</summary>
    [Fact]
    public void Who_has_fallen_is_helped_up_where_he_lies()
    {
        Enter(GameType.survival, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        var foe = Join("2", "foe");
        Honest.Do(BattleClient.Fall);
        Until(() => Honest.Ask(BattleClient.Own).Contains("dead"));
        foe.Say(Honest.Ask(BattleClient.OwnId), "_SurvivalRespawn", new Vector3(1, 1e30f, 1));
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(BattleClient.Place).Y, -20, 100);
    }

    /// <summary>He is in the room, and could still help the other one up.</summary>
    [Fact]
    public void Who_never_comes_into_the_battle_keeps_nobody_on_the_ground()
    {
        Enter(GameType.survival, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.OwnId) > 0);
        Join("2", "foe");
        Honest.Do(BattleClient.Fall);
        Until(() =>
        {
            Honest.Do(BattleClient.Play, 0.2f);
            return Honest.Ask(BattleClient.IsOver);
        });
        Assert.Equal($"{EndGameType.lose}", Honest.Ask(BattleClient.HowItEnded));
    }

    /// <summary>All at one place, where each of them touches all others.</summary>
    [Theory]
    [InlineData(24, "Walker"), InlineData(16, "Car"), InlineData(128, "WeaponDrop"), InlineData(24, "Walker", "Mine", "Turret")]
    public void Who_makes_one_thing_after_the_other_fills_nobodys_battle(int most, params string[] things)
    {
        var foe = Meet("2", "foe");
        for (var i = 0; i < 150; i++)
        {
            foe.Client.Instantiate(things[i % things.Length], new Vector3(20, 30, 20), Quaternion.Identity);
            Frame();
        }
        UntilHeard(foe);
        Assert.InRange(things.Sum(thing => Honest.Ask(BattleClient.Things, thing)), 1, most);
    }

    /// <summary>Whoever answers them all is thrown out for talking too much.</summary>
    [Theory]
    [InlineData(Question, 1, 4)]
    [InlineData(Monster, 0, 0, 1), InlineData(Vehicle, 0, 0, 1)]
    public void Questions_without_end_get_an_answer_a_second(int question, int least, int most, params object[] about)
    {
        var foe = Meet("2", "foe");
        var answers = 0;
        foe.Client.EventRaised += raised => answers += raised.Code == NetworkObject.RPCEVENT ? 1 : 0;
        for (var i = 0; i < 1000; i++) foe.Call(question, about);
        Frames(3);
        Assert.InRange(answers, least, most);
    }

    /// <summary>
    /// Only the client that runs a turret says that it is destroyed, or one shot would make all others talk until they are thrown out.
    /// </summary>
    [Fact]
    public void Hits_on_a_turret_make_nobody_talk_but_its_owner()
    {
        var foe = Meet("2", "foe");
        var turret = foe.Client.Instantiate("Turret", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        for (var i = 0; i < 100; i++) foe.Say(turret, "_ApplyDamage", short.MaxValue);
        UntilHeard(foe);
        Honest.Do(BattleClient.Fall);                                // what he says now comes behind the rest
        Until(() => foe.Heard.Contains("_Die"));
        Assert.Single(foe.Heard, "_Die");
    }

    /// <summary>Each of them is something to draw, to move and to hear.</summary>
    static readonly Dictionary<string, Action<Intruder, int>> crowds = new()
    {
        ["shots of a turret"] = static (foe, _) => foe.Say(foe.Charge, "_FireGun", new Vector3(40, 13, 20)),
        ["wounds"] = static (foe, victim) => foe.Say(victim, "_ApplyDamage3", (short)0, (short)1, foe.Near + Vector3.UnitX, foe.Near),
    };

    public static TheoryData<string> Crowds => [.. crowds.Keys];

    [Theory]
    [MemberData(nameof(Crowds))]
    public void Thousands_of_shots_and_wounds_fill_nobodys_picture(string crowd)
    {
        var foe = Meet("2", "foe");
        Honest.Do(BattleClient.Protect);
        foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        foe.Charge = foe.Client.Instantiate("Turret", new Vector3(20, 13, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Things, "Turret") == 1);
        foe.Near = Honest.Ask(BattleClient.Place) + Vector3.UnitY;
        var (victim, before, most) = (Honest.Ask(BattleClient.OwnId), Honest.Ask(BattleClient.Everything), 0);
        for (var i = 0; i < 3000; i++) crowds[crowd](foe, victim);
        foe.Client.Room?.Write("said", true);
        Until(() =>
        {
            most = Math.Max(most, Honest.Ask(BattleClient.Everything));
            return Honest.Ask(BattleClient.Told) == 1;
        });
        Assert.InRange(most - before, 1, 200);
    }

    /// <summary>The square of such a speed is no number any more, nor is then where the car stands. What flew by it ended the program.</summary>
    [Fact]
    public void A_car_that_turns_beyond_all_bounds_ends_nobodys_game()
    {
        map = "Town";
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        var place = new Vector3(20, 13, 20);
        var car = master.Client.InstantiateForRoom("Car", place, Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Things, "Car") > 0);
        Frames(0.3f);
        master.Say(car, "_NS", place, Quaternion.Identity, Vector3.One, new Vector3(float.MaxValue), 0f, 0f, 0f);
        Frames(0.3f);
        master.Client.Instantiate("Missile", place - 4 * Vector3.UnitZ, Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Things, "Missile") == 1);
        Frames(1);
        Assert.True(Honest.Ask(BattleClient.IsInBattle));
    }

    /// <summary>He finds one weapon after the other, and fires without a pause.</summary>
    [Fact]
    public void Who_says_thousands_of_things_at_once_stops_nobodys_picture()
    {
        var foe = Meet("2", "foe");
        var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 13, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Avatars) > 4);
        longestFrame = default;
        for (var i = 0; i < 3000; i++)
        {
            foe.Client.LocalPlayer.Write(RoomKeys.QuickSlots, new byte[] { (int)InventarType.weapons, (byte)(20 + i % 20) });
            foe.Say(avatar, "_CreateShotMin", Quaternion.Identity, true);
        }
        UntilHeard(foe);
        Assert.InRange(longestFrame.TotalSeconds, 0, 1);             // a tenth of what it takes to build all these weapons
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
