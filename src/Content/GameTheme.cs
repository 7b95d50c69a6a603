using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Dark slate, one warm accent, green for go and red for danger.</summary>
public static class GameTheme
{
    /// <summary>What screens darken to.</summary>
    public static readonly Color Night = Color.Hex(0x0E1420);

    /// <summary>Around an island on a map.</summary>
    public static readonly Color Sea = Color.Hex(0x4786BC);

    /// <summary>The sides of a battle, and what protects a player.</summary>
    public static readonly Color RedTeam = Color.Hex(0xC8443C), BlueTeam = Color.Hex(0x2F6FB8), Armour = Color.Hex(0x5FA5EE);

    /// <summary>How rare a thing is. Names are written in these colours too, so they are lighter than those of buttons.</summary>
    public static readonly InventoryScript.rareColors[] Rarity =
    [
        new(RareType.standart, Color.Hex(0x9FB0C3)), new(RareType.rare, Color.Hex(0x5FA5EE)),
        new(RareType.legendary, Color.Hex(0xFFB02E)), new(RareType.secret, Color.Hex(0xF2706B)),
    ];

    public static Theme Create() => new()
    {
        Panel = Color.Hex(0x1B2430, 0.85f),
        Raised = Color.Hex(0x31425A),
        Control = Color.Hex(0x455A77),
        Sunk = Color.Hex(0x10161F, 0.9f),
        Accent = Color.Hex(0xFFB02E),
        Go = Color.Hex(0x4CC25B),
        Danger = Color.Hex(0xE5544B),
        Text = Color.Hex(0xF3F6FA),
        QuietText = Color.Hex(0x9FB0C3),
        DarkText = Color.Hex(0x1B2430),
        Backdrop = Color.Hex(0x0A0F16, 0.65f),
        SmallText = 15,
        NormalText = 18,
        LargeText = 22,
        TitleText = 26,
        HugeText = 40,
        Space = 8,
        Click = Assets.Load<SoundClip>("Sounds/click"),
    };
}
