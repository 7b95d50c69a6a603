using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The small menu of somebody in a clan. Its upper left corner is its place.</summary>
static class MemberPopup
{
    const int Width = 220, RowHeight = 46, NameY = -24;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var frame = Kit.Box("frame", 0, 0, Width, RowHeight, Theme.Panel.WithAlpha(1), Pivot.TopLeft).With(new HitBox());
        var name = Kit.Text("name", "", Width / 2f, NameY, Theme.NormalText, width: Width - 24);
        SceneObject[] buttons = [Row("friend", "ui_befriend"), Row("profile", "ui_profile"), Row("remove", "ui_clan_remove")];
        var grid = Kit.At("buttons", Width / 2f, NameY - RowHeight / 2 - 16).With(new Grid { CellWidth = Width, CellHeight = RowHeight, Limit = 1 }).Holding(buttons);
        var popup = new UIPopupClanMember
        {
            nickLabel = name.Part<Label>(), grid = grid.Part<Grid>(), frame = frame.Part<Sprite>(),
            friendButton = buttons[0].Part<Button>(), profileButton = buttons[1].Part<Button>(), deleteButton = buttons[2].Part<Button>(),
        };
        popup.friendButton.Clicked.Add(popup, nameof(UIPopupClanMember.OnFriendClick));
        popup.profileButton.Clicked.Add(popup, nameof(UIPopupClanMember.onProfileClick));
        popup.deleteButton.Clicked.Add(popup, nameof(UIPopupClanMember.onDeleteClick));
        return new SceneObject("member_popup") { ActiveSelf = false, Parts = { popup, new Panel { Depth = 50 }, frame, name, grid } };

        static SceneObject Row(string name, string text) => Kit.Button(name, text, 0, 0, Width - 16, RowHeight - 6, Theme.Raised);
    }
}
