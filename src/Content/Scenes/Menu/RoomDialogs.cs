using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What is asked before somebody enters a room, makes one, or invites others.</summary>
static class RoomDialogs
{
    const int Width = 460, Inner = Width - 64, ButtonWidth = 190, ButtonHeight = 48, RowHeight = 44;

    /// <summary>In letters. Both fields for a password take as many: a longer one is cut where it is made, and where it is asked for.</summary>
    const int LongestPassword = 20;

    static Theme Theme => Theme.Current;

    /// <summary>"dialog_invite_online"; the menu has it, and the lobby of a room.</summary>
    /// <param name="clanOnly">For a war of the clan, to which one may also go alone.</param>
    public static SceneObject Invite(string name = InviteOnlineDialog.ObjectName, bool clanOnly = false)
    {
        const int height = 500, seen = 7;
        var tabs = Kit.At("tabs", -Inner / 2f, height / 2f - 76).With(new WordTabRow());
        if (!clanOnly) tabs.Add(WordTab.Build("friends", "ui_friends", name, on: true));
        tabs.Add(WordTab.Build("clan", "ui_tab_clan", name, on: clanOnly));
        var list = Kit.List("list", Page.ListBar / 2, -14, Inner + Page.ListBar, seen * RowHeight, RowHeight, emptyText: "ui_friend_none");
        list.Part<RowList>().Rows.Part<Grid>().Sorting = Sorting.Name;
        var invite = Kit.Button("invite", clanOnly ? "ui_clanwar_fight" : "ui_invite", (ButtonWidth + 16) / 2, 44 - height / 2, ButtonWidth, ButtonHeight, Theme.Go);
        var menu = new InviteOnlineDialog { container = list.Part<RowList>(), itemPrefab = new Template(Invited()), inviteButton = invite, mayGoAlone = clanOnly, tabs = [.. tabs.Children.Select(tab => tab.Part<Toggle>())] };
        invite.Part<Button>().Clicked.Add(menu, nameof(InviteOnlineDialog.onInviteButtonClick));
        var dialog = Dialogs.Frame(name, "ui_invite_title", Width, height).With(menu);
        return dialog.Holding(tabs, list, Cancel(dialog, 44 - height / 2), invite);
    }

    static SceneObject Invited()
    {
        var check = Kit.Check("check", "", 24 - Inner / 2f, 0, 28, depth: 2);
        return Rows.Friend(Inner, RowHeight - 4, -30, (name, state) => new InviteItem { title = name, state = state, toggle = check.Part<Toggle>() }).Holding(check);
    }

    /// <summary>"password_dialog".</summary>
    public static SceneObject Password()
    {
        const int height = 230;
        var input = Kit.Input("input", "", 0, 10, Inner);
        var menu = new PasswordDialog { input = input.Part<TextInput>() };
        menu.input.Limit = LongestPassword;
        menu.input.Submitted.Add(menu, nameof(PasswordDialog.OnClick));
        var dialog = Dialogs.Frame(PasswordDialog.ObjectName, "ui_password_title", Width, height).With(menu);
        return dialog.Holding(input, Cancel(dialog, -62), Kit.Button("enter", "BCS_enter", (ButtonWidth + 16) / 2, -62, ButtonWidth, ButtonHeight, Theme.Go, new Callback(menu, nameof(PasswordDialog.OnClick))));
    }

    /// <summary>"dialog_create_friends".</summary>
    public static SceneObject Create()
    {
        const int height = 420;
        var type = Selector.Build("type", 0, 112, Inner);
        var map = Selector.Build("map", 0, 60, Inner);
        var watch = Kit.Check("watch", "ui_room_watch", 14 - Inner / 2f, 10, Inner);
        var closed = Kit.Check("closed", "ui_room_closed", 14 - Inner / 2f, -34, Inner);
        var password = Kit.Input("password", "ui_password", 0, -88, Inner);
        var menu = new NewServerDialog
        {
            gametype = type.Part<LRButton>(), map = map.Part<LRButton>(), password = password.Part<TextInput>(),
            privateToggle = closed.Part<Toggle>(), spectatorToggle = watch.Part<Toggle>(),
            availTypes = [.. ((GameType[])[GameType.teams, GameType.shooter, GameType.gungame, GameType.dominating]).Where(wanted => OnlineScreen.Modes.Any(mode => mode.Mode == wanted))],
        };
        menu.password.Limit = LongestPassword;
        menu.password.Submitted.Add(menu, nameof(NewServerDialog.onCreateClick));
        var dialog = Dialogs.Frame(NewServerDialog.ObjectName, "ui_own_room", Width, height).With(menu);
        var create = Kit.Button("create", "ui_room_create", (ButtonWidth + 16) / 2, 44 - height / 2, ButtonWidth, ButtonHeight, Theme.Go, new Callback(menu, nameof(NewServerDialog.onCreateClick)));
        return dialog.Holding(type, map, watch, closed, password, Cancel(dialog, 44 - height / 2), create);
    }

    /// <summary>"dialog_choose_server".</summary>
    public static SceneObject Region()
    {
        const int height = 230;
        var regions = Selector.Build("regions", 0, 10, Inner);
        var menu = new SelectServerDialog { gametype = regions.Part<LRButton>() };
        var dialog = Dialogs.Frame(SelectServerDialog.ObjectName, "ui_region_title", Width, height).With(menu);
        return dialog.Holding(regions, Cancel(dialog, -62), Kit.Button("select", "ok", (ButtonWidth + 16) / 2, -62, ButtonWidth, ButtonHeight, Theme.Go, new Callback(menu, nameof(SelectServerDialog.onSelectBtn))));
    }

    static SceneObject Cancel(SceneObject dialog, float y) =>
        Kit.Button("cancel", "dialog_cancel", -(ButtonWidth + 16) / 2, y, ButtonWidth, ButtonHeight, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
}
