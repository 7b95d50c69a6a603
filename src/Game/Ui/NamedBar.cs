using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A quantity in words and as a bar.</summary>
public sealed class NamedBar : Component
{
    public required Label title, value;
    public required ProgressBar bar;

    /// <param name="part">Of the bar, 0 to 1.</param>
    public void Show(string text, float part) => (value.Text, bar.Value) = (text, part);
}
