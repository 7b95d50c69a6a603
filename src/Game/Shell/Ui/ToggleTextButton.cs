using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button that is on or off and says which.</summary>
public class ToggleTextButton : Component
{
    bool _value;

    public required Label label;

    /// <summary>The text while off, then while on.</summary>
    public string[] states = ["", ""];

    public ButtonStyle? onStyle, offStyle;
    public readonly Handlers onChange = [];

    /// <summary>The one that tells its change.</summary>
    public static ToggleTextButton? current { get; private set; }

    public bool value
    {
        get => _value;
        set
        {
            _value = value;
            Invalidate();
        }
    }

    void OnClick()
    {
        _value = !_value;
        current = this;
        onChange.Run();
        current = null;
        Invalidate();
    }

    public void Invalidate()
    {
        label.Text = states[_value ? 1 : 0];
        if ((_value ? onStyle : offStyle) is { } style) Object.Get<Button>()?.Style = style;
    }
}
