using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>How long something is still held.</summary>
public class ExpireTimer : Component
{
    public required Label label;

    public int value { set => label.Text = VIPMenu.ExpriteTime(value); }
}
