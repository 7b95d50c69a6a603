namespace Vantor.Engine.Ui;

/// <summary>Fades its object's panel, or its widget if it has none.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; }
    public float To { get; set; }

    public static TweenAlpha Begin(SceneObject target, float duration, float to, Ease ease = Ease.InOut) =>
        Begin<TweenAlpha>(target, duration, ease, tween => (tween.From, tween.To) = (tween.Value, to));

    /// <summary>What it changes, as it is now.</summary>
    public float Value
    {
        get => Object.Get<Panel>()?.Alpha ?? Object.Get<Widget>()?.Alpha ?? 1;
        set
        {
            if (Object.Get<Panel>() is { } panel) panel.Alpha = value;
            else Object.Get<Widget>()?.Alpha = value;
        }
    }

    private protected override void Write(float part) => Value = From + (To - From) * part;
}
