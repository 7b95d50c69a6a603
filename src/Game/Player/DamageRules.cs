namespace Vantor.Game;

/// <summary>What of a hit reaches an avatar: the mode spares friends, distance and armour take their share.</summary>
public static class DamageRules
{
    /// <summary>A hit so far below the world lands whoever dealt it: one has fallen out, or the zone of a battle royale burns.</summary>
    public const float BelowWorld = -100;

    const float Feet = 0.3f;

    public static bool Spares(PlayerScript victim, DamageMessage hit, GameRules rules)
    {
        if (hit.damagePos.Y <= BelowWorld || hit.id_killer == DamageMessage.Environment) return false;
        if (hit.id_killer == victim.onlineId) return true;
        if (rules.Mode == GameMode.cooperative && hit.id_killer > DamageMessage.NoKiller) return true;
        return rules.SparesOwnSide && hit.team == victim.team;
    }

    /// <summary>Long-range weapons are weak near by, shotguns far away.</summary>
    public static short AtDistance(short damage, WeaponParamsObj weapon, float distance, GameParamsScript tuning)
    {
        var share = weapon.weaponGroup switch
        {
            InventoryScript.WeaponGroup.tactical when distance < weapon.Distance * tuning.coeffMinDist => tuning.coeffMinDistDamage,
            InventoryScript.WeaponGroup.tactical => Math.Min(distance / (weapon.Distance * tuning.coeffMiddleDist), 1),
            InventoryScript.WeaponGroup.shotgun when distance > weapon.Distance / 2 => weapon.Distance / 2 / distance,
            _ => 1,
        };
        return (short)(damage * share);
    }

    /// <param name="height">Of the hit above the feet, as a share of the body's.</param>
    public static short ThroughArmour(short damage, CharDescObj? character, DressScript? dress, float height, WeaponParamsObj? weapon)
    {
        if (character is { armor: > 0 }) damage = Less(damage, character.armor);
        if (dress is null) return damage;
        var boots = height < Feet ? dress.ado[2] : null;
        return (boots ?? dress.ado[1]) is { } piece ? Through(piece, damage, dress.setKind, weapon) : damage;
    }

    /// <summary>A whole set takes more from the kind of weapon that it was made against.</summary>
    static short Through(ArmorDescObj piece, short damage, ArmorDescObj.SetKind worn, WeaponParamsObj? weapon)
    {
        var left = Less(damage, piece.armor);
        var helps = worn != ArmorDescObj.SetKind.None && piece.setKind == worn && weapon is not null && (int)piece.setPerk == (int)weapon.weaponGroup;
        return helps ? Less(left, piece.perkAmmount) : left;
    }

    static short Less(short damage, float percent) => (short)((100 - percent) * damage * 0.01f);

    /// <summary>Some characters bear long-range rifles better than others.</summary>
    public static short Softened(short damage, short weaponType, Pawn? killer, CharDescObj? character)
    {
        var isSniped = weaponType >= 0 && killer is PlayerScript { weaponGOScript.sniper: true };
        if (!isSniped || character is not { setPerk: CharDescObj.CharPerk.sniperArmor }) return damage;
        return (short)(damage - (int)Math.Max(character.perkAmmount * damage, 0));
    }
}
