using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Asks whether to end the game, or to leave a battle.</summary>
public class ExitMenu : Component
{
    public void OnExitButton() => Zolt.BCS?.ExitToMainMenu();
    public void OnAppExitButton() => Runtime.Quit = true;
    public void OnCancelButton() => Object.ActiveSelf = false;
}
