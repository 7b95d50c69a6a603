namespace Vantor.Engine.Ui;

/// <summary>The edges of a picture that keep their size while its middle stretches.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public Border(float all) : this(all, all, all, all) { }
}
