using System.Numerics;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Monsters, and the waves in which they come.</summary>
public sealed class HostileToMonstersTests : HostileBattle
{
    /// <summary>A monster dies by its owner's word alone, and nobody hits it in another's name.</summary>
    [Fact]
    public void Nobody_kills_anothers_monster_by_a_word()
    {
        Enter(GameType.none, BattleSeconds);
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

    /// <summary>The victim's client would have to run them all, and to tell everybody of them.</summary>
    [Fact]
    public void No_master_has_others_make_monsters_without_end()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        Honest.Do(MonsterClient.KnowKinds);
        for (var i = 0; i < 100; i++) master.Call("_OrderToCreateMonster", 0, Honest.Ask(BattleClient.OwnId));
        UntilHeard(master);
        Assert.Equal(1, Honest.Ask(MonsterClient.Count));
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

    /// <summary>He makes them himself and lets them die; only his share counts.</summary>
    [Fact]
    public void Nobody_holds_a_wave_for_all_without_a_fight()
    {
        Enter(GameType.survival, BattleSeconds);
        var foe = Join("2", "foe");
        Until(() => Honest.Ask(MonsterClient.Wave) == "wave 0");
        Honest.Do(BattleClient.Protect);
        for (var i = 0; i < 10; i++)
        {
            foe.Say(foe.Client.Instantiate("Walker", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId, "_Die", DamageMessage.NoKiller, (short)0);
            Frames(0.5f);
        }
        Assert.Equal(("wave 0", 3), (Honest.Ask(MonsterClient.Wave), Honest.Ask(MonsterClient.Killed)));
    }

    /// <summary>One share is his, however many links he has, and however often he comes and goes on one of them.</summary>
    [Fact]
    public void Several_links_hold_no_more_of_a_wave_than_one()
    {
        Enter(GameType.survival, BattleSeconds);
        var foe = Join("2", "foe");
        var second = Join("2", "foe");
        Until(() => Honest.Ask(MonsterClient.Wave) == "wave 0");
        Honest.Do(BattleClient.Protect);
        for (var i = 0; i < 8; i++)
        {
            if (i < 4) ComeAgain(second);
            foe.Say(foe.Client.Instantiate("Walker", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId, "_Die", DamageMessage.NoKiller, (short)0);
            Frames(0.5f);
        }
        Assert.Equal(("wave 0", 3), (Honest.Ask(MonsterClient.Wave), Honest.Ask(MonsterClient.Killed)));
    }

    /// <summary>The next master goes on from what he found.</summary>
    [Theory]
    [InlineData(99, 0, 0), InlineData((int)Survival.State.wave, -5, 0), InlineData((int)Survival.State.prewave, 0, 1e9f)]
    public void Waves_come_also_after_a_master_who_wrote_nonsense(int state, int wave, float pause)
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.survival));
        master.Client.Room?.Write(new PropertyTable { [RoomKeys.WaveState] = state, [RoomKeys.Wave] = wave, [RoomKeys.NextWave] = pause });
        Enter(GameType.survival, BattleSeconds);
        Frames(0.2f);
        Honest.Do(BattleClient.Protect);
        intruders.Remove(master);
        master.Dispose();
        FrameTime = 0.1f;
        Until(() => Honest.Ask(BattleClient.IsOver) || Honest.Ask(MonsterClient.Wave) == "wave 0");
        Assert.False(Honest.Ask(BattleClient.IsOver));
    }
}
