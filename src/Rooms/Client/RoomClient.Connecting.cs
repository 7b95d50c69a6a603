namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    Link? link;
    RoomSettings? lastSettings;
    string lastVersion = "";

    /// <summary>What the client brought about by itself and tells in the next frame: a lost link, or the end of an offline room.</summary>
    Notice? endToTell;
    bool rejoining;
    bool leavesForGood;

    public LinkState State { get; private set; }

    /// <summary>The link to the relay is up, in the lobby as in a room; in an offline room, too.</summary>
    public bool Connected => State is not (LinkState.Disconnected or LinkState.Connecting or LinkState.Offline) || InRoom;

    /// <summary>The time there and back, in ms.</summary>
    public int Ping => link?.Ping ?? 0;
    public int PlayersOnline => link?.PlayersOnline ?? 0;

    /// <summary>
    /// Rooms of one's own, without a relay. Switching on ends a link in silence, also the loss of one that was not told yet.
    /// Leaving the offline room switches it off again.
    /// </summary>
    public bool OfflineMode
    {
        get => State == LinkState.Offline;
        set
        {
            if (value == OfflineMode) return;
            End();
            if (endToTell == Notice.LinkLost) endToTell = null;
            if (!value) return;
            State = LinkState.Offline;
            link = new LocalLink(this, clock);
        }
    }

    /// <summary>Does nothing while there is a link or an attempt. How it ends is told in notices.</summary>
    public void Connect(RoomSettings settings, string version)
    {
        OfflineMode = false;
        if (State != LinkState.Disconnected) return;
        (lastSettings, lastVersion) = (settings, version);
        LocalPlayer.UserId = settings.SignIn.Id;
        link = settings.Way?.Invoke(this) ?? new RemoteLink(this, settings, version);
        State = LinkState.Connecting;
    }

    /// <summary>The seat in a room is kept for its time-to-live, unless the player had just left it.</summary>
    public void Disconnect()
    {
        if (OfflineMode)
        {
            OfflineMode = false;
            return;
        }
        if (State == LinkState.Disconnected) return;
        End();
        endToTell = Notice.LinkLost;
    }

    void End()
    {
        link?.Close(leavesForGood ? Farewell.ForGood : Farewell.KeepSeat);
        link = null;
        inbox.Clear();
        LeaveBehind();
    }

    /// <summary>Everything that belonged to a link goes with it.</summary>
    void LeaveBehind()
    {
        State = LinkState.Disconnected;
        DropRoom();
        rooms.Clear();
        askingFriends = rejoining = leavesForGood = false;
        waitingCall = null;
        QueueRunning = true;
    }

    void TellEnd()
    {
        if (endToTell is not { } notice) return;
        endToTell = null;
        Tell(notice);
    }

    internal void LinkEnded(Link ended, LossCause cause, string? refusal)
    {
        if (ended != link) return;
        link = null;
        var wasRejoining = rejoining;
        LeaveBehind();
        if (refusal is not null)
        {
            if (wasRejoining) Tell(Notice.JoinFailed, new Failure(FailureCode.SeatGone, refusal));
            else Tell(Notice.Refused, refusal);
            return;
        }
        if (!wasRejoining) Tell(Notice.ConnectionFailed, (int)cause);
        Tell(Notice.LinkLost);
    }

    /// <summary>
    /// Goes back to the seat in the last room; called inside the notice of the lost link. False when there was no room. It
    /// ends in one notice: joined, join failed, or link lost again.
    /// </summary>
    public bool ReconnectAndRejoin()
    {
        if (lastRoom.Length == 0 || lastSettings is null || OfflineMode || InRoom) return false;
        Connect(lastSettings, lastVersion);      // nothing new if another listener of the notice was faster
        rejoining = true;
        if (State != LinkState.Connecting) Rejoin();
        return true;
    }
}
