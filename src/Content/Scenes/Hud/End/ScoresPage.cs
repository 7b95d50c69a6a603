using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The table of scores: how many each player has beaten.</summary>
static class ScoresPage
{
    public static SceneObject Build(EndBattleMenu menu)
    {
        var title = Kit.Text("outcome", "", ScorePanel.Width / 2 - 20, ScorePanel.Height / 2 - 28, Theme.Current.TitleText, Theme.Current.Accent, Pivot.Right, width: 330);
        return Kit.At("scores", 0, 0).Holding(title, ScorePanel.Build("table", BattleMenus.Depth, hasClock: false))
            .With(new EndBattlePageScores { menu = menu, titleLabel = title.Part<Label>() });
    }
}
