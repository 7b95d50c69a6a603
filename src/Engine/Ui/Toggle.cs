namespace Vantor.Engine.Ui;

/// <summary>Is on or off. Of a group at most one is on.</summary>
public sealed class Toggle : Component
{
    static Toggle? current;

    bool? written;
    [Fresh] bool told;                         // the handlers have been told that it is on

    /// <summary>The toggle whose change is being told.</summary>
    public static Toggle? Current => current;

    public bool Value
    {
        get => written ?? StartsOn;
        set
        {
            if (value == Value) return;
            var others = value ? LitOthers() : [];
            foreach (var other in others) other.Store(false);
            Store(value);
            foreach (var other in others) other.Tell(false);
            Tell(value);
        }
    }

    /// <summary>On until a value is written for its group; told once, at the first showing.</summary>
    public bool StartsOn { get; set; }

    /// <summary>Toggles of one name in the same tree are a group; empty means none.</summary>
    public string Group { get; set; } = "";

    /// <summary>A click on the lit one of a group switches it off.</summary>
    public bool MayBeNone { get; set; }

    /// <summary>Active while it is on.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>What the button of the same object looks like while this is on, and otherwise.</summary>
    public ButtonStyle? LitStyle { get; set; }
    public ButtonStyle? UnlitStyle { get; set; }

    public Handlers Changed { get; private set; } = [];

    IReadOnlyList<Toggle> LitOthers()
    {
        if (Group.Length == 0 || !Attached) return [];
        var others = new List<Toggle>();
        foreach (var toggle in Object.Root.AllBelow<Toggle>(inactiveToo: true))
            if (toggle != this && toggle.Value && toggle.Group == Group) others.Add(toggle);
        return others;
    }

    void Store(bool value)
    {
        written = value;
        Show();
    }

    /// <summary>Tells a change unless a handler has overtaken it.</summary>
    void Tell(bool value)
    {
        if (value != Value) return;
        told = value;
        Changed.Run(ref current, this);
    }

    void Show()
    {
        if (Mark.IsAlive) Mark.ActiveSelf = Value;
        if (!Attached) return;
        if ((Value ? LitStyle : UnlitStyle) is { } style && Object.Get<Button>() is { } button) button.Style = style;
    }

    void OnClick()
    {
        if (!Enabled || Value && Group.Length > 0 && !MayBeNone) return;
        Value = !Value;
    }

    protected override void OnEnable() => Show();

    protected override void OnStart()
    {
        if (Value && !told) Tell(true);
    }
}
