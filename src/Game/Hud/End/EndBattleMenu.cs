using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"EndBattleMenu": what the battle brought, page by page. One key leads through all of them and out.</summary>
public class EndBattleMenu : TeskMenuBase
{
    int _current;
    bool canDouble;

    /// <summary>The last one holds the prizes.</summary>
    public required SceneObject[] pages;

    /// <summary>One for each page.</summary>
    public required Toggle[] pagesButtons;

    /// <summary>The buttons that lead to the next page, turn the prizes over, and lead out of the battle; one of them is shown.</summary>
    public required Button okButton, cardsButton, exitButton;

    /// <summary>Pays the battle's money once more for reading a card to its end.</summary>
    public required Button rewardButton;

    public required Label rewardLabel;

    public required EndBattlePageSpins spins;

    public EndGameStats endGameStats { get; private set; }

    /// <summary>The battle is over: first in one word, then in full.</summary>
    public static void ShowScore(EndGameStats stats, int endGameTime, string endGameCapture) => Find<EndScreen>("EndScreen")?.Open(stats);

    public static void ShowFinalScore(EndGameStats stats)
    {
        if (stats.gameType == GameType.mission) EndMissionDialog.Leave(stats);
        else Find<EndBattleMenu>("EndBattleMenu")?.Open(stats);
    }

    static T? Find<T>(string name) where T : class => TeskUI.instance?.Object.Find(name)?.Get<T>();

    /// <summary>Its pages read the result when they wake.</summary>
    void Open(EndGameStats stats)
    {
        endGameStats = stats;
        canDouble = stats.deltaMoney > 0 && XADS.IsReady(XADS.Rewarded);
        rewardLabel.Text = Localize.Format("ui_end_double", stats.deltaMoney);
        SelectTab();                     // it is drawn before its first update
        Object.ActiveSelf = true;
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is { } battle) spins.Look(battle);
        SelectTab();
        if (!Input.Typing && Input.Pressed(Key.Escape)) GoBack();
    }

    void GoBack()
    {
        if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
        else onExit();
    }

    /// <summary>The prizes may come while their page is open, so what can be done is looked up again and again.</summary>
    void SelectTab()
    {
        for (var page = 0; page < pages.Length; page++) pages[page].ActiveSelf = page == _current;
        var isLast = _current == pages.Length - 1;
        okButton.Object.ActiveSelf = !isLast;
        cardsButton.Object.ActiveSelf = isLast && spins.state == EndBattlePageSpins.State.Closed;
        exitButton.Object.ActiveSelf = isLast && spins.state == EndBattlePageSpins.State.Done;
        rewardButton.Object.ActiveSelf = canDouble && exitButton.Object.ActiveSelf;
    }

    public void onToggle(int page)
    {
        if (Toggle.Current is { Value: true }) _current = page;
    }

    public void onNext()
    {
        if (_current + 1 < pagesButtons.Length) pagesButtons[_current + 1].Value = true;
    }

    public void onCardsButtonClick() => spins.Show();

    /// <summary>Read to its end or not, after the card there is nothing left to do here.</summary>
    public void onReward() => XADS.Show(XADS.Rewarded, result =>
    {
        canDouble = false;
        if (result == XADS.ShowResult.Finished) Zolt.GPS?.giveGold((int)GiveGoldEnum.endBattleX2, endGameStats.deltaMoney);
        onExit();
    }, "End battle X2");

    public void onExit() => Zolt.BattleTo("leave")?.ExitGame();
}
