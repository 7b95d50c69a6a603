namespace Vantor.Engine.Ui;

/// <summary>Fades its object's panel or widget.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; }
    public float To { get; set; }

    public static TweenAlpha Begin(SceneObject target, float duration, float to, Ease ease = Ease.InOut) => throw new NotImplementedException();
}
