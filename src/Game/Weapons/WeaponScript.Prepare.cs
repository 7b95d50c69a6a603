namespace Vantor.Game;

// What the weapon is worth in this hand: the catalogue's numbers, changed by modules and by the talent of whoever holds it.
partial class WeaponScript
{
    static readonly int[] bare = [-1, -1, -1, -1, -1, -1];

    public short Damage;
    public float DeltaShot, distance, fatalDistance, reloadPerSec;

    /// <summary>Degrees of spread: the weapon's own, and that of the present shot.</summary>
    public float WeaponAccuracy, accuarcy;

    /// <summary>For each round of a burst how far it goes aside, in halves of the spread.</summary>
    public float[] burstHitPoint = [];

    /// <summary>Aiming looks through a scope.</summary>
    public bool sniper;

    /// <summary>The silencer hides the player who shoots: his weapon shows no flash, and no map shows him.</summary>
    public bool isSilencer;

    /// <summary>The weapon's shots are hardly heard.</summary>
    public bool isQuiet;

    public bool isLaser;

    /// <summary>Gives the weapon to an avatar. One that was put away and is taken again has the magazine that was left in it.</summary>
    /// <param name="renew">fills the magazine</param>
    public void Prepare(PlayerScript holder, int id, bool renew)
    {
        if (Zolt.IS is not { } catalogue || catalogue.weaponParams.ElementAtOrDefault(id) is not { } weapon) return;
        if (owner is null) (owner, weaponId, renew) = (holder, id, true);
        currentSetup ??= holder.type == Pawn.Local && Zolt.GPS is { } profile ? WeaponLook.SetupOf(profile, id) : bare;
        weaponHashCode = encodeS64(this);
        TakeNumbers(weapon, holder);
        foreach (var part in currentSetup)
            if (catalogue.weaponSkins.ElementAtOrDefault(part) is { } module) Fit(module, weapon);
        if (catalogue.chars.ElementAtOrDefault(holder._playerChar) is { } character) Train(character.setPerk, weapon, holder.playerConfig);
        _audio?.Stop();
        WeaponLook.Apply(Object, id, currentSetup);
        if (Zolt.ASS6 is { } lights) Light(catalogue, lights);
        if (renew) (clips, bullets) = (clipSize, clipSize);
    }

    void TakeNumbers(WeaponParamsObj weapon, PlayerScript holder)
    {
        var level = holder.type == Pawn.Local ? weapon.currentLevelIndex : 0;            // the weapon's level is the player's, and not that of his bots
        Damage = (short)weapon.Damage.ElementAtOrDefault(level);
        clipSize = weapon.clipSize.ElementAtOrDefault(weapon.currentClipSizeIndex);
        burstHitPoint = [.. weapon.burstAccuracyAngleFactor];
        (WeaponAccuracy, DeltaShot, reloadPerSec) = (weapon.AccuracyAngle, weapon.DeltaShot, weapon.reloadPerSec);
        (distance, fatalDistance, sniper) = (weapon.Distance, weapon.fatalDistance, weapon.sniper);
        (isSilencer, isQuiet, isLaser) = (false, false, false);
    }

    void Fit(WSkinDescObj module, WeaponParamsObj weapon)
    {
        sniper = module switch
        {
            PricelUpgObj { type: WeaponUpgradeItemPricel.holo } => weapon.sniper,
            PricelUpgObj => true,
            LightUpgObj { type: WeaponUpgradeItemLight.light } => true,
            _ => sniper,
        };
        sniper &= weapon.weaponGroup
            is InventoryScript.WeaponGroup.assault or InventoryScript.WeaponGroup.machinegun or InventoryScript.WeaponGroup.tactical;
        isSilencer |= module is DuloUpgObj { type: WeaponUpgradeItemDulo.silencer or WeaponUpgradeItemDulo.flashhider };
        isQuiet |= module is DuloUpgObj { type: WeaponUpgradeItemDulo.silencer };
        isLaser |= module is LightUpgObj { type: WeaponUpgradeItemLight.laser };
        foreach (var (kind, value) in module.upgradeTypes) Improve(kind, value);
    }

    void Improve(WeaponUpgradeType kind, float value)
    {
        var share = value / 100;
        switch (kind)
        {
            case WeaponUpgradeType.accuracy:
                WeaponAccuracy -= WeaponAccuracy * share;
                foreach (ref var aside in burstHitPoint.AsSpan())
                    if (aside > 0) aside -= MathF.Max(aside * share, 0);
                break;
            case WeaponUpgradeType.damage:
                Damage += (short)(Damage * share);
                break;
            case WeaponUpgradeType.rateoffire:
                DeltaShot -= DeltaShot * share;
                break;
            case WeaponUpgradeType.clipsize:
                clipSize += (int)MathF.Round(2 * value);
                break;
            case WeaponUpgradeType.reloadPerSec:
                reloadPerSec += reloadPerSec * share;        // not rounded: whole seconds would leave every quick weapon as it is
                break;
            case WeaponUpgradeType.distance:
                distance += value;
                break;
        }
    }

    void Train(CharDescObj.CharPerk talent, WeaponParamsObj weapon, PlayerConfig config)
    {
        if (talent == CharDescObj.CharPerk.addclipandfalldamage) clipSize += weapon.clipSize[0];
        if (talent != CharDescObj.CharPerk.hitdamage) return;
        Damage += (short)MathF.Round(config.hitDamagePerk_Damage * Damage / 100);
        WeaponAccuracy -= WeaponAccuracy * config.hitDamagePerk_Accuracy / 100;
    }
}
