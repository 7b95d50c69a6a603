namespace Vantor.Engine.Ui;

/// <summary>Fades its object's panel, or its widget if it has none.</summary>
public sealed class TweenAlpha : ValueTween<float>
{
    public override float Value
    {
        get => Object.Get<Panel>()?.Alpha ?? Object.Get<Widget>()?.Alpha ?? 1;
        set
        {
            if (Object.Get<Panel>() is { } panel) panel.Alpha = value;
            else Object.Get<Widget>()?.Alpha = value;
        }
    }

    private protected override float Between(float from, float to, float part) => from + (to - from) * part;

    public static TweenAlpha Begin(SceneObject target, float duration, float to, Ease ease = Ease.InOut) =>
        Begin(target, new TweenAlpha { From = to, To = to }, duration, ease);
}
