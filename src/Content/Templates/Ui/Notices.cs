using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Where the game's short notices stand: below the top bar, over everything but the console.</summary>
public static class Notices
{
    const int Rows = 5, RowHeight = 36, Gap = 6, Top = 66;
    const int AboveLoading = 60_000;

    public static SceneObject Build()
    {
        var rows = Enumerable.Range(0, Rows).Select(Row).ToArray();
        var list = new MessageList
        {
            boxes = [.. rows.Select(row => row.Part<Sprite>())],
            labels = [.. rows.Select(row => row.Children[0].Part<Label>())],
        };
        return new SceneObject("messages")
        {
            Parts = { list, new Panel { Depth = AboveLoading }, Kit.At("top", Pivot.Top, 0, -Top, rows) },
        };
    }

    static SceneObject Row(int number)
    {
        var row = Kit.Box($"message {number}", 0, -number * (RowHeight + Gap), 0, RowHeight, Theme.Current.Panel.WithAlpha(1));
        row.ActiveSelf = false;
        row.Add(Kit.Text("text", "", 0, 1));
        return row;
    }
}
