using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button that has another look while it is on; somebody else switches it.</summary>
public class ToggleButton : Component
{
    protected bool _value;
    ButtonStyle? offStyle;

    public ButtonStyle? onStyle;

    public bool value
    {
        get => _value;
        set
        {
            _value = value;
            Invalidate();
        }
    }

    public virtual void Invalidate()
    {
        if (onStyle is null || Object.Get<Button>() is not { } button) return;
        offStyle ??= button.Style;
        button.Style = _value ? onStyle : offStyle;
    }
}
