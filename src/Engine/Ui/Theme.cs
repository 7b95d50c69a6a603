namespace Vantor.Engine.Ui;

/// <summary>The one look of all screens; the game's content puts its own values in.</summary>
public sealed record Theme
{
    public static Theme Current { get; set; } = new();

    public Color Panel { get; init; } = Color.Hex(0x202020, 0.85f);
    public Color Raised { get; init; } = Color.Hex(0x303030);
    public Color Edge { get; init; } = Color.Hex(0x101010);
    public Color Accent { get; init; } = Color.Hex(0xE0E0E0);
    public Color Go { get; init; } = Color.Hex(0x40A040);
    public Color Danger { get; init; } = Color.Hex(0xC04040);
    public Color Text { get; init; } = Color.White;
    public Color QuietText { get; init; } = Color.Hex(0xA0A0A0);

    /// <summary>From common to the rarest.</summary>
    public IReadOnlyList<Color> Rarity { get; init; } = [Color.Hex(0xA0A0A0)];

    public int SmallText { get; init; } = 15;
    public int NormalText { get; init; } = 18;
    public int LargeText { get; init; } = 22;
    public int TitleText { get; init; } = 26;
    public int HugeText { get; init; } = 40;

    /// <summary>The distance between things; larger ones are its multiples.</summary>
    public int Space { get; init; } = 8;
    public int Corner { get; init; } = 8;
    public int EdgeHeight { get; init; } = 3;

    /// <summary>A button of one colour with its four looks.</summary>
    public ButtonStyle ButtonOf(Color face) => throw new NotImplementedException();
}
