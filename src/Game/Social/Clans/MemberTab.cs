using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The members of a clan, or those who would like to be.</summary>
public sealed class MemberTab : Component
{
    public required RowList list;
    public required Template itemPrefab;

    protected override void OnUpdate() => Zolt.OH?.WatchFriends();

    public void Clear() => list.Await();

    /// <param name="onlyPopup">True where nobody can be let in or turned away.</param>
    public void Show(ClanInfo clan, ClanMember[] members, bool onlyPopup)
    {
        foreach (var member in members) CopyOnline(member);
        if (onlyPopup && Zolt.OH is { } application)
        {
            application.shownMembers = members;
            application.FindFriends();
        }
        list.Refresh(itemPrefab, members, (row, member) => row.Part<MemberItem>().Show(member, clan, onlyPopup));
    }

    /// <summary>Copies from the list of friends whether a member is online, if he is a friend, too.</summary>
    static void CopyOnline(ClanMember member)
    {
        foreach (var friend in Zolt.OH?.friends ?? [])
            if (friend.id == member.id || friend.uid == member.uid) member.online = friend.online;
    }
}
