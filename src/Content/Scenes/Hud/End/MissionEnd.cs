using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>After a mission: "mission_end" with the reward of its first win, and "popup_revive" after a defeat.</summary>
static class MissionEnd
{
    const int Width = 460, ButtonWidth = 190;

    static Theme Theme => Theme.Current;

    public static SceneObject Reward()
    {
        const int height = 350;
        var title = Kit.Text("title", "", 0, 144, Theme.TitleText, width: Width - 64);
        var rewards = MissionsScreen.Rewards(0, 30, Pivot.Center);
        var (post, next) = (Kit.Button("post", "social_tell_friends", 0, 0, ButtonWidth), Kit.Button("next", "ui_continue", 0, 0, ButtonWidth, color: Theme.Go));
        var gains = Kit.Text("gains", "", 0, -56, Theme.NormalText, Theme.Accent, width: Width - 64);
        gains.Part<Label>().Height = 2 * Theme.LargeText;
        var buttons = Kit.At("buttons", 0, -124).With(new Grid { CellWidth = ButtonWidth + 16, Pivot = Pivot.Center }).Holding(post, next.With(new Shortcut()));
        buttons.Part<Grid>().Reposition();
        var menu = new EndMissionDialog { title = title.Part<Label>(), rewards = rewards.Part<RewardRow>(), gains = gains.Part<Label>(), post = post, buttons = buttons.Part<Grid>() };
        post.Part<Button>().Clicked.Add(menu, nameof(EndMissionDialog.postAndExit));
        next.Part<Button>().Clicked.Add(menu, nameof(EndMissionDialog.exitDialog));
        return Fixed(EndMissionDialog.ObjectName, "", height).With(menu)
            .Holding(title, Kit.Text("done", "mission_done", 0, 114, Theme.NormalText, Theme.Go, width: Width - 64), rewards, gains, buttons);
    }

    public static SceneObject Revive()
    {
        var menu = new ReviveMenu();
        var leave = Kit.Button("leave", "ui_leave_battle", -ButtonWidth / 2f - 8, -56, ButtonWidth, click: new Callback(menu, nameof(ReviveMenu.onClose)));
        var play = Kit.Button("go_on", "ui_revive", ButtonWidth / 2f + 8, -56, ButtonWidth, color: Theme.Go, click: new Callback(menu, nameof(ReviveMenu.onPlay)));
        var note = Kit.Text("note", "ui_revive_note", 0, 14, Theme.NormalText, width: Width - 64);
        note.Part<Label>().Height = 2 * Theme.LargeText;
        return Fixed(ReviveMenu.ObjectName, "ui_mission_lost", 220).With(menu).Holding(note, leave, play.With(new Shortcut()));
    }

    /// <summary>Escape doesn't close it, or nobody would lead out of the battle.</summary>
    static SceneObject Fixed(string name, string title, int height)
    {
        var dialog = Dialogs.Frame(name, title, Width, height);
        dialog.Part<ModalChild>().closeOnEsc = false;
        return dialog;
    }
}
