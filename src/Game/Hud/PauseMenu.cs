namespace Vantor.Game;

/// <summary>"pause_menu": holds the player up until he goes on.</summary>
public sealed class PauseMenu : TeskMenuBase
{
    public void ResumeGame() => TeskUI.currentMenu?.ActiveSelf = false;
}
