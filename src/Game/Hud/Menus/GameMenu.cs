namespace Vantor.Game;

/// <summary>What Escape shows in a battle, which goes on meanwhile.</summary>
public class GameMenu : TeskMenuBase
{
    public const string ExitQuestion = "EXIT_MENU";

    public void Resume() => Object.ActiveSelf = false;

    public void ExitMain() => TeskUI.FindAndOpenDialog(ExitQuestion);
}
