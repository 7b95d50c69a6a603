using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button that each click switches on or off, and that says which.</summary>
public class ToggleTextButton : ToggleButton
{
    public required Label label;

    /// <summary>The text while off, then while on.</summary>
    public string[] states = ["", ""];

    public readonly Handlers onChange = [];

    /// <summary>The button whose change is being told.</summary>
    public static ToggleTextButton? current { get; private set; }

    void OnClick()
    {
        _value = !_value;
        current = this;
        onChange.Run();
        current = null;
        Invalidate();
    }

    public override void Invalidate()
    {
        base.Invalidate();
        label.Text = states[value ? 1 : 0];
    }
}
