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
        titleLabel.Text = Title(menu.endGameStats, Zolt.BCS?.gameTypeController);
        titleLabel.Color = menu.endGameStats.win == 1 ? Theme.Current.Accent : Theme.Current.Danger;
    }

    /// <summary>The outcome, and what tells more about it: the wave, the place, or the clan's rating.</summary>
    static string Title(EndGameStats stats, GameTypeControllerBase? mode)
    {
        var outcome = Localize.T(stats.win == 1 ? "ui_endbattlewin" : mode is TeamControllerBase { IsDrawn: true } ? "ui_end_draw" : "ui_endbattlelose");
        var more = mode is Survival waves ? waves.WhyEnded
            : stats is { gameType: GameType.shooter, win: 1 } ? Localize.winner_place.ElementAtOrDefault(stats.place)               // three win
            : stats.customProps is [var rating, var change] ? Localize.Format("ui_clan_result", rating, change) : null;
        return more is null ? outcome : $"{outcome}  {more}";
    }
}
