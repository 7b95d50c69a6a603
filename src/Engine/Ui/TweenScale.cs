using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Scales its object.</summary>
public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    public static TweenScale Begin(SceneObject target, float duration, Vector3 to, Ease ease = Ease.InOut) => throw new NotImplementedException();
}
