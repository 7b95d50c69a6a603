using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Says something about its object while the pointer rests on it.</summary>
public sealed class Hint : Component
{
    public string Text { get; init; } = "";

    void OnTooltip(bool show)
    {
        if (show) Tooltip.Show(Text);
        else Tooltip.Hide();
    }
}
