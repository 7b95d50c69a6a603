using Vantor.Engine;

namespace Vantor.Game;

// Rooms of others that wait for the player.
partial class OnlineManager
{
    const float BetweenInvitations = 5;

    /// <summary>Rooms that he has been asked about. He isn't asked again when he comes back to the menu.</summary>
    static readonly HashSet<string> _inviteHash = [];

    /// <summary>When strangers may ask again, and how long they wait after the next refusal: some only want to disturb the player.</summary>
    static float strangersAt, strangersWait = 2 * BetweenInvitations;

    static bool strangerAsked;
    float nextInviteTime;

    /// <summary>Asks him whether he comes, one room after the other, and never while he is doing something else.</summary>
    void AskInvitation()
    {
        if (_process != Process.none || ModalPanel.currentDialog is not null) return;
        if (strangerAsked) PutOffStrangers();
        if (Time.Now < nextInviteTime || Array.Find(rooms, MayAsk) is not { } room) return;
        nextInviteTime = Time.Now + BetweenInvitations;
        strangerAsked = !room.gameWithFriends;
        TeskUI.MessageBox(room.gameType == GameType.clanwar ? Localize.Format("ui_getinvite_clanwar", room.Owner) : Localize.Format("ui_getinvite", room.inviter), () =>
        {
            _inviteHash.Add(room.name);
            if (MessageBox.current is not { modalResult: ModalChild.Confirmed }) return;
            strangerAsked = false;
            joinRoom(room);
        });
    }

    static bool MayAsk(RoomsInfo room) =>
        room is { invited: true, isOpen: true } && !_inviteHash.Contains(room.name) && (room.gameWithFriends || Time.Now >= strangersAt);

    /// <summary>Lets strangers wait longer before they may ask again: the player has refused, or not answered.</summary>
    static void PutOffStrangers()
    {
        strangerAsked = false;
        strangersAt = Time.Now + strangersWait;
        strangersWait *= 2;
    }

    /// <summary>Whoever has followed an invitation, or made it himself, isn't called back when he leaves.</summary>
    static void NoteInvitation()
    {
        if (Net.Client.Room is not { } room) return;
        RoomPassword.Read(room.Properties.GetValueOrDefault(RoomKeys.Password), out var invited);
        if (invited) _inviteHash.Add(room.Name);
    }

    /// <summary>True if the player was asked to come to that room, or asks others there.</summary>
    public static bool KnowsInvitation(string room) => _inviteHash.Contains(room);

    /// <summary>Asks for the room's password, which lets the player in.</summary>
    public static void ShowPasswordRequest(RoomsInfo room) => TeskUI.FindAndOpenDialog<PasswordDialog>(PasswordDialog.ObjectName)?.room = room;
}
