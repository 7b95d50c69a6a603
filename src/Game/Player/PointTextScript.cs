using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A number that rises from where it was earned and fades.</summary>
public class PointTextScript : Component
{
    /// <param name="numberColor">0 what one suffers, 1 what one deals, 2 what helps.</param>
    public void SetText(string text, int numberColor) { }
}
