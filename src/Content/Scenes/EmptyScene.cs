using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"Empty": the page that says why the game cannot go on.</summary>
public static class EmptyScene
{
    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int width = 560, height = 260;
        var page = new Empty();
        var info = Kit.Paragraph("info", "", 0, 44, width - 80, Theme.NormalText, Theme.Text, Pivot.Center);
        if (info.Get<Label>() is { } label) (page.infoLabel, label.Alignment) = (label, TextAlignment.Center);
        var update = Kit.Button("update", "ui_update", 0, -26, 240, 48, Theme.Go, new Callback(page, nameof(Empty.onUpdateClick)));
        update.ActiveSelf = false;
        page.updateButton = update;
        var screens = new SceneObject("ui")
        {
            Parts =
            {
                new TeskUI(),
                page,
                Backdrop.Build(0.5f),
                LoadingScreen.Logo(0, 200),
                Kit.Box("box", 0, 0, width, height, Theme.Panel.WithAlpha(0.94f)),
                info,
                update,
                Kit.Button("quit", "ui_quit", 0, -88, 240, 44, click: new Callback(page, nameof(Empty.onQuitClick))).With(new Shortcut()),
            },
        };
        return new SceneObject("Empty") { Parts = { screens.Localized() } };
    }
}
