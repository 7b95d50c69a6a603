using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A quantity before and after a change: what is gained is green, what is lost red.</summary>
public sealed class WeaponUpgradeParams : Component
{
    public required Label value;

    /// <summary>What stays, and behind it the longer of both.</summary>
    public required ProgressBar slider, slider2;
    public required Color gained, lost;

    public void Show(float before, float after, Func<float, float> partOfBar)
    {
        value.Text = after == before ? $"{after}" : $"{before} > {after}";
        slider.Value = partOfBar(Math.Min(before, after));
        slider2.Value = partOfBar(Math.Max(before, after));
        slider2.Foreground?.Color = after < before ? lost : gained;
    }
}
