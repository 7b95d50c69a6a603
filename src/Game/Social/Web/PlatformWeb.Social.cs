using Vantor.Engine;

namespace Vantor.Game;

// Friends, walls and pages: the network does it, or the page around the game.
partial class PlatformWeb
{
    FriendRecord[] friends = [];
    SceneObject? friendsGoTo;
    string friendsFunc = "";

    public bool canPostOnWall => true;
    public bool canInviteFriends => true;

    public void InviteFrends() => Page.Call(HostPage.InviteFriends);
    public override void openURL(string text) => Page.Open(text);
    public void gotoUserByUID(string uid) => po?.gotoUserByUID(uid);
    public void openRangTable() => po?.openRangTable();

    /// <summary>The page also says, in its own time, which of them are done.</summary>
    public override SnMissionDesc[] getMissions()
    {
        Page.Call(HostPage.GetMissionStatus);
        return base.getMissions();
    }

    public override void gotoViralTask(int index, int task)
    {
        if (task == TaskWithoutPage) Refuse("post for this task");
        else base.gotoViralTask(index, task);
    }

    // ---- friends ----

    /// <summary>The receiver gets the friends as soon as it is known who they are; names and pictures are written into them as they come.</summary>
    public void FillFriendsRating(SceneObject receiver, string method)
    {
        (friendsGoTo, friendsFunc) = (receiver, method);
        if (po is null) TakeFriends("");
        else po.FillFriendsRating(Object, nameof(TakeFriends));
    }

    void TakeFriends(object part)
    {
        if (part is string ids)
        {
            friends = [.. ids.Split('^', StringSplitOptions.RemoveEmptyEntries).Select(uid => new FriendRecord { uid = uid })];
            friendsGoTo?.Send(friendsFunc, friends);
        }
        else if (part is string[] names) foreach (var (friend, name) in friends.Zip(names)) friend.name = name;
        else if (part is Texture[] pictures) foreach (var (friend, picture) in friends.Zip(pictures)) friend.tx = picture;
    }

    // ---- walls ----

    public void TakeScreenshot() => po?.TakeScreenshot(null, "");
    public void TakeScreenshot(SceneObject receiver, string method) => po?.TakeScreenshot(receiver, method);
    public void PostLevelUpOnWall(int level) => po?.PostLevelUpOnWall(level);
    public void PostWeaponOnWall(int weapon) => po?.PostWeaponOnWall(weapon);
    public void PostMapSlot(int maps) => po?.PostMapSlot(maps);
    public void PostItemOnWall(int item) => BesideThePage()?.PostItemOnWall(item);
    public void PostMissionOnWall(int mission) => BesideThePage()?.PostMissionOnWall(mission);
    public void PostBonusOnWall() => BesideThePage()?.PostBonusOnWall();

    /// <summary>The page asks the player something there, which he would not see in full screen.</summary>
    WebNetwork? BesideThePage()
    {
        Screen.FullScreen = false;
        return po;
    }
}
