using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Goes through several pictures with each click.</summary>
public class DayToggle : Component
{
    public required Sprite sprite;
    public string[] states = [];
    public int state;
    public string[] hints = [];
    public readonly Handlers onChange = [];

    public static DayToggle? current { get; private set; }

    void OnClick()
    {
        if (states.Length == 0) return;
        state = (state + 1) % states.Length;
        sprite.Name = states[state];
        current = this;
        onChange.Run();
    }

    void OnTooltip(bool show)
    {
        if (state >= hints.Length) return;
        if (show) Tooltip.Show(hints[state]);
        else Tooltip.Hide();
    }
}
