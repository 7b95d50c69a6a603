using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Shows one picture after the other in its object's place.</summary>
public sealed class PictureWheel : Component
{
    const int PerSecond = 10;

    public required Texture[] Pictures { get; init; }

    protected override void OnUpdate() => Object.Get<Picture>()?.Texture = Pictures[(int)(Time.Real * PerSecond) % Pictures.Length];
}
