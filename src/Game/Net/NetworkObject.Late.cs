using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What others change while the master's answer is on its way is not in it, and reaches the asker before it. So the master repeats such changes behind
// the answer.
partial class NetworkObject
{
    /// <summary>A message of the master to himself. It comes back behind the answer, and behind all that the relay put before that.</summary>
    public const byte ANSWERED = 4;

    /// <summary>The calls that say how things stand now, and not by how much they change.</summary>
    static readonly HashSet<string> states = [nameof(_ChangeFlagState), nameof(_ChangeDominatingPointState)];

    int heardStates;

    void FollowAnswer(Player asker) => Net.Client.Raise(ANSWERED,
        new object?[] { asker.ActorNumber, heardStates, battle.teamScore[0], battle.teamScore[1] }, targets: [Net.Client.LocalPlayer.ActorNumber]);

    /// <summary>Tells the asker what has changed while the answer was on its way.</summary>
    public void HearAnswered(RoomEvent raised)
    {
        if (raised.Sender != Net.Client.LocalPlayer.ActorNumber || raised.Content is not (object?[] and [int actor, int heard, int red, int blue])) return;
        if (Net.Client.PlayerByActor(actor) is not { } asker) return;
        if (battle.teamScore[0] != red) Call(nameof(_ChangeTeamScore), asker, battle.teamScore[0] - red, 0);
        if (battle.teamScore[1] != blue) Call(nameof(_ChangeTeamScore), asker, battle.teamScore[1] - blue, 1);
        if (heard != heardStates) battle.gameTypeController?.TellLate(asker, this);
    }
}
