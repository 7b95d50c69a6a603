using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Fades a panel while what stands on its object's stage is turned.</summary>
public sealed class MakesWay : Component
{
    const float FadeTime = 0.15f, Faded = 0.15f, LeastWay = 1;

    public required SceneObject panel;

    void OnDrag(Vector2 delta)
    {
        if (MathF.Abs(delta.X) > LeastWay) Fade(Faded);
    }

    void OnDragEnd() => Fade(1);

    protected override void OnDisable() => panel.Get<Panel>()?.Alpha = 1;

    void Fade(float to)
    {
        if (panel.Get<TweenAlpha>()?.To != to) TweenAlpha.Begin(panel, FadeTime, to);
    }
}
