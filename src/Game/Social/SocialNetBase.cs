using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the platform knows about the network that the player came from.</summary>
public abstract class SocialNetBase
{
    readonly IPlatform _owner;
    readonly SnMissionDesc[] _missionNames;

    protected SocialNetBase(IPlatform owner)
    {
        _owner = owner;
        string[] names = ["social_tell_friends", "social_menu", "social_invite_friends", "social_group"];
        _missionNames = [.. names.Select((key, i) => new SnMissionDesc(i + 1, Localize.T(key) ?? key))];
    }

    /// <summary>The pages of the game's community and of its publisher.</summary>
    public string public_url = "", sn_url = "";

    public virtual SnMissionDesc[] getMissions() => _missionNames;

    /// <summary>Opens the page of a mission, which counts as done by that.</summary>
    public void gotoMission(int id)
    {
        foreach (var mission in getMissions())
        {
            if (mission.id != id) continue;
            OpenURL(mission.url);
            _owner.OnMissionDone($"{id}");
        }
    }

    public void gotoUserByUID(string uid)
    {
        if (uid.Length > 0) OpenURL(GetUserUrl(uid));
    }

    public abstract string GetUserUrl(string uid);
    public abstract void FillFriendsRating(SceneObject receiver, string method);
    public abstract void Logout();

    /// <exception cref="NotSupportedException">The network names nobody.</exception>
    public virtual void getFriendsToInvite(Action<FriendRecord[]> callback) => throw NoInvitations();

    /// <exception cref="NotSupportedException">The network carries no invitations.</exception>
    public virtual void Invite(string uid) => throw NoInvitations();

    static NotSupportedException NoInvitations() => new("Friends cannot be invited by way of this network.");

    public virtual void OpenURL(string address) => Browser.Open(address);
}
