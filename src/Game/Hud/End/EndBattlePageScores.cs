using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The table of the battle under its outcome.</summary>
public class EndBattlePageScores : Component
{
    public required EndBattleMenu menu;
    public required Label titleLabel;

    protected override void OnEnable()
    {
        titleLabel.Text = Title(menu.endGameStats);
        titleLabel.Color = menu.endGameStats.win == 1 ? Theme.Current.Accent : Theme.Current.Danger;
    }

    public static string Title(EndGameStats stats)
    {
        var outcome = Localize.T(stats.win == 1 ? "ui_endbattlewin" : TeamControllerBase.IsDrawn ? "ui_end_draw" : "ui_endbattlelose");
        return stats.customProps is [var rating, var change] ? $"{outcome}  {Localize.Format("ui_clan_result", rating, change)}" : outcome;
    }
}
