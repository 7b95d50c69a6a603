namespace Vantor.Engine.Ui;

/// <summary>Colours its object's widget.</summary>
public sealed class TweenColor : ValueTween<Color>
{
    public override Color Value
    {
        get => Object.Get<Widget>()?.Color ?? Color.White;
        set => Object.Get<Widget>()?.Color = value;
    }

    private protected override Color Between(Color from, Color to, float part) => Color.Lerp(from, to, part);
}
