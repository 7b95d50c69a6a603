using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Dark slate, one warm accent, green for go and red for danger.</summary>
public static class GameTheme
{
    /// <summary>What screens darken to.</summary>
    public static readonly Color Night = Color.Hex(0x0E1420);

    public static Theme Create() => new()
    {
        Panel = Color.Hex(0x1B2430, 0.85f),
        Raised = Color.Hex(0x273344),
        Control = Color.Hex(0x3A4B62),
        Sunk = Color.Hex(0x10161F, 0.9f),
        Accent = Color.Hex(0xFFB02E),
        Go = Color.Hex(0x4CC25B),
        Danger = Color.Hex(0xE5544B),
        Text = Color.Hex(0xF3F6FA),
        QuietText = Color.Hex(0x9FB0C3),
        DarkText = Color.Hex(0x1B2430),
        Backdrop = Color.Hex(0x0A0F16, 0.65f),
        Rarity = [Color.Hex(0x9FB0C3), Color.Hex(0x4CC25B), Color.Hex(0x3F86D6), Color.Hex(0xA35DE0), Color.Hex(0xFFB02E)],
        SmallText = 15,
        NormalText = 18,
        LargeText = 22,
        TitleText = 26,
        HugeText = 40,
        Space = 8,
        Click = Assets.Load<SoundClip>("Sounds/click"),
    };
}
