namespace Vantor.Engine.Ui;

/// <summary>Is on or off. Of a group at most one is on.</summary>
public sealed class Toggle : Component
{
    /// <summary>The toggle whose change is being told.</summary>
    public static Toggle? Current { get; private set; }

    public bool Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>On until a value is written; told once, at the first showing.</summary>
    public bool StartsOn { get; set; }

    /// <summary>Toggles of one name in the same tree are a group; empty means none.</summary>
    public string Group { get; set; } = "";

    /// <summary>A click on the lit one of a group switches it off.</summary>
    public bool MayBeNone { get; set; }

    /// <summary>Shown while it is on.</summary>
    public Widget? Mark { get; set; }

    public Handlers Changed { get; private set; } = [];
}
