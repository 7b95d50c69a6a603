namespace Vantor.Engine.Ui;

/// <summary>Colours its object's widget.</summary>
public sealed class TweenColor : Tween
{
    public Color From { get; set; }
    public Color To { get; set; }

    public static TweenColor Begin(SceneObject target, float duration, Color to, Ease ease = Ease.InOut) => throw new NotImplementedException();
}
