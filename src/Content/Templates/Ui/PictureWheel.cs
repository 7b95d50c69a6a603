using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Shows one picture after the other in its object's place.</summary>
public sealed class PictureWheel : Component
{
    public required Texture[] Pictures { get; init; }
    public float PerSecond { get; init; } = 10;

    protected override void OnUpdate() => Object.Get<Picture>()?.Texture = Pictures[(int)(Time.Real * PerSecond) % Pictures.Length];
}
