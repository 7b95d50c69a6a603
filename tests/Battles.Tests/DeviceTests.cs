using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What one player has set down, among several clients: it hurts once, and for its owner.</summary>
public sealed class DeviceTests : Gathering
{
    const int Tough = 1000;

    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.Own)}, mine {client.Ask(DeviceClient.IsThere)} at {client.Ask(DeviceClient.Place)}, {client.Ask(BattleClient.Scores)}";

    SeparateGame Enter() => Enter(GameType.none, seconds: 90);

    [Fact]
    public void Somebody_elses_hurts_each_once_and_its_owner_gets_the_credit()
    {
        var (owner, victim, other) = (Enter(), Enter(), Enter());
        Frames(0.5f);
        owner.Do(DeviceClient.StandFree);
        foreach (var client in clients) client.Do(DeviceClient.Bear, Tough);
        Lay();
        Enter();                                                 // sees it where it lies
        Until(() => clients.TrueForAll(client => Vector3.Distance(client.Ask(DeviceClient.Place), owner.Ask(DeviceClient.Place)) < 0.3f));
        StepOn(victim, other);                                   // both clients say that it goes off
        UntilAll(DeviceClient.IsThere, false);
        Frames(0.5f);
        Assert.Equal(Tough, owner.Ask(DeviceClient.Health));
        Assert.All([victim, other], static hurt => Assert.InRange(Tough - hurt.Ask(DeviceClient.Health), 60, 120));

        victim.Do(DeviceClient.Bear, 20);
        Lay();
        StepOn(victim);
        Until(() => victim.Ask(BattleClient.OwnDeaths) == 1);
        UntilAll(BattleClient.Scores, static answer => answer.Contains("player 1 of -1 1:0"));
        AllAgree(BattleClient.Scores);

        // Its owner's client hurts with it, and must have heard where they are.
        void StepOn(params SeparateGame[] victims)
        {
            foreach (var client in victims) client.Do(DeviceClient.StandBesideIt);
            Until(() => owner.Ask(DeviceClient.Endangered) == victims.Length);
            foreach (var client in victims) client.Do(DeviceClient.StandOnIt);
        }

        void Lay()
        {
            foreach (var client in clients.Except([owner])) client.Do(DeviceClient.StandAside);
            Frames(0.3f);
            owner.Do(DeviceClient.ThrowMine);
            UntilAll(DeviceClient.IsThere);
            var laid = clients.ConvertAll(static client => client.Ask(DeviceClient.Clock));
            Until(() => clients.Zip(laid).All(static of => of.First.Ask(DeviceClient.Clock) > of.Second + 5.3f));          // it is armed
        }
    }

    [Fact]
    public void Somebody_elses_turret_shoots_for_its_owner_and_falls_to_a_foes_shots()
    {
        var (owner, victim, _) = (Enter(), Enter(), Enter());
        Frames(0.5f);
        foreach (var client in clients) client.Do(DeviceClient.StandAside);
        owner.Do(DeviceClient.StandFree);
        Frames(0.3f);
        owner.Do(DeviceClient.LayTurret);
        UntilAll(DeviceClient.HasTurret);
        victim.Do(DeviceClient.Bear, 25);
        victim.Do(DeviceClient.StandBeforeTurret);
        UntilAll(BattleClient.Scores, static answer => answer.Contains("player 1 of -1 1:0"));
        victim.Do(DeviceClient.HitTurret, 60);
        Frames(0.3f);
        Assert.All(clients, static client => Assert.True(client.Ask(DeviceClient.HasTurret)));
        victim.Do(DeviceClient.HitTurret, 60);
        UntilAll(DeviceClient.HasTurret, false);
    }
}
