using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The rules of the game that come with the program; the server's answer to a login replaces some of them.</summary>
public static class ProfileContent
{
    const float SafeSeconds = 3;         // after the player has appeared

    /// <summary>The most rating that a battle moves is 0 where nobody is beaten.</summary>
    static readonly (GameType Type, int Seconds, int Players, int Level, int Rating)[] modes =
    [
        (GameType.survival, 900, 4, 1, 0),
        (GameType.shooter, 300, 10, 1, 20),
        (GameType.teams, 420, 10, 1, 20),
        (GameType.mission, 900, 1, 1, 0),
        (GameType.captureTheFlag, 480, 10, 2, 20),
        (GameType.dominating, 480, 10, 2, 20),
        (GameType.bomb, 600, 10, 3, 20),
        (GameType.clanwar, 600, 10, 5, 20),
        (GameType.gungame, 420, 10, 2, 20),
        (GameType.battleRoyale, 900, 20, 4, 20),
    ];

    public static GameParamsScript Build(InventoryScript catalogue) => new()
    {
        gameTypeConfig =
        [
            .. modes.Select(mode => new GameTypeConfig
            {
                gametype = mode.Type,
                damegeDelay = SafeSeconds,
                gameMaxTime = mode.Seconds,
                playersMax = mode.Players,
                needLevel = mode.Level,
                config = new GameTypeConfigObj { ratingBase = mode.Rating },
            }),
        ],
        ratingRewardsConf = new RatingConfigObj { reward = [.. Table.Read("ranks", row => Rank(row, catalogue))] },
        bonusParams = [.. Table.Read("bonuses", Bonus)],
        seasonItems = [new SeasonConfigObj { days = [.. Table.Read("calendar", Day)] }],
        clanWarConfig = new ClanWarConfig(teamMinCount: 3, warmupTime: 30, LoopMinutes: 60, BattleMinutes: 10),
        rewardConfig = new RevarderVideoConfig(Gifts("video gifts"), Gifts("free gifts")),
        flashitem = catalogue.itemDesc.OfType<FlashItemDesc>().First(),
        botConfig = new BotConfig { maxBotOflain = 9 },
        characterUpgradePrice1 = Table.Read("values")["character level prices"].Ints("value"),
        weaponsUpgradePrice1 = Table.Read("values")["weapon level prices"].Ints("value"),
        koefRank = [.. Enumerable.Range(0, Table.Read("ranks").Rows.Count + 1).Select(rank => rank * 0.05f)],
        refindPathSetings = [new(0.5f, 1, 1), new(0.2f, 1, 0.5f)],
        RimOutLineMat = new Material(MaterialKind.Outline) { RimColor = Color.Hex(0xFFB02E) },
    };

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
        return new ItemStruct { typeItem = (InventarType)gift.fi.Type, indexItem = gift.fi.Num, count = gift.cnt };
    }
}
