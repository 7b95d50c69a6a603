using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_news".</summary>
static class NewsScreen
{
    const int Width = 560, Height = 460, Inner = Width - 48;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var list = Kit.Texts("list", Page.ListBar / 2, 4, Inner + Page.ListBar, Height - 160, emptyText: "ui_news_empty");
        var menu = new NewsDialog
        {
            list = list.Part<RowList>(), itemNewsPrefab = new Template(Item(64, Theme.SmallText + 1)), bigItemNewsPrefab = new Template(Item(112, Theme.LargeText)),
        };
        var dialog = Dialogs.Frame(NewsDialog.ObjectName, "ui_news", Width, Height);
        var close = Kit.Button("close", "ui_close", 0, 44 - Height / 2, 200, 46, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        return dialog.With(menu).Holding(list, close);
    }

    static SceneObject Item(int height, int letters)
    {
        const int width = Inner;
        var side = height - 12;
        var item = Kit.Box("news", 0, 0, width, height, Theme.Raised, depth: 1);
        var text = Kit.Text("text", "", 16 - width / 2f, 0, letters, pivot: Pivot.Left, width: width - 32);
        text.Part<Label>().Height = height - 12;
        var picture = Kit.At("picture", (width - side) / 2f - 6, 0).With(new Picture { Width = side, Height = side, Depth = 2, KeepsAspect = true });
        var news = new NewsItem { textLabel = text.Part<Label>(), tx = picture.Part<Picture>() };
        var button = new Button { Style = Theme.QuietButton(Theme.Raised) };
        button.Clicked.Add(news, nameof(NewsItem.onClick));
        return item.Holding(text, picture).With(new HitBox(), button, new ClickSound(), news);
    }
}
