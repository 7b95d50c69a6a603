using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A row for a member of a clan, or for a player who would like to be one.</summary>
public sealed class MemberItem : Component
{
    public required PersonRow person;
    public required Button yes, no;
    public required SceneObject onlineMark;

    public ClanMember? info { get; private set; }

    public void Show(ClanMember member, ClanInfo clan, bool onlyPopup)
    {
        info = member;
        var isOwn = member.id == Zolt.GPS?.playerId;
        person.Show(member.uid, member.name, member.id == clan.owner ? Localize.T("ui_clan_owner") : "", $"{member.rating}", isOwn);
        person.Rating = member.rating;
        yes.Object.ActiveSelf = !onlyPopup && !isOwn && member.memberType != ClanMember.Member;
        no.Object.ActiveSelf = !onlyPopup && !isOwn && clan.isOwnedByCurrentPlayer;
    }

    /// <summary>Hides the buttons once the owner has decided on the player.</summary>
    public void HideButtons() => yes.Object.ActiveSelf = no.Object.ActiveSelf = false;

    protected override void OnUpdate() => onlineMark.ActiveSelf = info is { online: true };

    /// <summary>A row's button cannot name the page that it will hang on.</summary>
    ClanMenu? Page => Object.GetAbove<ClanMenu>();

    public void OnClickItem() => Page?.onMember(this);
    public void OnClickYes() => Page?.onYesMember(this);
    public void OnClickNo() => Page?.onNoMember(this);
}
