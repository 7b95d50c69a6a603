using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// The friends list. It only grows: the game server says who they are, and then, in portions, what they are called.
partial class ObjectsHolderScript
{
    const float TimeBetweenUpdates = 15, TimeBetweenNames = 5;
    const int NamesAtOnce = 100;

    public readonly List<FriendRecord> friends = [];

    float _nextUpdateFriendList;

    /// <summary>Asks the social platform for the player's friends there.</summary>
    public void FillFriendsRating() => Zolt.SN?.FillFriendsRating(Object, nameof(GotFriends));

    public void GotFriends(FriendRecord[]? fis)
    {
        var ids = fis is { Length: > 0 } ? new Dictionary<string, string> { ["ids"] = string.Join('^', fis.Select(friend => friend.uid)) } : null;
        Zolt.SS?.Request((int)ServerRequestCode.FriendList, ids, onFriendsIds905);
    }

    /// <summary>For screens that open: asks at most every 15 seconds.</summary>
    public void UpdateFriendList()
    {
        if (Time.Now < _nextUpdateFriendList) return;
        _nextUpdateFriendList = Time.Now + TimeBetweenUpdates;
        Zolt.SS?.Request((int)ServerRequestCode.FriendList, null, onFriendsIds905);
    }

    /// <summary>Takes pairs of a digit with a uid, and a player's number, all separated by "^".</summary>
    void onFriendsIds905(string reply)
    {
        if (reply.Length == 0) return;
        var fields = reply.Split('^');
        for (var i = 0; i < fields.Length; i += 2)
        {
            var (kind, uid, id) = (fields[i][0] - '0', fields[i][1..], int.Parse(fields[i + 1]));
            if (FriendID(id) is { } known) known.friendType = kind;
            else friends.Add(new FriendRecord { id = id, uid = uid, friendType = kind });
        }
        Run(LoadNames());
    }

    IEnumerator LoadNames()
    {
        var nameless = new List<int>();
        for (var i = 0; i < friends.Count; i++)
        {
            if (friends[i].name.Length == 0) nameless.Add(friends[i].id);
            if (nameless.Count < NamesAtOnce && i < friends.Count - 1) continue;
            Zolt.SS?.Request((int)ServerRequestCode.Profiles, new() { ["ids"] = string.Join(',', nameless) }, cbLoadProfiles906);
            nameless.Clear();
            yield return new WaitSeconds(TimeBetweenNames);
        }
    }

    void cbLoadProfiles906(string reply)
    {
        if (reply.Length == 0) return;
        foreach (var profile in Json.Elements(JsonNode.Parse(reply)?["p"]))
        {
            var id = Json.Int(profile?["id"]);
            foreach (var friend in friends)
                if (friend.id == id) friend.name = Json.Text(profile?["name"]) ?? "";
        }
        Zolt.SendMonoMessage(Messages.FriendsChanged);
    }

    public FriendRecord? FriendID(int id) => friends.Find(friend => friend.id == id);

    /// <summary>The uid itself if a friend has it.</summary>
    public string? FriendUID(string uid) => friends.Find(friend => friend.uid == uid)?.uid;
}
