using Vantor.Engine;

namespace Vantor.Game;

// Rooms of others that wait for the player.
partial class OnlineManager
{
    const float BetweenInvitations = 5;

    /// <summary>Rooms that he has been asked about. He isn't asked again when he comes back to the menu.</summary>
    static readonly HashSet<string> _inviteHash = [];

    float nextInviteTime;

    /// <summary>Asks him whether he comes, one room after the other, and never while he is doing something else.</summary>
    void AskInvitation()
    {
        if (Time.Now < nextInviteTime || _process != Process.none || ModalPanel.currentDialog is not null) return;
        nextInviteTime = Time.Now + BetweenInvitations;
        if (Array.Find(rooms, static room => room is { invited: true, isOpen: true } && !_inviteHash.Contains(room.name)) is not { } room) return;
        TeskUI.MessageBox(Localize.Format(room.gameType == GameType.clanwar ? "ui_getinvite_clanwar" : "ui_getinvite", room.Owner), () =>
        {
            _inviteHash.Add(room.name);
            if (MessageBox.current is { modalResult: ModalChild.Confirmed }) joinRoom(room);
        });
    }

    /// <summary>Whoever has followed an invitation, or made it himself, isn't called back when he leaves.</summary>
    static void NoteInvitation()
    {
        if (Net.Client.Room is not { } room) return;
        RoomPassword.Read(room.Properties.GetValueOrDefault(RoomKeys.Password), out var invited);
        if (invited) _inviteHash.Add(room.Name);
    }

    /// <summary>Who types it comes in.</summary>
    public static void ShowPasswordRequest(RoomsInfo room) => TeskUI.FindAndOpenDialog<PasswordDialog>(PasswordDialog.ObjectName)?.room = room;
}
