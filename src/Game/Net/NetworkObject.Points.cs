using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Two sides may stand on a point at once: the room's order decides, for the sender too.
partial class NetworkObject
{
    /// <param name="to">One who has come late; none for all.</param>
    public void ChangeDominatingPointState(int point, int newTeam, Player? to = null)
    {
        if (to is not null) Call(nameof(_ChangeDominatingPointState), to, point, newTeam);
        else Call(nameof(_ChangeDominatingPointState), Receivers.AllInOrder, point, newTeam);
    }

    /// <summary>Everybody takes the ground on which he stands for his own side alone, or from the other; the master also tells how it stands.</summary>
    [RoomMessage(From.Anyone)]
    void _ChangeDominatingPointState(int point, int newTeam, MessageInfo info)
    {
        var by = info.Sender is { } sender ? battle.FindPlayerByPP(sender) : battle.ps;
        if (newTeam is < -1 or > TeamControllerBase.Blue || battle.gameTypeController is not DominatingController mode) return;
        if (!IsOrder(info) && !IsAnswer(info) && (newTeam >= 0 && by?.team != newTeam || !mode.IsNear(point, by))) return;
        mode.ChangeDominatingPointState(point, newTeam, by);
    }
}
