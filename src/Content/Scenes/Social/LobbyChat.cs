using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The lower right corner of the home page: a bar with the last line, which opens the chat.</summary>
static class LobbyChat
{
    const int Width = 280, Height = 178, InputHeight = 30, BarHeight = 34, Inner = Width - 20, Foot = 30;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var latest = Kit.Text("latest", "ui_chat", 10 - Width / 2f, 0, Theme.SmallText, Theme.QuietText, Pivot.Left, Width - 44);
        var bar = Kit.Box("chat_bar", 0, BarHeight / 2, Width, BarHeight).Holding(latest, Kit.Icon("up", "up", Width / 2f - 18, 0, 14, 14, Theme.QuietText));
        var tabs = Kit.At("rooms", -Inner / 2f - 6, Height - 18).With(new WordTabRow())
            .Holding(WordTab.Build("everybody", "ui_chat_everybody", "chat", on: true), WordTab.Build("clan", "ui_tab_clan", "chat"));
        var hide = Kit.IconButton("hide", "down", Width / 2f - 20, Height - 19, 26, depth: 3);
        const int foot = InputHeight + 14, top = Height - 44;
        var list = Kit.Texts("lines", 0, (foot + top) / 2f, Inner, top - foot, gap: 2, emptyText: "ui_chat_quiet");
        var input = Kit.Input("say", "ui_chat_line", 0, InputHeight / 2 + 8, Inner, InputHeight, depth: 2);
        input.Part<TextInput>().Limit = 200;
        var opened = Kit.Box("opened", 0, Height / 2, Width, Height, Theme.Panel.WithAlpha(0.95f)).With(new HitBox())
            .Holding(Kit.At("parts", 0, -Height / 2).Holding(tabs, hide, list, input));
        opened.ActiveSelf = false;
        var line = Kit.Paragraph("line", "", 0, 0, Inner - 18, Theme.SmallText, Theme.Text);
        var chat = new ChatNew
        {
            opened = opened, closed = bar, latest = latest.Part<Label>(), filters = [.. tabs.Children.Select(tab => tab.Part<Toggle>())],
            scroll = list.Part<RowList>(), itemChatPrefab = new Template(line), inputField = input.Part<TextInput>(),
            youmessageTop = Theme.Accent, nickColor = GameTheme.Armour, systemMessageTop = Theme.Danger,
        };
        var toggle = new Callback(chat, nameof(ChatNew.OpenAndCloseChat));
        var open = new Button { Style = Theme.QuietButton(Theme.Panel) };
        open.Clicked.Add(toggle);
        bar.With(new HitBox(), open, new ClickSound());
        hide.Part<Button>().Clicked.Add(toggle);
        return Kit.At("chat", Pivot.BottomRight, -Width / 2 - Page.Margin, Foot, bar, opened).With(chat, new Panel { Depth = 1 });
    }
}
