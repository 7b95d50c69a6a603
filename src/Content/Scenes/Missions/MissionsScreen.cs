using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"missions_menu": the missions at the left, the chosen one with its picture, reward and button beside them.</summary>
static class MissionsScreen
{
    const int ListWidth = 300, ListInner = ListWidth - 40, TabWidth = 640, Pad = 16, Inner = TabWidth - 2 * Pad, PictureHeight = 246, RowHeight = 56, KindSide = 22;
    const float Left = -Inner / 2f, Top = Page.Height / 2f;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var list = Kit.List("missions", Page.ListBar / 2, 0, ListInner + Page.ListBar, Page.Height - 40, RowHeight + 6, emptyText: "ui_no_missions");
        var tab = Tab();
        var menu = new MissionsMenu { list = list.Part<RowList>(), tab = tab.Part<MissionTab>(), item = new Template(Row()) };
        return Page.Build(MissionsMenu.PageName, Kit.At("centre", 0, -Page.BarHeight / 2).Holding(
            Kit.Box("list", -(TabWidth + Page.Margin) / 2f, 0, ListWidth, Page.Height).Holding(list), tab)).With(menu);
    }

    static SceneObject Row()
    {
        const int width = ListInner;
        var label = Kit.Text("label", "", -width / 2f + 14, 10, pivot: Pivot.Left, width: width - 50);
        var note = Kit.Text("note", "", -width / 2f + 14, -12, Theme.SmallText - 1, Theme.QuietText, Pivot.Left, width - 50);
        var done = Kit.Icon("done", "check", width / 2f - 20, 0, 20, 20, Theme.Go);
        var current = Kit.Box("current", -width / 2f, 0, 5, RowHeight, Theme.Accent, Pivot.Left, 2, "mark");
        return Kit.Box("mission", 0, 0, width, RowHeight, Theme.Raised, depth: 1, sprite: "flat").Holding(label, note, done, current)
            .With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(),
                new MissionItem { label = label.Part<Label>(), note = note.Part<Label>(), done = done, current = current });
    }

    static SceneObject Tab()
    {
        const float pictureY = Top - Pad - PictureHeight / 2f, titleY = pictureY - PictureHeight / 2f - 30, foot = Pad - Top;
        var preview = Kit.At("preview", 0, pictureY).With(new Picture { Width = Inner, Height = PictureHeight, Depth = 1 }, new EntryPicture());
        var title = Kit.Text("title", "", Left, titleY, Theme.TitleText, pivot: Pivot.Left, width: Inner - 160);
        var kind = Kit.Icon("kind", "", Left + KindSide / 2, titleY - 30, KindSide, KindSide, Theme.Accent);
        kind.Part<Sprite>().Atlas = MissionShapes.Build();
        var mission = Kit.Text("aim", "", Left + KindSide + 8, titleY - 30, Theme.NormalText, Theme.Accent, Pivot.Left, Inner - KindSide - 8);
        var desc = Kit.Paragraph("desc", "", Left, titleY - 46, Inner);
        var players = Kit.Text("players", "", -Left, titleY, Theme.SmallText, Theme.QuietText, Pivot.Right, 150);
        var rewards = Rewards(Left + 42, foot + 46, Pivot.Left);
        var play = Kit.Button("play", "ui_play", -Left - 120, foot + 32, 240, 64, Theme.Go);
        var unlock = Kit.Button("unlock", "Unlock", -Left - 120, foot + 32, 240, 64);
        var (back, next) = (Kit.IconButton("left", "left", Left + 30, pictureY, depth: 3), Kit.IconButton("right", "right", -Left - 30, pictureY, depth: 3));
        var tab = new MissionTab
        {
            title = title.Part<Label>(), desc = desc.Part<Label>(), mission = mission.Part<Label>(), players = players.Part<Label>(),
            missionType = kind.Part<Sprite>(), preview = preview.Part<EntryPicture>(), rewards = rewards.Part<RewardRow>(), play = play, mlock = unlock, strelki = [back, next],
        };
        play.Part<Button>().Clicked.Add(tab, nameof(MissionTab.onPlay));
        unlock.Part<Button>().Clicked.Add(tab, nameof(MissionTab.onUnlock));
        back.Part<Button>().Clicked.Add(tab, nameof(MissionTab.onLeft));
        next.Part<Button>().Clicked.Add(tab, nameof(MissionTab.onRight));
        return Kit.Box("mission", (ListWidth + Page.Margin) / 2f, 0, TabWidth, Page.Height)
            .Holding(preview, title, kind, mission, desc, players, rewards, play.With(new Shortcut()), unlock, back, next).With(tab);
    }

    /// <summary>A <see cref="RewardRow"/>. Its place is that of the first or the middle one.</summary>
    public static SceneObject Rewards(float x, float y, Pivot pivot)
    {
        const int width = 84;
        var grid = new Grid { CellWidth = width + 8, Pivot = pivot };
        return Kit.At("rewards", x, y).With(grid, new RewardRow { grid = grid, icon = new Template(Entries.Icon("reward", 0, 0, width)) });
    }
}
