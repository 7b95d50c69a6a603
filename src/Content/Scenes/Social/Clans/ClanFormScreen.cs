using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_myclan": the form of a clan.</summary>
static class ClanFormScreen
{
    const int Width = 480, Height = 350, Inner = Width - 64, Step = 70;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int tagWidth = 120, gap = 12;
        var (first, nameWidth) = (Height / 2 - 96, Inner - tagWidth - gap);
        var name = Line("ui_clan_name", (nameWidth - Inner) / 2f, first, nameWidth, ClanInfo.LongestName, out var title);
        var tag = Line("ui_clan_tag", (Inner - tagWidth) / 2f, first, tagWidth, ClanInfo.LongestTag, out var shortName);
        var link = Line("ui_clan_home", 0, first - Step, Inner, ClanInfo.LongestHome, out var home);
        var type = Selector.Build("type", 0, first - 2 * Step + 8, Inner, 44);
        var dialog = Dialogs.Frame(MyClanDialog.ObjectName, "ui_clan", Width, Height);
        var no = Kit.Button("no", "dialog_cancel", -Inner / 4f - 4, 48 - Height / 2, Inner / 2 - 8, 48, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        var create = Kit.Button("create", "", Inner / 4f + 4, 48 - Height / 2, Inner / 2 - 8, 48, Theme.Go);
        var save = Kit.Button("save", "ui_save", Inner / 4f + 4, 48 - Height / 2, Inner / 2 - 8, 48, Theme.Go);
        save.ActiveSelf = false;
        return dialog.Holding(name, tag, link, type, no, create, save).With(new MyClanDialog
        {
            title = title, shortName = shortName, home = home, typeClan = type.Part<LRButton>(),
            create = create.Part<Button>(), save = save.Part<Button>(), createLabel = create.Child("text")!.Part<Label>(),
            payable = Theme.ButtonOf(Theme.Go), dear = PriceButtons.Dear,
        });
    }

    /// <summary>An input with its title above it.</summary>
    static SceneObject Line(string title, float x, float y, int width, int limit, out TextInput input)
    {
        var line = Kit.Input("input", "", 0, -8, width, 40);
        input = line.Part<TextInput>();
        input.Limit = limit;
        return Kit.At(title, x, y).Holding(Kit.Text("title", title, -width / 2f, 24, Theme.SmallText, Theme.QuietText, Pivot.Left), line);
    }
}
