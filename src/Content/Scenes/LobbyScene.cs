using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"Lobby": where the players of a room wait for its battle.</summary>
public static class LobbyScene
{
    const int Width = 480, Height = 420, RowHeight = 41, Inner = Width - 32, BelowMessages = 32, BadgeSide = 30, SideWidth = 112;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var count = Kit.Text("count", "", Width / 2f - 20, Height / 2f - 28, color: Theme.QuietText, pivot: Pivot.Right);
        var title = Kit.Text("title", "", -Width / 2f + 20, Height / 2f - 28, Theme.LargeText, pivot: Pivot.Left, width: Width - 120);
        var seats = Kit.Bar("seats", 0, Height / 2f - 54, Inner, 8);
        var timer = Kit.Text("timer", "", 0, -Height / 2f + 84, Theme.NormalText, Theme.Accent, width: Inner - 2 * SideWidth - 16);
        var players = Kit.List("players", 0, 16, Inner, 250, RowHeight);
        var menu = new PrivateRoomMenu
        {
            list = players.Part<RowList>(),
            rowPrefab = new Template(Row()),
            title = title.Part<Label>(),
            playersCount = count.Part<Label>(),
            timerLabel = timer.Part<Label>(),
            seats = seats.Part<ProgressBar>(),
            startButton = Kit.Button("start", "ui_startlobby", 0, -Height / 2f + 84, 200, 34, Theme.Go),
            inviteButton = Kit.Button("invite", "ui_invite", (Inner - SideWidth) / 2, -Height / 2f + 40, SideWidth, 44),
        };
        menu.inviteButton!.Part<Button>().Clicked.Add(menu, nameof(PrivateRoomMenu.onInvite));
        menu.startButton.Part<Button>().Clicked.Add(menu, nameof(PrivateRoomMenu.onStartClick));
        var sides = BattleControllerScript.sideColor.Select((color, side) => Side(side, color, new Callback(menu, nameof(PrivateRoomMenu.OnJoinTeam)))).ToArray();
        menu.joinButtons = [.. sides.Select(side => side.Part<Button>())];
        var leave = Kit.Button("exit", "ui_battle_exit", 0, -Height / 2f + 40, 200, 44, click: new Callback(menu, nameof(PrivateRoomMenu.onBack)));
        var box = Kit.Box("box", 0, -BelowMessages, Width, Height);
        box.Parts.Add([title, count, seats, players, .. sides, timer, leave, menu.startButton, menu.inviteButton]);
        var screens = new SceneObject("ui") { Parts = { new TeskUI(), menu, Backdrop.Build(0.35f), box, RoomDialogs.Invite(), Dialogs.Message() } };
        return new SceneObject("Lobby") { Parts = { screens.Localized() } };
    }

    /// <summary>At the sides of the countdown.</summary>
    static SceneObject Side(int side, Color color, Callback join) =>
        Kit.Button($"side{side}", $"teamName[{side}]", (side == 0 ? -1 : 1) * (Inner - SideWidth) / 2, -Height / 2f + 84, SideWidth, 34, color, join);

    static SceneObject Row()
    {
        const int width = Inner - 16;
        var row = Kit.Box("row", 0, 0, width, RowHeight - 4, Theme.Raised, sprite: "flat");
        row.Add(Kit.Box("own", -width / 2f, 0, 5, RowHeight - 4, Theme.Accent, Pivot.Left, 1, "mark"));
        row.Add(Kit.At("league", -width / 2f + 30, 0).With(new Picture { Width = BadgeSide, Height = BadgeSide, Depth = 2 }));
        row.Add(Kit.Box("side", width / 2f - 64, 0, 14, 14, Color.White, depth: 2, sprite: "pill"));
        row.Add(Kit.Text("name", "", -width / 2f + 54, 0, pivot: Pivot.Left, width: width - 150));
        row.Add(Kit.Text("rating", "", width / 2f - 14, 0, Theme.SmallText, Theme.QuietText, Pivot.Right));
        return row;
    }
}
