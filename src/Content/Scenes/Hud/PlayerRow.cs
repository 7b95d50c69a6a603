using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A player in the tables of a battle and where its sides are chosen.</summary>
static class PlayerRow
{
    const int Height = 28, BadgeSide = 22, ColumnWidth = 52;

    public const int Distance = Height + 3;

    static Theme Theme => Theme.Current;

    /// <param name="numbers">How many columns follow the name.</param>
    public static Template Build(int width, int numbers = 2)
    {
        var (left, right) = (-width / 2f, width / 2f);
        var own = Kit.Box("own", 0, 0, width, Height, Theme.Accent.WithAlpha(0.3f), sprite: "flat");
        own.ActiveSelf = false;
        var badge = Kit.At("league", left + 20, 0).With(new Picture { Width = BadgeSide, Height = BadgeSide, Depth = 3 });
        var level = Kit.Text("level", "", left + 48, 0, Theme.SmallText - 1, Theme.QuietText);
        var name = Kit.Text("name", "", left + 66, 0, Theme.SmallText + 1, pivot: Pivot.Left, width: width - 76 - numbers * ColumnWidth);
        var columns = Enumerable.Range(0, numbers)
            .Select(column => Kit.Text($"number {column}", "", right - 14 - (numbers - 1 - column) * ColumnWidth, 0, pivot: Pivot.Right)).ToArray();
        var row = Kit.Box("player", 0, 0, width, Height, Theme.Raised.WithAlpha(0.55f), sprite: "flat", depth: -1);
        row.Parts.Add([own, badge, level, name]);
        row.Parts.Add(columns);
        return new Template(row.With(new TabRow
        {
            rank = badge.Part<Picture>(),
            name = name.Part<Label>(),
            cols = [.. columns.Select(column => column.Part<Label>())],
            current = own.Part<Sprite>(),
            levelLabel = level.Part<Label>(),
        }));
    }

    /// <summary>What the numbers mean, over the first row.</summary>
    public static SceneObject[] Heads(int width, float y, params string[] texts) =>
    [
        .. texts.Index().Select(head => Kit.Text($"head {head.Index}", head.Item, width / 2f - 14 - (texts.Length - 1 - head.Index) * ColumnWidth, y,
            Theme.SmallText - 2, Theme.QuietText, Pivot.Right, ColumnWidth - 2)),
    ];
}
