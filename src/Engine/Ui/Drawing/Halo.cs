namespace Vantor.Engine.Ui;

/// <summary>What lies around a letter, in pixels: a firm edge, a soft shadow, or nothing.</summary>
readonly record struct Halo(float Edge, int Blur)
{
    public bool Any => Edge > 0 || Blur > 0;
    public int Margin => (int)MathF.Ceiling(Edge) + Blur * 3;
}
