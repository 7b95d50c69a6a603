using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A text. Codes in square brackets colour and style it; see <see cref="Ui.Markup"/>.</summary>
public sealed class Label : Widget
{
    string text = "";
    int size = 18;
    FontStyle style = FontStyle.Bold;
    Color? top, bottom;
    TextAlignment alignment;
    TextOverflow overflow;
    Vector2 spacing;
    bool markup = true, shadow = true;

    /// <summary>None counts as empty.</summary>
    public string? Text { get => text; set => Change(ref text, value ?? ""); }

    /// <summary>Height of the letters in units.</summary>
    public int Size { get => size; set => Change(ref size, Math.Clamp(value, 1, 400)); }

    public FontStyle Style { get => style; set => Change(ref style, value); }

    /// <summary>Colours at the top and the bottom of each line, multiplied with <see cref="Widget.Color"/>.</summary>
    public Color? GradientTop { get => top; set => Change(ref top, value); }
    public Color? GradientBottom { get => bottom; set => Change(ref bottom, value); }

    public TextAlignment Alignment { get => alignment; set => Change(ref alignment, value); }
    public TextOverflow Overflow { get => overflow; set => Change(ref overflow, value); }

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Off shows the codes as they are written.</summary>
    public bool Markup { get => markup; set => Change(ref markup, value); }

    public bool Shadow { get => shadow; set => Change(ref shadow, value); }

    /// <summary>Of the text as it is drawn.</summary>
    public Vector2 PrintedSize => throw new NotImplementedException();

    /// <summary>The lines that a text takes in this label's letters.</summary>
    public IReadOnlyList<string> Wrap(string text, float width) => throw new NotImplementedException();
}
