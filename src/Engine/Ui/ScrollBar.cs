namespace Vantor.Engine.Ui;

/// <summary>Shows and sets which part of a longer content is seen.</summary>
public sealed class ScrollBar : Slider
{
    /// <summary>The part of the content that is seen, 0 to 1: the length of the thumb.</summary>
    public float Size { get; set; } = 1;
}
