using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"EndScreen": victory or defeat in one word, for a moment.</summary>
public class EndScreen : Component
{
    const float ShownFor = 1.5f, Growth = 0.25f, FirstScale = 1.6f;

    public required SceneObject winScreen, loseScreen;

    /// <summary>A line below the word, where the word alone would be a riddle.</summary>
    public required Label why;

    public void Open(EndGameStats stats)
    {
        Object.ActiveSelf = true;
        // A battle royale tells each place in words of its own.
        var shown = GameRules.Of(stats.gameType).IsForLastOne ? null : stats.win == 1 ? winScreen : loseScreen;
        foreach (var screen in new[] { winScreen, loseScreen }) screen.ActiveSelf = screen == shown;
        why.Text = shown is null ? "" : Zolt.BCS?.gameTypeController?.WhyEnded ?? "";
        Run(_WaitAnimEnd(shown, stats));
    }

    IEnumerator _WaitAnimEnd(SceneObject? shown, EndGameStats stats)
    {
        if (shown is not null)
        {
            shown.Transform.LocalScale = new(FirstScale);
            TweenScale.Begin(shown, Growth, new(1), Ease.Out);
            yield return new WaitSeconds(ShownFor);
        }
        EndBattleMenu.ShowFinalScore(stats);
        Object.ActiveSelf = false;
    }
}
