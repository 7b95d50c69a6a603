using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"lobby_menu": the rooms of friends, and the way to bring some together.</summary>
static class FriendsLobbyScreen
{
    const int Width = 760, Inner = Width - 40, RowHeight = 50, SeenRows = 7, TabSide = 44, AllTypes = -1;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const float top = Page.Height / 2f;
        var tabs = Kit.At("modes", (TabSide - Inner) / 2f, top - 34).With(new Grid { CellWidth = TabSide + 2, CellHeight = TabSide });
        tabs.Add(Tab(AllTypes, Kit.Text("face", "ui_all", 0, 0, Theme.SmallText, width: TabSide - 6), "ui_all", on: true));
        foreach (var (mode, picture) in OnlineScreen.Modes)
        {
            var face = Entries.Picture("face", 0, 2, TabSide - 12, 2);
            face.Part<EntryPicture>().file = PictureOf(picture);
            tabs.Add(Tab((int)mode, face, $"gameTypeStr[{(int)mode}]"));
        }
        tabs.Part<Grid>().Reposition();
        var find = Kit.Input("find", "ui_room_find", (Inner - 230) / 2f, top - 34, 230, 40);
        var list = Kit.List("list", Page.ListBar / 2, 2, Inner + Page.ListBar, SeenRows * RowHeight, RowHeight, emptyText: "ui_friendsnoingame");
        var empty = list.Part<RowList>().Empty!;
        var add = Kit.Button("add_friend", "ui_friend_add", 0, -56, 220, 46, Theme.Go).With(new Panel { Depth = 2 });           // above the list
        var menu = new FriendsLobbyMenu
        {
            container = list.Part<RowList>(), itemPrefab = new Template(Row()),
            findLabel = find.Part<TextInput>(), friendsInGame = empty.Part<Label>(), buttonAddFriends = add,
            modes = [.. tabs.Children.Select(tab => tab.Part<Toggle>())],
            modeSprites = Pictures(),
        };
        menu.findLabel.Submitted.Add(menu, nameof(FriendsLobbyMenu.onFind));
        add.Part<Button>().Clicked.Add(menu, nameof(FriendsLobbyMenu.onFindFrinds));
        SceneObject[] buttons =
        [
            Kit.Button("friends", "ui_friends", -245, 36 - top, 230, 48, click: new Callback(menu, nameof(FriendsLobbyMenu.onFindFrinds))),
            Kit.Button("any", "ui_any_mode", 0, 36 - top, 230, 48, click: new Callback(menu, nameof(FriendsLobbyMenu.onMatchMake))),
            Kit.Button("invite", "ui_invite_friends", 245, 36 - top, 230, 48, Theme.Go, new Callback(menu, nameof(FriendsLobbyMenu.onInvite))),
        ];
        return Page.Build(FriendsLobbyMenu.PageName, Kit.Box("box", 0, -Page.BarHeight / 2, Width, Page.Height).Holding(tabs, find, list, add).Holding(buttons)).With(menu);
    }

    static string PictureOf(string name) => $"Icons/{name}.png";

    /// <summary>The pictures of the game types, by their numbers.</summary>
    static string[] Pictures()
    {
        var pictures = new string[OnlineScreen.Modes.Max(static mode => (int)mode.Mode) + 1];
        Array.Fill(pictures, PictureOf("Marks/vantor"));
        foreach (var (mode, picture) in OnlineScreen.Modes) pictures[(int)mode] = PictureOf(picture);
        return pictures;
    }

    static SceneObject Tab(int type, SceneObject face, string hint, bool on = false)
    {
        var mark = Kit.Box("mark", 0, 3 - TabSide / 2f, TabSide - 8, 4, Theme.Accent, depth: 3, sprite: "pill");
        return Kit.Box($"mode {type}", 0, 0, TabSide, TabSide, Theme.Raised, sprite: "flat", depth: 1).Holding(face, mark).With(new HitBox(), new Button(), new Toggle
        {
            Mark = mark, Group = "room types", StartsOn = on,
            LitStyle = Theme.QuietButton(Theme.Control), UnlitStyle = Theme.QuietButton(Theme.Sunk),
        }, new ClickSound(), new Hint { Text = hint }, new IndexItem { index = type });
    }

    static SceneObject Row()
    {
        var row = Kit.Box("room", 0, 0, Inner, RowHeight - 4, Theme.Raised, depth: 1, sprite: "flat");
        var mode = Entries.Picture("mode", 28 - Inner / 2f, 0, 34);
        var title = Kit.Text("title", "", 56 - Inner / 2f, 0, pivot: Pivot.Left, width: 250);
        var friends = Kit.Text("friends", "", Inner / 2f - 110, 0, Theme.SmallText, Theme.Go, Pivot.Right, 260);
        var locked = Kit.Icon("locked", "lock", Inner / 2f - 88, 0, 20, 20, Theme.QuietText);
        var players = Kit.Text("players", "", Inner / 2f - 14, 0, pivot: Pivot.Right);
        return row.Holding(mode, title, friends, locked, players).With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), new RoomItem
        {
            title = title.Part<Label>(), friends = friends.Part<Label>(), nnplayers = players.Part<Label>(), mode = mode.Part<EntryPicture>(), locked = locked,
        });
    }
}
