using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Where the game's short notices stand: below the top bar, over everything but the console.</summary>
public static class Messages
{
    const int Rows = 5, RowHeight = 36, Gap = 6, Top = 66;
    const int AboveLoading = 60_000;

    public static SceneObject Build()
    {
        var theme = Theme.Current;
        var rows = Enumerable.Range(0, Rows).Select(row => Kit.Box($"message {row}", 0, -row * (RowHeight + Gap), 0, RowHeight, theme.Panel.WithAlpha(1))).ToArray();
        foreach (var row in rows)
        {
            row.ActiveSelf = false;
            row.Add(Kit.Text("text", "", 0, 1));
        }
        var list = new MessageList { boxes = [.. rows.Select(row => row.Part<Sprite>())], labels = [.. rows.Select(row => row.Children[0].Part<Label>())] };
        return new SceneObject("messages")
        {
            Parts = { list, new Panel { Depth = AboveLoading }, Kit.At("top", Pivot.Top, 0, -Top, rows) },
        };
    }
}
