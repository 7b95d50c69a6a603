namespace Vantor.Engine.Ui;

/// <summary>Colours its object's widget.</summary>
public sealed class TweenColor : Tween
{
    public Color From { get; set; }
    public Color To { get; set; }

    public static TweenColor Begin(SceneObject target, float duration, Color to, Ease ease = Ease.InOut) =>
        Begin<TweenColor>(target, duration, ease, tween => (tween.From, tween.To) = (tween.Value, to));

    /// <summary>What it changes, as it is now.</summary>
    public Color Value
    {
        get => Object.Get<Widget>()?.Color ?? Color.White;
        set => Object.Get<Widget>()?.Color = value;
    }

    private protected override void Write(float part) => Value = Color.Lerp(From, To, part);
}
