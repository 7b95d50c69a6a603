using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Asks whether to end the game.</summary>
public class ExitMenu : Component
{
    public void OnAppExitButton() => Runtime.Quit = true;
    public void OnCancelButton() => Object.ActiveSelf = false;
}
