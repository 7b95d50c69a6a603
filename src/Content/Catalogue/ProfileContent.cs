using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The rules of the game that come with the program; the server's answer to a login replaces some of them.</summary>
public static class ProfileContent
{
    public static GameParamsScript Build(InventoryScript catalogue) => new()
    {
        gameTypeConfig = [.. Table.Read("modes", Mode)],
        ratingRewardsConf = new RatingConfigObj { reward = [.. Table.Read("ranks", row => Rank(row, catalogue))] },
        bonusParams = [.. Table.Read("bonuses", Bonus)],
        seasonItems = [new SeasonConfigObj { days = [.. Table.Read("calendar", Day)] }],
        clanWarConfig = new ClanWarConfig(teamMinCount: 3, warmupTime: 30, LoopMinutes: 60, BattleMinutes: 10),
        clanCreatePrice = Table.Read("values")["clan price"].Int("value"),
        playerLevelToJoinClan = Table.Read("values")["clan level"].Int("value"),
        takeSetToBRPrice = Table.Read("values")["battle royale keys"].Int("value"),
        rewardConfig = new RevarderVideoConfig(Gifts("video gifts"), Gifts("free gifts")),
        maxValues = BestValues(catalogue),
        flashitem = catalogue.itemDesc.OfType<FlashItemDesc>().First(),
        botConfig = Bots(Table.Read("values")),
        characterUpgradePrice1 = Table.Read("values")["character level prices"].Ints("value"),
        weaponsUpgradePrice1 = Table.Read("values")["weapon level prices"].Ints("value"),
        koefRank = [.. Enumerable.Range(0, Table.Read("ranks").Rows.Count + 1).Select(rank => rank * 0.05f)],
        refindPathSetings = [new(0.5f, 1, 1), new(0.2f, 1, 0.5f)],
        RimOutLineMat = new Material(MaterialKind.Outline) { RimColor = Color.Hex(0xFFB02E) },
    };

    /// <summary>Bars compare with the best weapons that players can have; of the spread it is a little more than the widest.</summary>
    static float[] BestValues(InventoryScript catalogue)
    {
        var weapons = catalogue.weaponParams.Where(weapon => weapon.UsingBullets > 0 && (!weapon.hidden || weapon.caseType != CaseType.none)).ToArray();
        return
        [
            weapons.Max(weapon => weapon.Damage[^1] * Pellets(weapon)),
            weapons.Max(weapon => weapon.AccuracyAngle) + 1,
            weapons.Max(weapon => 10 * weapon.UsingBullets / Pellets(weapon) / weapon.DeltaShotArray[0]),
            weapons.Max(weapon => weapon.clipSize[0] / weapon.UsingBullets),
            weapons.Max(weapon => weapon.Distance),
        ];

        static int Pellets(WeaponParamsObj weapon) => weapon.weaponGroup == InventoryScript.WeaponGroup.shotgun ? weapon.UsingBullets : 1;
    }

    static GameTypeConfig Mode(TableRow row)
    {
        var type = row.Name<GameType>("type");
        var numbers = ModeNumbers.For(type);
        (numbers.ratingBase, numbers.localRespLoot) = (row.Int("rating"), true);
        return new()
        {
            gametype = type,
            damegeDelay = row.Float("safe"),
            gameMaxTime = row.Int("seconds"),
            playersMax = row.Int("players"),
            needLevel = row.Int("level"),
            config = numbers,
        };
    }

    static BotConfig Bots(Table values)
    {
        var spread = values["bot spread"].Ints("value");
        return new()
        {
            botNames = Table.Read("bots", row => row["name"]),
            maxBotOflain = values["bots alone"].Int("value"),
            enemyMinAccuracy = spread[0],
            friendMinAccuracy = spread[1],
            healthStruct = [.. values["bot health"].Pairs("value").Select(pair => new BotConfig.HealthStruct(int.Parse(pair.Key), (int)pair.Value))],
            botMinAccuracy = 1.5f,
            botMaxAccuracy = 25,
            enemyAccuracyPrc = 0.2f,
            botBalanceDelay = 1,
        };
    }

    static FastInventarCnt[] Gifts(string name) => FastInventar.ParseMultiple(Table.Read("values")[name]["value"], hasCount: true);

    static RatingConfigObj.Reward Rank(TableRow row, InventoryScript catalogue)
    {
        var reward = Gift(row["reward"]);
        return new()
        {
            ratingRankLimits = row.Int("rating"),
            ratingType = row.Name<RatingType>("league"),
            item = reward.typeItem == InventarType.items ? catalogue.itemDesc[reward.indexItem] : null,
            itemcount = reward.count,
        };
    }

    static BonusParams Bonus(TableRow row) =>
        new(row["name"], row.Int("experience"), row.Name<BonusVariableType>("deed"), row.Int("times"), row["always"] == "yes");

    static SeasonConfigObj.DailyParamsObj Day(TableRow row) => new(row.Int("number"), Gift(row["gift"]), Gift(row["vip"]));

    static ItemStruct Gift(string text)
    {
        var gift = FastInventar.ParseMultiple(text, true)[0];
        return new ItemStruct { typeItem = gift.fi.Type, indexItem = gift.fi.Num, count = gift.cnt };
    }
}
