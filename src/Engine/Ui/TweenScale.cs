using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Scales its object.</summary>
public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    public static TweenScale Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) =>
        Begin<TweenScale>(target, duration, ease, tween => (tween.From, tween.To) = (tween.Value, to));

    /// <summary>What it changes, as it is now.</summary>
    public Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value; }

    private protected override void Write(float part) => Value = From + (To - From) * part;
}
