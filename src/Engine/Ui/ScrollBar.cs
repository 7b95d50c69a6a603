using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Shows and sets which part of a longer content is seen. Its foreground is the thumb; it hides when there is nothing to scroll.
/// </summary>
public sealed class ScrollBar : Slider
{
    const float ShortestThumb = 24;

    float size = 1;
    float grip;                                // from the thumb's start to where it was taken

    /// <summary>The part of the content that is seen, 0 to 1: the length of the thumb.</summary>
    public float Size
    {
        get => size;
        set
        {
            size = float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1);
            Arrange();
        }
    }

    internal ScrollView? View { get; set; }

    internal void Show(float value, float part)
    {
        if (part != size) Size = part;
        Value = value;
    }

    private protected override void Tell()
    {
        View?.BarMoved(this);
        base.Tell();
    }

    float Length => Track is { } track ? Upright ? track.Size.Y : track.Size.X : 0;
    float ThumbLength => Math.Min(Length, Math.Max(ShortestThumb, Length * size));

    public override void Arrange()
    {
        if (!Attached || Foreground is not { } thumb || Background is not { } background || Track is not { } track) return;
        thumb.Visible = background.Visible = size < 0.999f;
        var length = ThumbLength;
        var middle = (Length - length) * (Reversed ? 1 - Value : Value) + length / 2;
        if (Upright) thumb.Height = (int)length;
        else thumb.Width = (int)length;
        var shift = new Vector3((thumb.Pivot.Part - new Vector2(0.5f)) * new Vector2(thumb.Width, thumb.Height), 0);
        thumb.Transform.LocalPosition = shift + On(track, middle);
    }

    private protected override void OnPress(bool down)
    {
        if (!down || !Enabled) return;
        var taken = ValueAt(Touch.Position) * Length;
        var start = (Length - ThumbLength) * Value;
        var onThumb = taken >= start && taken <= start + ThumbLength;
        grip = onThumb ? taken - start : ThumbLength / 2;
        if (!onThumb) Follow();
    }

    private protected override void Follow()
    {
        var free = Length - ThumbLength;
        if (free > 0) Value = (ValueAt(Touch.Position) * Length - grip) / free;
    }
}
