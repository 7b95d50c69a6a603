using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// The friends list. It only grows: the game server says who they are, and then, in portions, what they are called.
partial class ObjectsHolderScript
{
    const float TimeBetweenUpdates = 15, TimeBetweenNames = 5;
    const int NamesAtOnce = 100;
    const int PresenceKept = 5000;               // ms

    public readonly List<FriendRecord> friends = [];

    /// <summary>The ids in the game server's last list of friends.</summary>
    HashSet<int> listed = [];

    float _nextUpdateFriendList;

    /// <summary>Asks the social platform for the player's friends there.</summary>
    public void FillFriendsRating() => Zolt.SN?.FillFriendsRating(Object, nameof(GotFriends));

    public void GotFriends(FriendRecord[]? fis)
    {
        if (fis is { Length: > 0 }) Zolt.SS?.Request((int)ServerRequestCode.FriendList, new() { ["ids"] = string.Join('^', fis.Select(friend => friend.uid)) }, onFriendsIds905);
        else AskForFriends();
    }

    /// <summary>For the menu, in every frame: asks every 15 seconds.</summary>
    public void UpdateFriendList()
    {
        if (Time.Now < _nextUpdateFriendList) return;
        AskForFriends();
    }

    /// <summary>Asks for the list at once, because something has changed.</summary>
    public void AskForFriends()
    {
        _nextUpdateFriendList = Time.Now + TimeBetweenUpdates;
        Run(LoadList());
    }

    /// <summary>While the server is away the list stays as it is.</summary>
    IEnumerator LoadList()
    {
        var request = Zolt.SS?.QuietRequest((int)ServerRequestCode.FriendList, null);
        yield return request;
        if (request?.ans is { } reply) onWholeList(reply);
    }

    /// <summary>Takes a whole list. A player of the last one who is missing now has ended the friendship, or taken back his question.</summary>
    void onWholeList(string reply)
    {
        if (!Apply(reply, out var now)) return;
        foreach (var friend in friends)
            if (listed.Contains(friend.id) && !now.Contains(friend.id)) friend.friendType = FriendRecord.Rejected;
        listed = now;
        if (friends.Count > 0) Run(LoadNames());
        TellChanges();
    }

    void onFriendsIds905(string reply)
    {
        if (Apply(reply, out var named) && named.Count > 0) Run(LoadNames());
    }

    /// <summary>Takes pairs of a digit with a uid, and a player's number, all separated by "^"; false at the first that is damaged.</summary>
    bool Apply(string reply, out HashSet<int> ids)
    {
        ids = [];
        if (reply.Length == 0) return true;
        var fields = reply.Split('^');
        for (var i = 0; i < fields.Length; i += 2)
        {
            if (fields[i] is not [var digit, .. var uid] || i + 1 == fields.Length || !int.TryParse(fields[i + 1], out var id))
            {
                Log.Error("The server's list of friends is damaged.");
                return false;
            }
            ids.Add(id);
            if (FriendID(id) is { } known) known.friendType = digit - '0';
            else friends.Add(new FriendRecord { id = id, uid = uid, friendType = digit - '0' });
        }
        return true;
    }

    IEnumerator LoadNames()
    {
        var nameless = new List<int>();
        for (var i = 0; i < friends.Count; i++)
        {
            if (friends[i].name.Length == 0) nameless.Add(friends[i].id);
            if (nameless.Count < NamesAtOnce && i < friends.Count - 1) continue;
            if (nameless.Count == 0) yield break;
            var request = Zolt.SS?.QuietRequest((int)ServerRequestCode.Profiles, new() { ["ids"] = string.Join(',', nameless) });
            nameless.Clear();
            yield return request;
            if (request?.ans is { } reply) cbLoadProfiles906(reply);
            yield return new WaitSeconds(TimeBetweenNames);
        }
    }

    void cbLoadProfiles906(string reply)
    {
        if (Json.Parse(reply) is not JsonObject answer) return;
        foreach (var profile in Json.Elements(answer["p"]))
        {
            var id = Json.Int(profile?["id"]);
            foreach (var friend in friends)
                if (friend.id == id) friend.name = Json.Text(profile?["name"]) ?? "";
        }
        TellChanges();
    }

    /// <summary>Tells the screens that the friends have changed, and marks the way to their page if somebody waits for an answer.</summary>
    void TellChanges()
    {
        HotMarker.ToggleMark(FriendsMenu.PageName, friends.Exists(static friend => friend is { friendType: FriendRecord.Asks, name.Length: > 0 }));
        Zolt.SendMonoMessage(Messages.FriendsChanged);
    }

    // ---- where they are ----

    /// <summary>Asks the rooms' service every few seconds, as long as somebody wants to know.</summary>
    public void WatchFriends()
    {
        if (Net.Client.FriendsAge > PresenceKept) FindFriends();
    }

    public void FindFriends()
    {
        var ids = friends.Where(static friend => friend.friendType == FriendRecord.Friend).Concat(ClanMates).Select(static friend => $"{friend.id}").Distinct().ToArray();
        if (ids.Length > 0) Net.Client.FindFriends(ids);
    }

    /// <summary>The members of the clan whose page is open: whoever looks for a foe wants one who is there.</summary>
    public ClanMember[] shownMembers = [];

    IEnumerable<ClanMember> ClanMates => (Zolt.GPS?.clan?.members ?? []).Union(shownMembers);

    void OnFriends()
    {
        foreach (var friend in friends.Concat(ClanMates))
        {
            var info = Net.Client.Friends?.FirstOrDefault(info => info.UserId == $"{friend.id}");
            (friend.online, friend.play) = (info is { Online: true }, info is { InRoom: true });
        }
    }

    // ---- one of them ----

    public FriendRecord? FriendID(int id) => friends.Find(friend => friend.id == id);

    /// <summary>The uid itself if a friend has it.</summary>
    public string? FriendUID(string uid) => friends.Find(friend => friend.uid == uid)?.uid;
}
