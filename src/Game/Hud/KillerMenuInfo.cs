using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The killer's card: who it was, how much he had left, and with what he did it.</summary>
public class KillerMenuInfo : Component
{
    /// <summary>All that is told of a player; in its place stands one line when nobody is to blame.</summary>
    public required SceneObject killer;

    public required Label mishap;

    public required Label killerNick, killerHP, killerLvl, killerWeaponName, YouVersuskillerLabel;
    public required Picture killerRank, killerWeaponTx;

    /// <summary>Takes the colour of the weapon's rarity.</summary>
    public required Sprite killerWeaponRareSprite;

    /// <summary>What is mounted on the weapon.</summary>
    public required Picture[] killerWeaponModulesTx;

    /// <summary>Take the colours of their rarity.</summary>
    public required Sprite[] killerWeaponModulesRareSprite;
}
