using Vantor.Engine;

namespace Vantor.Game;

// The rules of the game. The first scene sets the records, the login replaces some of the values.
partial class GameParamsScript
{
    // ---- records of the scene ----

    public RatingConfigObj ratingRewardsConf = new();
    public List<GameTypeConfig> gameTypeConfig = [];
    public List<BonusParams> bonusParams = [];
    public List<SeasonConfigObj> seasonItems = [];
    public ClanWarConfig clanWarConfig = new();
    public RevarderVideoConfig rewardConfig = new([], []);
    public BotConfig botConfig = new();

    /// <summary>By rank: the share by which a win brings less rating, and a defeat costs more.</summary>
    public float[] koefRank = [];

    /// <summary>How often bots and monsters plan their way anew: usually, and while they look for one.</summary>
    public List<RefindPathSetings> refindPathSetings = [];

    public readonly record struct RefindPathSetings(float refindPathPeriod, float distanceToMyPosition, float distanceToOldTargetPosition);

    public FlashItemDesc? flashitem;
    public Material? RimOutLineMat;
    public bool useLightToShot = true;

    /// <summary>No blood and no pieces of bodies.</summary>
    public bool child;

    public int[] weaponsUpgradePrice1 = [], characterUpgradePrice1 = [];

    /// <summary>The battle item that the HUD has in hand.</summary>
    public ItemDescObj? curentitem;

    // ---- values ----

    public int levelMaxAvail = 100;
    public int victoryThreshold = 5;
    public float[] maxValues = [150, 100, 300, 10, 20];
    public int arendaWeaponTime = 30, takeSetToBRPrice = 10, buySetInMapPrice = 50;
    public int SecondsToStartNewRound = 5;
    public float deltaVideoTime = 300;
    public int rankStep = Leagues.RankStep, maxRatingTotal = 1500, maximumRatingDist = 200;
    public int minimumRatingForOnline = 30, minimumRatingForPVP = 60, minWinBalans = -2;
    public float minKDForPVP = 1;
    public bool useMatchMake = true;
    public int minPlayersToStart = 5, minPlayersToStartSurvival = 1;
    public int waitTimeToStart = 30, waitTimeToStartSurvival = 5, waitTimeToStartBattleRoyale = 10;

    /// <summary>Which groups of ratings a room of each group admits, a bit for each.</summary>
    public int[] allowedRatingsList = [1, 6, 6];

    public int playerLevelToJoinClan, clanCreatePrice;
    public float maximumRigidForceTime = 0.3f, maximumRigidForceDist = 3, RigidForceMul = 2, applyRigidForceTime = 0.3f;
    public bool enableRForce = true;

    /// <summary>Shares of a long-range weapon's reach: below the first it does only a part of its damage, from the last on all of it.</summary>
    public float coeffMinDist = 0.5f, coeffMinDistDamage = 0.5f, coeffMiddleDist = 0.9f;

    /// <summary>The names of the columns of <see cref="skinBonus"/> and <see cref="clothesBonus"/>.</summary>
    public string[] BonusTypeCode =
    [
        "health", "armor", "speed", "defend", "qwe", "qwe", "qwe", "qwe", "qwe", "qwe", "qew", "qwe", "qwe", "qwe", "qwe",
    ];

    /// <summary>All zero for a game type without a record. Battles ask in every frame, so it takes no memory.</summary>
    public GameTypeConfig getGameTypeConfig(GameType type)
    {
        foreach (var config in gameTypeConfig)
            if (config.gametype == type) return config;
        return default;
    }

    // ---- prices ----

    public PriceValue[] inventarItemPrice1 = [];
    public int[] weaponsPrice1 = [], skinPrice = [], clothesPrice = [];

    /// <summary>By special item and tariff.</summary>
    public int[,] specItemsPrice1 = new int[0, 0];

    public readonly float[,] skinBonus = new float[Skins, BonusCodes];
    public float[,] clothesBonus = new float[0, 0];
    public readonly int[] weaponsSkinPrice1 = new int[WeaponSkins];

    /// <summary>By weapon: the price of each skin and module for it.</summary>
    public IntDict?[] upgradePrice = [];

    public readonly float[,,] charParamsPrice = new float[5, 8, 5];
    public readonly int[,,] bulletsPrice = new int[12, 3, 5];
    public int[,] bonusesPrice = new int[0, 2];
    public readonly int[,] vipPrice = new int[3, 2];

    /// <summary>Percent more money for VIP players.</summary>
    public int vipBonus;

    public readonly float[] unboxPrice = new float[32];
    public float newLevelBonus;

    void InitPrices()
    {
        inventarItemPrice1 = new PriceValue[Items];
        weaponsPrice1 = new int[Weapons];
        skinPrice = new int[Skins];
        clothesPrice = new int[Clothes];
        specItemsPrice1 = new int[SpecialItems, 3];
        clothesBonus = new float[Clothes, BonusCodes];
        upgradePrice = new IntDict?[Weapons];
    }
}
