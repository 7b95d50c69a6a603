using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Two may touch a flag at once: the room's order decides, for the sender too.
partial class NetworkObject
{
    /// <summary>Added to the state in a message that tells how a flag stands, and not what has just happened to it.</summary>
    const int AsItStands = 8;

    CaptureTheFlagController? Flags => battle.gameTypeController as CaptureTheFlagController;

    public void ChangeFlagState(int team, FlagState state, int player) =>
        Call(nameof(_ChangeFlagState), Receivers.AllInOrder, team, (int)state, player);

    public void FlagCaptured(int player, int team, int loseTeam) => Call(nameof(_FlagCaptured), Receivers.AllInOrder, player, team, loseTeam);

    /// <summary>Tells a player who came late, or came back, how a flag stands.</summary>
    /// <param name="place">where it lies, if it does</param>
    public void TellFlagState(Player asker, FlagStateStruct flag, Vector3 place)
    {
        Call(nameof(_ChangeFlagState), asker, flag.team, AsItStands + (int)flag.state, flag.playerCaptured);
        if (flag.state == FlagState.dropped) Call(nameof(_FlagLies), asker, flag.team, place);
    }

    [RoomMessage(From.Anyone)]
    void _ChangeFlagState(int team, int state, int player, MessageInfo info)
    {
        var told = state >= AsItStands;
        var now = (FlagState)(told ? state - AsItStands : state);
        if (Flags is not { } mode || !Enum.IsDefined(now)) return;
        if (told)
        {
            if (IsAnswer(info)) mode.TakeOver(team, now, player);
        }
        else if (Speaker(player, info) is { } by) mode.ChangeFlagState(team, now, by);
        else if (player == 0 && (info.Sender is null or { IsLocal: true } || IsFromMaster(info))) mode.ChangeFlagState(team, now, null);
    }

    [RoomMessage(From.Anyone)]
    void _FlagLies(int team, Vector3 place, MessageInfo info)
    {
        if (IsAnswer(info)) Flags?.LayDown(team, place);
    }

    [RoomMessage(From.Anyone)]
    void _FlagCaptured(int player, int team, int loseTeam, MessageInfo info)
    {
        if (Speaker(player, info) is { } by) Flags?.FlagCaptured(by, team);
    }

    /// <summary>The avatar that a message is about, if the message comes from that avatar's own player.</summary>
    PlayerScript? Speaker(int player, MessageInfo info) =>
        battle.FindPlayerById(player) is { } avatar && (info.Sender is null || avatar.view?.Owner == info.Sender) ? avatar : null;

    /// <summary>The master tells how the battle stands, as he was asked to.</summary>
    public bool IsAnswer(MessageInfo info) => info.Sender is { IsLocal: false } && IsFromWitness(info) && Time.Real < heardUntil;
}
