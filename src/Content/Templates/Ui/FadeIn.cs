using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Lets a window appear rather than jump into view.</summary>
public sealed class FadeIn : Component
{
    const float Seconds = 0.12f;

    protected override void OnEnable()
    {
        if (Object.Get<Panel>() is not { } panel) return;
        panel.Alpha = 0;
        TweenAlpha.Begin(Object, Seconds, 1, Ease.Out);
    }
}
