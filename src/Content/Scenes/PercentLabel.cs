using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Writes the value of its object's slider beside it.</summary>
public sealed class PercentLabel : Component
{
    public Label? Label { get; init; }

    protected override void OnStart()
    {
        Object.Get<Slider>()?.Changed.Add(this, nameof(Write));
        Write();
    }

    void Write() => Label?.Text = $"{MathF.Floor((Object.Get<Slider>()?.Value ?? 0) * 100 + 0.001f)}%";
}
