using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Stands where there is no network: no missions and no friends, but the pages of the game.</summary>
public sealed class MobileBase : SocialNetBase
{
    public MobileBase(PlatformMobile owner) : base(owner)
    {
        public_url = Settings.Current.Pages.Community;
        sn_url = Settings.Current.Pages.Publisher;
    }

    public override SnMissionDesc[] getMissions() => [];
    public override string GetUserUrl(string uid) => "";
    public override void FillFriendsRating(SceneObject receiver, string method) => receiver.Send(method, Array.Empty<FriendRecord>());
    public override void Logout() { }
}
