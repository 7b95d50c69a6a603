using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// The one look of all screens. These are plain defaults; the game's content puts its own values in before it builds a screen.
/// </summary>
public sealed record Theme
{
    public static Theme Current { get; set; } = new();

    /// <summary>What everything else lies on.</summary>
    public Color Panel { get; init; } = Color.Hex(0x202020, 0.85f);

    /// <summary>A row or a card on a panel.</summary>
    public Color Raised { get; init; } = Color.Hex(0x303030);

    /// <summary>A button without a meaning of its own.</summary>
    public Color Control { get; init; } = Color.Hex(0x484848);

    /// <summary>A groove: where one types, and the unfilled part of a bar.</summary>
    public Color Sunk { get; init; } = Color.Hex(0x101010, 0.9f);

    /// <summary>What is chosen, new or important.</summary>
    public Color Accent { get; init; } = Color.Hex(0xE0E0E0);
    public Color Go { get; init; } = Color.Hex(0x40A040);
    public Color Danger { get; init; } = Color.Hex(0xC04040);
    public Color Text { get; init; } = Color.White;
    public Color QuietText { get; init; } = Color.Hex(0xA0A0A0);
    public Color DarkText { get; init; } = Color.Hex(0x202020);

    /// <summary>Dims what lies below a dialog.</summary>
    public Color Backdrop { get; init; } = Color.Black.WithAlpha(0.6f);

    public int SmallText { get; init; } = 15;
    public int NormalText { get; init; } = 18;
    public int LargeText { get; init; } = 22;
    public int TitleText { get; init; } = 26;
    public int HugeText { get; init; } = 40;

    /// <summary>The distance between things; larger ones are its multiples.</summary>
    public int Space { get; init; } = 8;

    /// <summary>What buttons and choices sound like.</summary>
    public SoundClip? Click { get; init; }

    /// <summary>A raised button of one colour with its four looks. Pressed it sinks onto its edge.</summary>
    public ButtonStyle ButtonOf(Color face)
    {
        var text = TextOn(face);
        return new ButtonStyle(
            new ButtonLook(face, text, "box"),
            new ButtonLook(Lighter(face, 0.14f), text, "box"),
            new ButtonLook(Darker(face, 0.1f), text, "box-down", new Vector2(0, -2)),
            new ButtonLook(Raised.WithAlpha(0.7f), QuietText.WithAlpha(0.7f), "box"));
    }

    /// <summary>A row or a card: its face lights up under the pointer, and its texts keep their own colours.</summary>
    public ButtonStyle QuietButton(Color face) => new(
        new ButtonLook(face.WithAlpha(face.A * 0.75f)),
        new ButtonLook(Lighter(face, 0.16f)),
        new ButtonLook(Darker(face, 0.15f)),
        new ButtonLook(face.WithAlpha(face.A * 0.35f)));

    /// <summary>Letters that can be read on a colour.</summary>
    public Color TextOn(Color face) => face.R * 0.3f + face.G * 0.59f + face.B * 0.11f > 0.66f ? DarkText : Text;

    static Color Lighter(Color color, float part) => Color.Lerp(color, Color.White, part).WithAlpha(color.A);
    static Color Darker(Color color, float part) => Color.Lerp(color, Color.Black, part).WithAlpha(color.A);
}
