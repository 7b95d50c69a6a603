using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What arrives with the downloaded bundles: an object that holds each one's assets, and single models.</summary>
public static class AssetHolders
{
    public static void Register()
    {
        Register("Assets2", () => new AssetsScript2
        {
            gameItemsTex = Icons("items", row => $"Items/{row["icon"]}"),
            specItemsInvTex = Icons("special-items", row => row["icon"]),
            inventarSkinsTex = Icons("skins", CatalogueContent.Character),
            inventarClothesHeadTex = Icons("clothes", row => $"Clothes/{row["icon"]}"),
            bonusTex = Icons("bonuses", row => $"Marks/{row["icon"]}"),
            ligaTex = [.. Ranks().Select(rank => Icon($"Marks/rank-{rank}")).OfType<Texture>()],
            moneyIcon = [Icon("Items/coin")],
            frags = Icon("Marks/skull"),
            kills = Icon("Marks/target"),
            mission = Icon("Marks/mission"),
        });
        Register("Assets3", () => new AssetsScript3
        {
            transportTemplates = [CarTemplate.Car],
            gameItemsGO = ItemTemplates.Build(),
            specItemsGO = ItemTemplates.BuildSpecial(),
            darkness = ScreenCovers.Edges(),
            underWaterTex = ScreenCovers.Water(),
            white = ScreenCovers.White(),
            boostsSctruct = BoostShapes.Build(),
            moneyStracts = MoneyHeaps.Build(),
            relayObjects = [LostWeapon.Build(), LostWeapon.Thing(), .. LostWeapon.Rewards(), .. Charges.KnownToRooms, .. DeviceTemplates.KnownToRooms, CarTemplate.Car],
            sparksGroundBullet = BattleEffects.SparksOnGround(),
            sparksMetal = BattleEffects.SparksOnMetal(),
            laserDot = BattleEffects.LaserDot(),
            bulletHole = BattleEffects.BulletHole(),
            bloodSplashFromBullets = [BattleEffects.SmallSplash(6), BattleEffects.SmallSplash(9), BattleEffects.SmallSplash(12)],
            bloodSplash = BattleEffects.LargeSplash(),
            bloodGibs = BattleEffects.Gibs(),
            explosion = BattleEffects.Explosion(),
            TickZone = new Template(DeviceTemplates.Tick()),
            flagCapturedEffect = BattleEffects.Confetti(),
            leadMat = new Material(MaterialKind.Lit) { Color = new Color(1.7f, 1.2f, 0.3f) },
            fireworks = BattleEffects.Fireworks(),
        });
        Register("Assets5", () => new AssetBundle5
        {
            playerModel = AvatarTemplate.Build(),
            playerDress = ClothesTemplates.Build(),
            rta = Figure.Moves,
            relayObjects = MonsterTemplates.Build(),
        });
        Register("Assets6", () => new AssetsScript6
        {
            flashLight = BattleEffects.Lamp(),
            laserLight = BattleEffects.WeaponLight("laser light", Color.Hex(0xFF3B30), range: 3, intensity: 2, ahead: 0.8f),
            sniperLight = BattleEffects.WeaponLight("sniper light", Color.Hex(0xFFFFFF), range: 1, intensity: 0.7f, ahead: 0.2f),
        });
        Register("Assets7", () => new AssetsScript7());
        WeaponPaint.Register();
        WeaponTemplates.Register();
        RegisterModels(Table.Read("clothes", row => $"Clothes/{row["icon"]}"));
        RegisterModels(Table.Read("skins", CatalogueContent.Character));
        RegisterModels(Table.Read("weapon-parts").Rows.Where(row => row["group"] != "skin").Select(row => row["icon"]));
    }

    /// <summary>The numbers of the ranks: one more than there are limits between them.</summary>
    static IEnumerable<int> Ranks() => Enumerable.Range(0, Table.Read("ranks").Rows.Count + 1);

    static void Register(string bundle, Func<AssetBase> holder) =>
        Assets.Register(bundle, () => new SceneObject(bundle) { Parts = { holder() } });

    /// <summary>Registers models by their paths, and by their mere names, under which references look for them.</summary>
    static void RegisterModels(IEnumerable<string> drawings)
    {
        foreach (var path in drawings)
            foreach (var name in (string[])[path, Path.GetFileName(path)]) Assets.Register(name, () => Models.Build(path));
    }

    /// <summary>The icons of a table's rows, by their numbers.</summary>
    static Texture?[] Icons(string table, Func<TableRow, string> drawing) => Table.Read(table, row => Icon(drawing(row)));

    static Texture? Icon(string drawing) => Assets.Load<Texture>($"Icons/{drawing}");
}
