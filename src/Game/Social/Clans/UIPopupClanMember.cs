using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What one can do about a member of a clan.</summary>
public sealed class UIPopupClanMember : UIPopupMenu
{
    const int Edge = 12;

    MemberItem? _item;

    public required Label nickLabel;
    public required Button friendButton, profileButton, deleteButton;
    public required Grid grid;

    /// <summary>Its frame, which is as high as its buttons need.</summary>
    public required Sprite frame;

    public void Show(ClanMenu page, MemberItem item, bool canDelete)
    {
        if (item.info is not { } member) return;
        (_owner, _item) = (page.Object, item);
        nickLabel.Text = member.name;
        friendButton.Object.ActiveSelf = member.id != Zolt.GPS?.playerId;
        deleteButton.Object.ActiveSelf = canDelete;
        Object.ActiveSelf = true;
        grid.Reposition();
        frame.Height = (int)Layout.BoundsOf(grid.Object).Size.Y + 4 * Edge + nickLabel.Size;
        Place();
    }

    /// <summary>Opens the menu with its upper left corner at the pointer, as far as the window goes.</summary>
    void Place()
    {
        var corner = TeskUI.ScreenPoint(new Vector3(Input.Pointer, 0));
        var (right, foot) = (TeskUI.activeWidth / 2f - frame.Width - Edge, -TeskUI.activeHeight / 2f + frame.Height + Edge);
        Transform.LocalPosition = new Vector3(Math.Min(corner.X, right), Math.Max(corner.Y, foot), 0);
    }

    public void OnFriendClick()
    {
        if (_item?.info is { } member) Zolt.GPS?.Request((int)ServerRequestCode.Friends, new() { ["uid"] = member.uid }, null);
        Hide();
    }

    public void onProfileClick()
    {
        Hide();
        if (_item?.info is { } member) TeskMenu.OpenTab<ProfileMenu>(ProfileMenu.OtherPage)?.OpenOtherProfile(member.id);
    }

    public void onDeleteClick()
    {
        if (_item is { IsAlive: true, info: { } member } item)
        {
            if (member.id == Zolt.GPS?.playerId) _owner?.Get<MyClanMenu>()?.onLeaveClick();
            else _owner?.Get<ClanMenu>()?.onNoMember(item);
        }
        Hide();
    }
}
