using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A line with a picture before it.</summary>
public class BonusItem : Component
{
    public required Picture tx;
    public required Label label;
}
