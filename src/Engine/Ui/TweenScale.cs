using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Scales its object.</summary>
public sealed class TweenScale : ValueTween<Vector3>
{
    public override Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value; }

    private protected override Vector3 Between(Vector3 from, Vector3 to, float part) => from + (to - from) * part;

    public static TweenScale Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) =>
        Begin(target, new TweenScale { From = to, To = to }, duration, ease);
}
