namespace Vantor.Engine.Ui;

/// <summary>A line that the player types. While one has the focus the game hears no keys.</summary>
public sealed class TextInput : Component
{
    /// <summary>The one being typed into.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>The input whose change or submission is being told.</summary>
    public static TextInput? Current { get; private set; }

    public string Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Shown while the value is empty.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>Most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    public InputValidation Validation { get; set; }

    /// <summary>Shows dots in place of the characters.</summary>
    public bool Secret { get; set; }

    public Label? Label { get; set; }
    public bool HasFocus { get => Focused == this; set => throw new NotImplementedException(); }

    public Handlers Changed { get; private set; } = [];

    /// <summary>Return was pressed.</summary>
    public Handlers Submitted { get; private set; } = [];
}
