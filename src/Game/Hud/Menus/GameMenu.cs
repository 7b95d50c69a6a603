namespace Vantor.Game;

/// <summary>What Escape shows in a battle, which goes on meanwhile.</summary>
public class GameMenu : TeskMenuBase
{
    public const string ExitQuestion = "EXIT_MENU";

    /// <summary>It says that the battle goes on, and would stand behind the word that tells how it ended.</summary>
    protected override void OnUpdate()
    {
        if (Zolt.BCS is { gameProcess: BattleControllerScript.GameProcess.end }) Object.ActiveSelf = false;
    }

    public void Resume() => Object.ActiveSelf = false;

    public void ExitMain() => TeskUI.FindAndOpenDialog(ExitQuestion);
}
