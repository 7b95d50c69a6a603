using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>A battle with somebody whose client says what it likes. Each class of tests shows what of the others' is safe from him.</summary>
public abstract class HostileBattle : Gathering
{
    protected const int BattleSeconds = 200;

    private protected readonly List<Intruder> intruders = [];

    private protected SeparateGame Honest => clients[0];

    private protected string Avatar => Honest.Ask(BattleClient.AvatarTemplate);

    private protected override string State(SeparateGame client) => client.Ask(BattleClient.Own);

    public override void Dispose()
    {
        foreach (var intruder in intruders) intruder.Dispose();
        base.Dispose();
    }

    private protected override void Frame()
    {
        base.Frame();
        foreach (var intruder in intruders) intruder.Play();
    }

    /// <summary>Lets a player meet an intruder who gives himself any id and name.</summary>
    private protected Intruder Meet(string userId, string name)
    {
        Enter(GameType.teams, BattleSeconds);
        Until(() => Honest.Ask(BattleClient.Bots) == 5);
        var other = Join(userId, name);
        Until(() => Honest.Ask(BattleClient.Bots) == 4);
        return other;
    }

    private protected Intruder Join(string userId, string name, string? ownRoom = null)
    {
        var other = new Intruder(time, userId, name) { OwnRoom = ownRoom };
        intruders.Add(other);
        Until(() => other.Client.InRoom);
        return other;
    }

    private protected void ComeAgain(Intruder foe)
    {
        foe.Client.Leave();
        Until(() => !foe.Client.InRoom);
        Until(() => foe.Client.InRoom);
    }

    /// <summary>Waits until all has arrived that the intruder has said so far: words keep their order.</summary>
    private protected void UntilHeard(Intruder intruder)
    {
        intruder.Client.Room?.Write("said", true);
        Until(() => Honest.Ask(BattleClient.Told) == 1);
    }
}
