using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Moves its object within its parent.</summary>
public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    public static TweenPosition Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) => throw new NotImplementedException();
}
