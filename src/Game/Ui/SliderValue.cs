using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows a slider's value as a percentage.</summary>
public class SliderValue : Component
{
    public required Label label;

    protected override void OnStart()
    {
        Object.Get<Slider>()?.Changed.Add(this, nameof(onChange));
        onChange();
    }

    void onChange()
    {
        const float error = 0.001f;            // 0.53 times 100 is a little less than 53
        label.Text = $"{MathF.Floor((Object.Get<Slider>()?.Value ?? 0) * 100 + error)}%";
    }
}
