using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The item that can be thrown or used: how many, and how long until the next.</summary>
public class HUDItem : Component
{
    Shown<int> count;

    public required Picture itemIco;
    public required Label granadeCount;

    /// <summary>Covers the item while it cannot be used.</summary>
    public required Sprite detectorUseGranade;

    /// <param name="wait">Seconds until it can be used again.</param>
    public void Show(int left, float wait)
    {
        if (count.Changes(left)) granadeCount.Text = left > 0 ? $"{left}" : "";
        detectorUseGranade.Fill = left < 1 ? 1 : Math.Clamp(wait / 2, 0, 1);
    }
}
