using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Chooses one of several texts with a button to the left and one to the right.</summary>
public class LRButton : Component
{
    int _index;
    string[]? _states;

    public required Button left, right;
    public Label? label;
    public readonly Handlers onChange = [];

    public static LRButton? current { get; private set; }

    public int index
    {
        get => _index;
        set
        {
            _index = Math.Min(Math.Max(value, 0), Last);
            Change();
        }
    }

    public string[]? states
    {
        get => _states;
        set
        {
            _states = value;
            Invalidate();
        }
    }

    public List<string> items
    {
        get => [.. _states ?? []];
        set => states = [.. value];
    }

    public string value
    {
        get => Chosen ?? "";
        set
        {
            _index = Math.Max(0, Array.IndexOf(_states ?? [], value));
            Change();
        }
    }

    protected override void OnStart()
    {
        left.Clicked.Add(this, nameof(onLeft));
        right.Clicked.Add(this, nameof(onRight));
    }

    /// <summary>Sets the texts together with the chosen one.</summary>
    public void PreSet(int index, string[] states)
    {
        (_index, _states) = (index, states);
        Invalidate();
    }

    string? Chosen => _states is { } texts && _index >= 0 && _index < texts.Length ? texts[_index] : null;
    int Last => (_states?.Length ?? 0) - 1;

    public void onLeft()
    {
        if (Last >= 0) index = _index > 0 ? _index - 1 : Last;
    }

    public void onRight()
    {
        if (Last >= 0) index = _index < Last ? _index + 1 : 0;
    }

    void Invalidate()
    {
        if (_states is null) return;
        if (Chosen is { } text) label?.Text = text;
        current = this;
        onChange.Run();
    }

    /// <summary>Tells a change twice: some screens write into the control at the first call, and read from it at the second.</summary>
    void Change()
    {
        Invalidate();
        if (_states is not null) onChange.Run();
    }
}
