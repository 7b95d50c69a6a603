using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Says something about its object while the pointer rests on it.</summary>
public sealed class Hint : Component
{
    /// <summary>Its text, or the key of one.</summary>
    public string Text { get; init; } = "";

    void OnTooltip(bool show)
    {
        if (show) Tooltip.Show(Localize.T(Text));
        else Tooltip.Hide();
    }
}
