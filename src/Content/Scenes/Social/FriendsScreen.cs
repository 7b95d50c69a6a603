using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"friends_menu", and the same as "dialog_friends".</summary>
static class FriendsScreen
{
    const int Width = 600, Inner = Width - 40, Height = 470, RowHeight = 46, SeenRows = 8, ButtonSide = 34;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var (menu, parts) = Make("friends page");
        return Page.Build(FriendsMenu.PageName, Kit.Box("box", 0, -Page.BarHeight / 2, Width, Height).Holding(parts)).With(menu);
    }

    public static SceneObject Dialog()
    {
        var (menu, parts) = Make("friends dialog");
        var dialog = Dialogs.Frame(FriendsMenu.DialogName, "", Width, Height + 50).With(menu);
        var close = Kit.Button("close", "ui_close", 0, -Height / 2f - 2, 200, 40, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        return dialog.Holding(Kit.At("content", 0, 22).Holding(parts), close);
    }

    static (FriendsMenu, SceneObject[]) Make(string group)
    {
        const float top = Height / 2f;
        var tabs = Kit.At("tabs", -Inner / 2f, top - 28).With(new WordTabRow())
            .Holding(WordTab.Build("friends", "ui_friends", group, on: true), WordTab.Build("questions", "ui_friend_questions", group), WordTab.Build("search", "ui_friend_add", group));
        NewMark.AddToTab(tabs.Children[1], FriendsMenu.PageName);
        var own = Kit.Text("own", "", 0, 96, Theme.HugeText, Theme.Accent);
        var other = Kit.Input("other", "ui_friend_number", 0, -26, 300);
        var invite = Kit.Button("invite", "social_invite_friends", 0, -160, 300, 44);
        SceneObject[] pages = [People("friends", "ui_friend_none"), People("questions", "ui_friend_nobody_asks"), Kit.At("search", 0, 0)];
        var menu = new FriendsMenu
        {
            toggles = [.. tabs.Children.Select(tab => tab.Part<Toggle>())], tabs = pages,
            itemPrefab = new Template(Row()),
            myLabel = own.Part<Label>(), otherLabel = other.Part<TextInput>(), inviteSN = invite,
        };
        invite.Part<Button>().Clicked.Add(menu, nameof(FriendsMenu.onInviteSN));
        menu.otherLabel.Limit = 10;
        menu.otherLabel.Submitted.Add(menu, nameof(FriendsMenu.onSendReq));
        pages[2].Holding(
            Kit.Text("own_title", "ui_friend_own_number", 0, 146, color: Theme.QuietText, width: Inner), own,
            Kit.Text("other_title", "ui_friend_other_number", 0, 24, color: Theme.QuietText, width: Inner), other,
            Kit.Button("send", "ui_friend_ask", 0, -88, 300, 50, Theme.Go, new Callback(menu, nameof(FriendsMenu.onSendReq))), invite);
        foreach (var page in pages[1..]) page.ActiveSelf = false;
        return (menu, [tabs, .. pages]);
    }

    static SceneObject People(string name, string empty) =>
        Kit.At(name, 0, 0).Holding(Kit.List("list", Page.ListBar / 2, -22, Inner + Page.ListBar, SeenRows * RowHeight, RowHeight, emptyText: empty));

    static SceneObject Row()
    {
        const int step = ButtonSide + 8;
        var reject = Kit.IconButton("reject", "cross", Inner / 2f - step / 2f - 2, 0, ButtonSide, depth: 2);
        var apply = Kit.IconButton("apply", "check", Inner / 2f - step * 3 / 2f - 2, 0, ButtonSide, Theme.Go, depth: 2);
        var row = Rows.Friend(Inner, RowHeight - 4, 2 * step, (name, state) => new UIFriendsItem { title = name, state = state, apply = apply, reject = reject });
        var item = row.Part<UIFriendsItem>();
        reject.Part<Button>().Clicked.Add(item, nameof(UIFriendsItem.onReject));
        apply.Part<Button>().Clicked.Add(item, nameof(UIFriendsItem.onApply));
        reject.Add(new Hint { Text = "ui_friend_end" });
        apply.Add(new Hint { Text = "ui_friend_accept" });
        return row.Holding(apply, reject);
    }
}
