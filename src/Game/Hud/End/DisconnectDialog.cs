using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_disconnect": the link to the battle has broken. Says so while it is being mended, and what is left if it can't be.</summary>
public class DisconnectDialog : Component
{
    public const string Name = "dialog_disconnect";

    bool isOver;

    public required Label ratingLabel, infoLabel;

    public static void ShowReconnect() => TeskUI.FindAndOpenDialog<DisconnectDialog>(Name)?.OpenForReconnect();

    public static void ShowScore(EndGameStats stats, int endGameTime, string endGameCapture) =>
        TeskUI.FindAndOpenDialog<DisconnectDialog>(Name)?.Open(stats);

    void Open(EndGameStats stats)
    {
        isOver = true;
        ratingLabel.Text = EndBattlePageStatistic.Rating(stats);
        infoLabel.Text = Localize.T("ui_endbattledisconnectlabel");
    }

    void OpenForReconnect()
    {
        isOver = false;
        ratingLabel.Text = "";
        infoLabel.Text = Localize.T("ui_endbattlereconnectlabel");
    }

    protected override void OnUpdate()
    {
        if (isOver && Input.Pressed(Key.Escape)) onDisconnectButtonClick();
        if (!isOver && Zolt.BCS is { isReconnecting: false, AwaitsSeat: false }) Object.ActiveSelf = false;         // the avatar is back
    }

    public void onDisconnectButtonClick()
    {
        if (isOver) Zolt.BattleTo("leave")?.ExitGame();
        else Object.ActiveSelf = false;
    }
}
