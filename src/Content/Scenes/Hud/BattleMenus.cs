using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What Escape shows, and where a side is chosen.</summary>
static class BattleMenus
{
    /// <summary>The depth at which the panels of these menus are drawn.</summary>
    public const int Depth = 50;

    const int ButtonWidth = 260, ButtonHeight = 52;

    static Theme Theme => Theme.Current;

    public static SceneObject Escape()
    {
        var menu = new GameMenu();
        var resume = Kit.Button("resume", "ui_resume", 0, 16, ButtonWidth, ButtonHeight, Theme.Go, new Callback(menu, nameof(GameMenu.Resume)));
        var leave = Kit.Button("leave", "ui_leave_battle", 0, -48, ButtonWidth, ButtonHeight, click: new Callback(menu, nameof(GameMenu.ExitMain)));
        var aim = Kit.Text("aim", "", 0, 142, Theme.LargeText, Theme.Accent, width: 800).Outlined();
        return Screen("game_menu", menu, aim.With(new MissionPause { mission = aim.Part<Label>() }), Kit.Box("box", 0, 0, 340, 220), Kit.Text("title", "ui_pause", 0, 76, Theme.TitleText, width: 300),
            resume.With(new Shortcut()), leave);
    }

    public static SceneObject Pause()
    {
        var menu = new PauseMenu();
        var resume = Kit.Button("resume", "ui_resume", 0, -24, ButtonWidth, ButtonHeight, Theme.Go, new Callback(menu, nameof(PauseMenu.ResumeGame)));
        return Screen("pause_menu", menu, Kit.Box("box", 0, 0, 340, 160), Kit.Text("title", "ui_pause", 0, 44, Theme.TitleText, width: 300), resume.With(new Shortcut()));
    }

    public static SceneObject Sides()
    {
        const int width = 320, height = 420;
        var aim = Kit.Text("aim", "", 0, height / 2f + 22, width: 600).Outlined();
        var menu = new TeamStartMenu
        {
            teams = [],
            aim = aim.Part<Label>(),
            rows = new PlayerRows(PlayerRow.Build(width - 24, numbers: 0), PlayerRow.Distance),
        };
        var boxes = new[] { Side(0, GameTheme.RedTeam), Side(1, GameTheme.BlueTeam) };
        menu.teams = [.. boxes.Select(box => box.Part<TeamShortList>())];
        var leave = Kit.Button("leave", "ui_leave_battle", 0, -height / 2f - 36, ButtonWidth, 44, click: new Callback(menu, nameof(TeamStartMenu.Leave)));
        return Screen(TeamStartMenu.Name, menu, [Kit.Text("title", "BCS_choose_team", 0, height / 2f + 54, Theme.TitleText, width: 600).Outlined(), aim, .. boxes, leave.With(new Shortcut { Key = Key.Escape })]);

        SceneObject Side(int team, Color color)
        {
            var title = Kit.Text("side", "", 0, height / 2f - 30, Theme.LargeText, width: width - 40);
            var rows = Kit.At("rows", 0, height / 2f - 74);
            var join = Kit.Button("join", "BCS_enter", 0, 36 - height / 2f, width - 24, 48, Theme.Go, new Callback(menu, nameof(TeamStartMenu.OnJoinTeam), team));
            var head = Kit.Box("head", 0, height / 2f - 30, width - 12, 44, color, sprite: "flat");
            return Kit.Box($"team {team}", (team * 2 - 1) * (width / 2f + 10), 0, width, height)
                .With(new TeamShortList { title = title.Part<Label>(), join = join.Part<Button>(), container = rows })
                .Holding(head, title, rows, join.With(new Shortcut()));
        }
    }

    /// <summary>A menu over the battle, which it darkens.</summary>
    public static SceneObject Screen(string name, Component menu, params ReadOnlySpan<SceneObject> parts) =>
        new SceneObject(name) { ActiveSelf = false }
            .With(menu, new Panel { Depth = Depth })
            .Holding(Kit.Cover("veil", Theme.Backdrop.WithAlpha(0.5f), depth: -20).With(new HitBox()))
            .Holding(parts);

    /// <summary>"dialog_disconnect"; Escape doesn't close it, or nobody would lead out of a battle that is lost.</summary>
    public static SceneObject Disconnected()
    {
        const int width = 460;
        var info = Kit.Text("info", "", 0, 40, Theme.NormalText, width: width - 60);
        info.Part<Label>().Height = 3 * Theme.LargeText;
        var rating = Kit.Text("rating", "", 0, -8, Theme.LargeText, width: width - 60);
        var dialog = new DisconnectDialog { infoLabel = info.Part<Label>(), ratingLabel = rating.Part<Label>() };
        var frame = Dialogs.Frame(DisconnectDialog.Name, "", width, 220);
        frame.Part<ModalChild>().closeOnEsc = false;
        var click = new Callback(dialog, nameof(DisconnectDialog.onDisconnectButtonClick));
        return frame.With(dialog).Holding(info, rating, Kit.Button("yes", "ok", 0, -66, 170, 48, Theme.Go, click).With(new Shortcut()));
    }
}
