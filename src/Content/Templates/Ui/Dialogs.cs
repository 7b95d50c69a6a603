using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Windows over the others. They stand closed in their scene until somebody opens them by name.</summary>
public static class Dialogs
{
    const int ButtonWidth = 170, ButtonHeight = 48;

    static Theme Theme => Theme.Current;

    /// <summary>An empty one. What it shows is added to it; its middle is (0, 0).</summary>
    /// <param name="hasCross">Beside its corner, where no button of its own closes it.</param>
    public static SceneObject Frame(string name, string title, int width, int height, bool hasCross = false)
    {
        const int side = 44, gap = 10;
        var dialog = Kit.Dialog(name, title, width, height);
        var modal = new ModalChild();
        dialog.ActiveSelf = false;
        dialog.Add(modal);
        dialog.Add(new FadeIn());
        if (hasCross) dialog.Add(Kit.IconButton("close", "cross", (width + side) / 2f + gap, (height - side) / 2f, side, click: new Callback(modal, nameof(ModalChild.OnEscape))));
        return dialog;
    }

    /// <summary>"dialog_message": tells something, or asks a question whose second button agrees.</summary>
    public static SceneObject Message()
    {
        const int width = 460, height = 220, lines = 4;
        var text = Kit.Text("text", "", 0, 34, Theme.NormalText, width: width - 8 * Theme.Space);
        text.Part<Label>().Height = lines * Theme.LargeText;
        var no = Kit.Button("no", "dialog_cancel", 0, 0, ButtonWidth, ButtonHeight);
        var yes = Kit.Button("yes", "ok", 0, 0, ButtonWidth, ButtonHeight, Theme.Go).With(new Shortcut());
        var row = new Grid { CellWidth = ButtonWidth + 2 * Theme.Space, Pivot = Pivot.Center };
        var dialog = Frame("dialog_message", "", width, height);
        dialog.Add(new MessageBox { label = text.Part<Label>(), buttons = [no.Part<Button>(), yes.Part<Button>()], row = row });
        dialog.Add(text);
        dialog.Add(new SceneObject("buttons") { Transform = { LocalPosition = new(0, -62, 0) }, Parts = { row, no, yes } });
        row.Reposition();
        return dialog;
    }

    /// <summary>"dialog_find": asks for a text.</summary>
    public static SceneObject Find()
    {
        const int width = 460, height = 230, inner = width - 64;
        var title = Kit.Text("title", "", 0, 78, Theme.TitleText, width: inner);
        var input = Kit.Input("input", "", 0, 8, inner);
        var find = new FindDialog { title = title.Part<Label>(), input = input.Part<TextInput>() };
        find.input.Submitted.Add(find, nameof(FindDialog.onFindClick));
        var dialog = Frame("dialog_find", "", width, height);
        dialog.Add(find);
        dialog.Add(title);
        dialog.Add(input);
        var cancel = new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape));
        dialog.Add(Kit.Button("no", "dialog_cancel", -95, -62, ButtonWidth, ButtonHeight, click: cancel));
        dialog.Add(Kit.Button("yes", "ok", 95, -62, ButtonWidth, ButtonHeight, Theme.Go, new Callback(find, nameof(FindDialog.onFindClick))));
        return dialog;
    }

    /// <summary>"dialog_exit": whether to end the game.</summary>
    public static SceneObject Exit() => Parting(ExitMenu.ObjectName, "ui_quit_sure", "ui_quit", nameof(ExitMenu.OnAppExitButton));

    /// <summary>"EXIT_MENU": whether to leave the battle.</summary>
    public static SceneObject Leave() =>
        Parting(GameMenu.ExitQuestion, "ui_endbattleexittomenu", "ui_leave_battle", nameof(ExitMenu.OnExitButton));

    static SceneObject Parting(string name, string question, string answer, string method)
    {
        var price = Kit.Text("price", "", 0, 16, Theme.NormalText, Theme.QuietText, width: 380);
        var menu = new ExitMenu { price = price.Part<Label>() };
        var dialog = Frame(name, question, 420, 190);
        dialog.Add(menu);
        dialog.Add(price);
        var stay = new Callback(menu, nameof(ExitMenu.OnCancelButton));
        dialog.Add(Kit.Button("no", "ui_stay", -95, -34, ButtonWidth, ButtonHeight, click: stay));
        dialog.Add(Kit.Button("yes", answer, 95, -34, ButtonWidth, ButtonHeight, Theme.Danger, new Callback(menu, method)).With(new Shortcut()));
        return dialog;
    }
}
