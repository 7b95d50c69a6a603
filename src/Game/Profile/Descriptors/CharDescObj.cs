using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A character to play.</summary>
public sealed class CharDescObj : IAsset
{
    public enum CharPerk { none, explosion, regeneration, sniperArmor, bonusMoney, additems, addclipandfalldamage, hitdamage }

    public int id;
    public int order;

    /// <summary>For each level that it has been trained to.</summary>
    public int[] health = [100];

    /// <summary>The first is the one it begins with, and names it.</summary>
    public SkinDescObj[] skins = [];

    public DressDescObj[] dress = [];
    public float armor;
    public CharPerk setPerk;
    public float perkAmmount;

    public string localizedName => Localize.skinName[skins[0].id];
}
