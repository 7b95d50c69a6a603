using Vantor.Engine;

namespace Vantor.Game;

/// <summary>One line in the middle of the screen.</summary>
public class SystemMessages : Component
{
    public void ShowMessage(string text, Color color, float seconds) { }
}
