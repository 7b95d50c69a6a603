namespace Vantor.Engine.Ui;

/// <summary>Runs its click list when clicked. Its face is the widget of its object, its caption the first label below.</summary>
public sealed class Button : Component
{
    bool on = true;

    /// <summary>The button whose clicks are running.</summary>
    public static Button? Current { get; private set; }

    public Handlers Clicked { get; private set; } = [];

    /// <summary>Off it is greyed out and hears nothing.</summary>
    public bool IsEnabled { get => on; set => on = value; }

    public ButtonLook Normal { get; set; }
    public ButtonLook Hover { get; set; }
    public ButtonLook Pressed { get; set; }
    public ButtonLook Disabled { get; set; }

    /// <summary>Sets all four looks.</summary>
    public ButtonStyle Style { set => (Normal, Hover, Pressed, Disabled) = (value.Normal, value.Hover, value.Pressed, value.Disabled); }

    /// <summary>As if the player had clicked it.</summary>
    public void Click() => throw new NotImplementedException();
}
