using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A friend, or somebody who wants to be one, with the answers that can be given.</summary>
public sealed class UIFriendsItem : FriendLine
{
    public required SceneObject apply, reject;

    public void onApply() => Answer(FriendRecord.Friend);
    public void onReject() => Answer(FriendRecord.Rejected);

    void Answer(int type) => Object.GetAbove<FriendsMenu>()?.SetType(this, type);
}
