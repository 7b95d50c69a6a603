using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button that looks pressed while it is on; somebody else switches it.</summary>
public class ToggleButton : Component
{
    bool _value;

    public ButtonStyle? onStyle, offStyle;

    public bool value
    {
        get => _value;
        set
        {
            _value = value;
            if ((_value ? onStyle : offStyle) is { } style) Object.Get<Button>()?.Style = style;
        }
    }
}
