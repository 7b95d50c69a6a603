using Vantor.Game;

namespace Vantor.Content;

static class Weapons
{
    const int Pellets = 6;               // of a shotgun's shot; each does the damage of the table
    const float Bullet = 500, Rocket = 25;           // blocks a second: who leads a target counts on it

    public static WeaponParamsObj Read(TableRow row)
    {
        var group = row.Name<InventoryScript.WeaponGroup>("group");
        var isMelee = group == InventoryScript.WeaponGroup.melee;
        var isShotgun = group == InventoryScript.WeaponGroup.shotgun;
        var isLauncher = group == InventoryScript.WeaponGroup.special;
        var rounds = isMelee ? 0 : isShotgun ? Pellets : 1;              // the table counts shots
        var most = row.Int("most") * rounds;
        var half = (most + 1) / 2;
        var (shot, reload, spread, range) = (row.Float("shot"), row.Float("reload"), row.Float("spread"), row.Float("range"));
        return new WeaponParamsObj
        {
            icon = CatalogueContent.Icon($"Weapons/{row["model"]}"),
            hudicon = CatalogueContent.Icon($"Weapons/{row["model"]}"),
            go = new GORef($"Weapons/{row["model"]}"),
            weaponGroup = group,
            weaponType = isMelee || group == InventoryScript.WeaponGroup.pistol ? Figure.OneHand : Figure.TwoHands,

            UsingBullets = rounds,
            clipSize = [row.Int("clip") * rounds],
            maxAmount = most,
            initialAmountArray = [half],
            puckupAmount = half,
            reloadTime = [reload],
            reloadPerSec = reload,

            typeBurst = isShotgun ? InventoryScript.TypeBurst.withPhysicsShootgun : InventoryScript.TypeBurst.Default,
            DeltaShotArray = [shot],
            Damage = [.. row.Ints("damage").Select(damage => (float)damage)],
            Distance = range,
            fatalDistance = isMelee ? range : range * 0.6f,
            flySpeed = isLauncher ? Rocket : Bullet,
            gibs = isLauncher,

            minAccuracyAngle = spread / 2,
            AccuracyAngle = spread,
            AccuracyOffset = isShotgun ? 0 : 0.5f,
            showAccuracy = spread > 0,
            sniper = group == InventoryScript.WeaponGroup.tactical,
            heavy = group == InventoryScript.WeaponGroup.machinegun,

            needLevel = row.Int("level"),
            order = row.Int("level"),
            price = row.Int("price"),
            hidden = row.Int("price") == 0,
            rareType = row.Name<RareType>("rarity"),
        };
    }

    /// <summary>Skins are made for one weapon; sights, silencers and the like go on every gun.</summary>
    public static bool Fits(WSkinDescObj part, WeaponParamsObj weapon) =>
        part.weaponParams is { } only
            ? only == weapon
            : weapon.weaponGroup is not (InventoryScript.WeaponGroup.melee or InventoryScript.WeaponGroup.special);
}
