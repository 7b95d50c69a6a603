using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A part of a puzzle, or a question mark for one that the player hasn't found.</summary>
public sealed class BonusBox : Component
{
    public required Label label, found;

    /// <summary>Counts from 1; 0 for none.</summary>
    public int part
    {
        set
        {
            found.Text = $"{value}";
            found.Object.ActiveSelf = value != 0;
            label.Object.ActiveSelf = value == 0;
        }
    }
}
