using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the platform knows about the network that the player came from.</summary>
public abstract class SocialNetBase
{
    readonly IPlatform _owner;
    readonly SnMissionDesc[] _missionNames;

    /// <param name="missions">The keys of their names.</param>
    protected SocialNetBase(IPlatform owner, params ReadOnlySpan<string> missions)
    {
        _owner = owner;
        if (missions.IsEmpty) missions = ["social_tell_friends", "social_menu", "social_invite_friends", "social_group"];
        _missionNames = new SnMissionDesc[missions.Length];
        for (var i = 0; i < missions.Length; i++) _missionNames[i] = new(i + 1, Localize.T(missions[i]));
    }

    /// <summary>The player's id in the network.</summary>
    public string playerUID = "";

    public int sex, age;

    /// <summary>The pages of the game's community and of its publisher.</summary>
    public string public_url = "", sn_url = "";

    public virtual SnMissionDesc[] getMissions() => _missionNames;

    /// <summary>Opens the page of a mission, which counts as done by that.</summary>
    public virtual void gotoMission(int id)
    {
        foreach (var mission in getMissions())
        {
            if (mission.id != id) continue;
            OpenURL(mission.url);
            _owner.OnMissionDone($"{id}");
        }
    }

    public virtual void gotoUserByUID(string uid)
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

    // ---- what others are told there; a network without a wall tells them nothing ----

    public virtual void openRangTable() { }

    /// <param name="receiver">Is sent the message when the picture is there.</param>
    public virtual void TakeScreenshot(SceneObject? receiver, string method) { }

    public virtual void PostLevelUpOnWall(int level) { }
    public virtual void PostWeaponOnWall(int weapon) { }
    public virtual void PostMissionOnWall(int mission) { }
    public virtual void PostBonusOnWall() { }
    public virtual void PostMapSlot(int maps) { }
    public virtual void PostItemOnWall(int item) { }
    public virtual void PostSpecOnWall(int item) { }
    public virtual void PostClothesOnWall(int clothes) { }
    public virtual void PostSkinOnWall(int skin) { }
}
