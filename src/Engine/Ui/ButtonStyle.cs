namespace Vantor.Engine.Ui;

/// <summary>The four looks of a kind of button.</summary>
public sealed record ButtonStyle(
    ButtonLook Normal = default, ButtonLook Hover = default, ButtonLook Pressed = default, ButtonLook Disabled = default) : IAsset
{
    internal ButtonLook Of(bool enabled, bool pressed, bool hovered)
    {
        if (!enabled) return Disabled;
        if (pressed) return Pressed;
        return hovered ? Hover : Normal;
    }
}
