using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Moves its object within its parent.</summary>
public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    public static TweenPosition Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) =>
        Begin<TweenPosition>(target, duration, ease, tween => (tween.From, tween.To) = (tween.Value, to));

    /// <summary>What it changes, as it is now.</summary>
    public Vector3 Value { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }

    private protected override void Write(float part) => Value = From + (To - From) * part;
}
