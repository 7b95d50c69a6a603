using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Cards to turn over.</summary>
static class PrizePage
{
    const int Cards = 4, CardWidth = 150, CardHeight = 206;

    public static SceneObject Build()
    {
        var cards = Enumerable.Range(0, Cards).Select(number => Entries.PrizeCard($"{number}", 0, 0, CardWidth, CardHeight)).ToArray();
        foreach (var card in cards) card.ActiveSelf = false;
        var row = new Grid { CellWidth = CardWidth + 16, Pivot = Pivot.Center };
        var (waiting, empty) = (Note("waiting", "ui_end_wait"), Note("empty", "ui_no_prize"));
        empty.ActiveSelf = false;
        return Kit.At("prizes", 0, 0).Holding(Kit.At("cards", 0, 20).With(row).Holding(cards), waiting, empty).With(new EndBattlePageSpins
        {
            cards = [.. cards.Select(card => card.Part<CardPrize>())], row = row, waiting = waiting, empty = empty,
        });

        static SceneObject Note(string name, string text) => Kit.Text(name, text, 0, 20, color: Theme.Current.QuietText, width: 600);
    }
}
