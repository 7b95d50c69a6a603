using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_openbox": what came out of a box lies face down, and is turned over card by card.</summary>
public sealed class OpenBoxesDialog : Component
{
    public const string ObjectName = "dialog_openbox";

    const float Pause = 0.5f;

    public required CardPrize[] cards;
    public required Grid row;
    public required SceneObject done;

    /// <summary>Deals the prizes onto the cards. Prizes for which there is no card are the player's all the same.</summary>
    public void Open(FastInventarCnt[] fic)
    {
        foreach (var (card, prize) in cards.Zip(fic)) (card.fi, card.cnt) = (prize.fi, prize.cnt);
        foreach (var (number, card) in cards.Index())
        {
            card.Object.ActiveSelf = number < fic.Length;
            card.Reset();
        }
        row.Reposition();
        done.ActiveSelf = false;
        Run(TurnOver(Math.Min(fic.Length, cards.Length)));
    }

    IEnumerator TurnOver(int count)
    {
        yield return new WaitSeconds(Pause);
        foreach (var card in cards.Take(count))
        {
            card.RotateFace();
            yield return new WaitSeconds(Pause);
        }
        done.ActiveSelf = true;
    }

    public void onDoneClick() => Object.ActiveSelf = false;
}
