using Vantor.Game;

namespace Vantor.Content;

static class Weapons
{
    const float SteadyShare = 0.3f;      // the share of the spread that remains once a player has not shot for a moment
    const float Quickness = 5;           // a pause of half a second, and shots go straight again
    const float Straight = 1;            // degrees: whoever aims with less sees a line, and no sector
    const float Bullet = 500, Rocket = 25;           // blocks a second: whoever leads a target counts on it

    public static WeaponParamsObj Read(TableRow row)
    {
        var group = row.Name<InventoryScript.WeaponGroup>("group");
        var isMelee = group == InventoryScript.WeaponGroup.melee;
        var isShotgun = group == InventoryScript.WeaponGroup.shotgun;
        var rarity = row.Name<RareType>("rarity");
        var isLauncher = group == InventoryScript.WeaponGroup.special;
        var rounds = row.Int("rounds");                  // the table counts shots, the game rounds
        var most = row.Int("most") * rounds;
        var half = (most + 1) / 2;
        var (shot, reload, spread, range) = (row.Float("shot"), row.Float("reload"), row.Float("spread"), row.Float("range"));
        return new WeaponParamsObj
        {
            icon = CatalogueContent.Icon($"Weapons/{row["model"]}"),
            hudicon = new TexureRef($"{GameContent.Shapes}{row["model"]}.png"),
            go = new GORef($"Weapons/{row["model"]}"),
            weaponGroup = group,
            weaponType = isMelee ? Figure.Blade : group == InventoryScript.WeaponGroup.pistol ? Figure.OneHand : Figure.TwoHands,

            UsingBullets = rounds,
            clipSize = [row.Int("clip") * rounds],
            maxAmount = most,
            initialAmountArray = [half],
            puckupAmount = half,
            reloadTime = [reload],
            reloadPerSec = reload,

            typeBurst = Pattern(row),
            burstAccuracyAngleFactor = row["pattern"] == "burst" ? [0, 1, -1] : [],
            DeltaShotArray = [shot],
            Damage = [.. row.Ints("damage").Select(damage => (float)damage)],
            Distance = range,
            fatalDistance = range,
            flySpeed = isLauncher ? Rocket : Bullet,
            gibs = isLauncher,

            delayFirstShot = 0,
            minAccuracyAngle = spread * SteadyShare,
            AccuracyAngle = spread,
            AccuracyOffset = isShotgun ? 0 : 0.5f,
            AccuracyRestore = Quickness,
            showAccuracy = spread > 0,
            TypeShootingSectorRestangle = spread < Straight,
            sniper = group == InventoryScript.WeaponGroup.tactical,
            heavy = group == InventoryScript.WeaponGroup.machinegun,

            needLevel = row.Int("level"),
            order = row.Int("level"),
            price = row.Int("price"),
            hidden = row.Int("price") == 0,
            rareType = rarity,
            caseType = rarity switch
            {
                RareType.rare => CaseType.rareCase,
                RareType.legendary => CaseType.legendaryCase,
                _ => CaseType.none,
            },
        };
    }

    static InventoryScript.TypeBurst Pattern(TableRow row) => row["pattern"] switch
    {
        "single" => InventoryScript.TypeBurst.Default,
        "burst" => InventoryScript.TypeBurst.withPhysicsBurst,
        "fan" => InventoryScript.TypeBurst.withPhysicsFan,
        "spray" => InventoryScript.TypeBurst.withPhysicsShootgun,
        _ => throw row.Fault("pattern", "it is none of single, burst, fan and spray"),
    };

    /// <summary>Skins are made for one weapon; sights, silencers and the like go on every gun.</summary>
    public static bool Fits(WSkinDescObj part, WeaponParamsObj weapon) =>
        part.weaponParams is { } only ? only == weapon : TakesModules(weapon.weaponGroup);

    public static bool TakesModules(InventoryScript.WeaponGroup group) =>
        group is not (InventoryScript.WeaponGroup.melee or InventoryScript.WeaponGroup.special);
}
