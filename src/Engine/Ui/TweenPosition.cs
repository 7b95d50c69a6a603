using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Moves its object within its parent.</summary>
public sealed class TweenPosition : ValueTween<Vector3>
{
    public override Vector3 Value { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }

    private protected override Vector3 Between(Vector3 from, Vector3 to, float part) => from + (to - from) * part;

    public static TweenPosition Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) =>
        Begin(target, new TweenPosition { From = to, To = to }, duration, ease);
}
