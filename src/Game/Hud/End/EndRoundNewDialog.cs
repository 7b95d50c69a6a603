using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"konec_raunda_NEW": what a round brought. After it a new level is told, and the battle is left.</summary>
public class EndRoundNewDialog : ExperienceCount
{
    const string Name = "konec_raunda_NEW", LevelDialog = "dialog_levelup";

    EndGameStats stats;

    public required Label TitleLable, fragLabel, timeLabel, moneyLabel;

    /// <summary>Pays the money once more for reading a card to its end.</summary>
    public required Button x2;

    public static void Open(EndGameStats stats, int endGameTime, string endGameTitle) =>
        TeskUI.FindAndOpenDialog<EndRoundNewDialog>(Name)?.Show(stats, endGameTime, endGameTitle);

    void Show(EndGameStats result, int endGameTime, string endGameTitle)
    {
        stats = result;
        TitleLable.Text = endGameTitle;
        fragLabel.Text = $"{stats.Victims}";
        timeLabel.Text = $"{endGameTime}{Localize.T("sec")}";
        moneyLabel.Text = $"+{stats.deltaMoney}";
        x2.Object.ActiveSelf = stats.deltaMoney > 0 && XADS.IsReady(XADS.Rewarded);
        Begin(stats);
    }

    public void exitDialog() => Leave(Finish);

    public void exitDoubled() => Leave(() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished) Zolt.GPS?.giveGold((int)GiveGoldEnum.endBattleX2, stats.deltaMoney);
        Finish();
    }, "End round X2"));

    void Leave(Action next)
    {
        Object.ActiveSelf = false;
        if (stats.playerLevel >= stats.newLevel || !TeskUI.HasDialog(LevelDialog))
        {
            next();
            return;
        }
        var told = TeskUI.FindDialog<NewLevelDialog>(LevelDialog);
        told.newlevel = stats.newLevel;
        told.onContinue = () =>
        {
            told.Object.ActiveSelf = false;
            next();
        };
        TeskUI.FindAndOpenDialog(LevelDialog);
    }

    void Finish() => EndMissionDialog.Leave(stats);
}
