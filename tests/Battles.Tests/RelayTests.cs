using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Battles over a real relay: through sockets, on several threads, and in the time of the clock.</summary>
public sealed class RelayTests : Gathering
{
    readonly Relay relay = Relay.Start(new RelaySettings { Port = 0, Timeout = Line.Silence, PublishUserIds = true, Log = _ => { } });
    readonly UdpForwarder way;

    public RelayTests() => way = new UdpForwarder(relay.Port) { Latency = 50, Jitter = 20, Loss = 0.05 };

    public override void Dispose()
    {
        base.Dispose();
        way.Dispose();
        relay.Dispose();
    }

    private protected override void Frame()
    {
        Thread.Sleep(TimeSpan.FromSeconds(FrameTime));
        base.Frame();
    }

    [Theory]
    [InlineData(GameType.teams), InlineData(GameType.dominating)]
    public void Over_a_bad_line_all_count_the_same_also_after_a_broken_link(GameType type)
    {
        var line = new RealLine(time, way);
        var (first, second) = (Enter(type, seconds: 20, line), Enter(type, seconds: 20, line));
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Bots) == 4 && client.Ask(BattleClient.OwnBots) == 2 && client.Ask(BattleClient.IsEven)));
        var before = first.Ask(BattleClient.OwnObjects);
        WhileCutOff(first, () => Until(() => !second.Ask(BattleClient.IsLinked)));
        Until(() => first.Ask(BattleClient.OwnObjects) == before);
        UntilAll(BattleClient.IsOver);
        AllAgree(BattleClient.Scores);
        AllAgree(BattleClient.TeamScores);
    }

    sealed class RealLine(Timeline time, UdpForwarder way) : Line(time)
    {
        public override bool Cut
        {
            get => way.Cut;
            set => way.Cut = value;
        }

        public override RoomSettings WayOf(string player) => new("127.0.0.1", way.Port, new SignIn(player, "", "", "")) { Timeout = Silence };
    }
}
