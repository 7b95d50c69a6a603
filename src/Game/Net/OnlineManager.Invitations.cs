using Vantor.Engine;

namespace Vantor.Game;

// Rooms of others that wait for the player.
partial class OnlineManager
{
    const float BetweenInvitations = 5;
    const int Stranger = 0;              // the number under which all strangers are put off together

    /// <summary>Rooms that he has been asked about. He isn't asked again when he comes back to the menu.</summary>
    static readonly HashSet<string> _inviteHash = [];

    /// <summary>
    /// When those who were refused may ask again, and how long they wait after the next refusal: some only want to disturb the player. A friend
    /// needn't wait; members of clans wait each for himself.
    /// </summary>
    static readonly Dictionary<int, (float Until, float Next)> refused = [];

    /// <summary>Who has asked last, if he has to wait after a refusal.</summary>
    static int[] asking = [];

    float nextInviteTime;

    /// <summary>Asks him whether he comes, one room after the other, and never while he is doing something else.</summary>
    void AskInvitation()
    {
        if (_process != Process.none || ModalPanel.currentDialog is not null) return;
        PutOff();
        if (Time.Now < nextInviteTime || Array.Find(rooms, MayAsk) is not { } room) return;
        nextInviteTime = Time.Now + BetweenInvitations;
        asking = room.friendsIds.Length > 0 ? [] : Callers(room);
        TeskUI.MessageBox(room.gameType == GameType.clanwar ? Localize.Format("ui_getinvite_clanwar", room.Owner) : Localize.Format("ui_getinvite", room.inviter), () =>
        {
            _inviteHash.Add(room.name);
            if (MessageBox.current is not { modalResult: ModalChild.Confirmed }) return;
            asking = [];
            joinRoom(room);
        });
    }

    static bool MayAsk(RoomsInfo room) =>
        room is { invited: true, isOpen: true } && !_inviteHash.Contains(room.name) && (room.friendsIds.Length > 0 || Array.Exists(Callers(room), IsHeard));

    static int[] Callers(RoomsInfo room) => room.matesIds is { Length: > 0 } mates ? mates : [Stranger];

    static bool IsHeard(int caller) => Time.Now >= refused.GetValueOrDefault(caller).Until;

    /// <summary>Lets those who asked last wait longer before they may ask again: the player has refused, or not answered.</summary>
    static void PutOff()
    {
        foreach (var caller in asking)
        {
            var wait = refused.TryGetValue(caller, out var before) ? before.Next : 2 * BetweenInvitations;
            refused[caller] = (Time.Now + wait, 2 * wait);
        }
        asking = [];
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
