using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Buys something, and shows what that costs in whatever it is paid with.</summary>
public class BasePriceButton : Component
{
    const float Gap = 8;

    /// <summary>What the button looks like while the player can pay, and otherwise.</summary>
    public ButtonStyle? payable, dear;

    /// <summary>Says before the price what is bought, where that isn't plain.</summary>
    public Label? caption;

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

    /// <summary>Side by side in the middle of the button, without those that aren't shown. The words make room for the price.</summary>
    protected void Center(Label? caption, Widget sign, Label price)
    {
        if (caption is not null && Object.Get<Sprite>() is { } box) caption.Width = (int)(box.Width - 2 * Gap - Taken(sign) - Taken(price));
        var x = (Gap - Taken(caption) - Taken(sign) - Taken(price)) / 2;
        foreach (var part in (ReadOnlySpan<Widget?>)[caption, sign, price])
        {
            if (part is not { Object.ActiveSelf: true }) continue;
            var middle = x + part.Bounds.Size.X / 2;
            if (part.Transform.LocalPosition.X != middle) part.Transform.LocalPosition = part.Transform.LocalPosition with { X = middle };
            x += Taken(part);
        }
    }

    /// <summary>With the gap to the next one.</summary>
    static float Taken(Widget? part) => part is { Object.ActiveSelf: true } ? part.Bounds.Size.X + Gap : 0;
}
