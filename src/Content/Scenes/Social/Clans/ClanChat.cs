using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What a clan says, and the line in which one says something.</summary>
static class ClanChat
{
    const int InputHeight = 44, Gap = 10;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(int width, int height)
    {
        var list = Kit.Texts("lines", Page.ListBar / 2, (InputHeight + Gap) / 2f, width + Page.ListBar, height - InputHeight - Gap, emptyText: "ui_chat_empty");
        var input = Kit.Input("say", "ui_chat_say", -InputHeight / 2f - 4, (InputHeight - height) / 2f, width - InputHeight - 8, InputHeight);
        input.Part<TextInput>().Limit = 300;
        var loading = Spinner.Sign();
        var tab = new ChatTab
        {
            list = list.Part<RowList>(), inputField = input.Part<TextInput>(), loadingSprite = loading,
            itemPrefab = new Template(Kit.Paragraph("line", "", 0, 0, width, Theme.SmallText + 1, Theme.Text)),
        };
        var send = Kit.IconButton("send", "right", (width - InputHeight) / 2f, (InputHeight - height) / 2f, InputHeight, Theme.Go, new Callback(tab, nameof(ChatTab.onSubmitClick)));
        return Kit.At("chat", 0, -24).Holding(list, input, send, loading).With(tab);
    }
}
