using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Buys something, and shows what that costs in whatever it is paid with.</summary>
public class BasePriceButton : Component
{
    /// <summary>What the button looks like while the player can pay, and otherwise.</summary>
    public ButtonStyle? payable, dear;

    /// <summary>Shows the cost where the caller writes it himself.</summary>
    public virtual Label? textLabel => null;

    public virtual bool isGold { get => false; set { } }
    public virtual int value { set { } }
    public virtual FastInventar fi { set { } }

    /// <summary>What is too dear is seen before anybody clicks.</summary>
    protected void Show(bool isDear)
    {
        if ((isDear ? dear : payable) is { } style && Object.Get<Button>() is { } button) button.Style = style;
    }
}
