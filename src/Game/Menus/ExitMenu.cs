using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks whether to end the game, or to leave a battle.</summary>
public class ExitMenu : Component
{
    public const string ObjectName = "dialog_exit";

    /// <summary>What it costs to leave now.</summary>
    public required Label price;

    protected override void OnEnable() =>
        price.Text = Zolt.BCS is { PriceOfLeaving: > 0 and var rating } ? Localize.Format("ui_leaving_costs", rating) : "";

    /// <summary>Nobody is asked any more once the battle has ended by itself: the question would cover its result.</summary>
    protected override void OnUpdate()
    {
        if (Zolt.BCS is { gameProcess: BattleControllerScript.GameProcess.end }) Object.ActiveSelf = false;
    }

    /// <summary>Leaves the battle. Where that means to have lost, a result comes before the menu: the question must not cover it.</summary>
    public void OnExitButton()
    {
        Object.ActiveSelf = false;
        Zolt.BattleTo("leave")?.ExitToMainMenu();
    }

    public void OnAppExitButton() => Runtime.Quit = true;
    public void OnCancelButton() => Object.ActiveSelf = false;
}
