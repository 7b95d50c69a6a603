using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The player's profile: who he is, what he has and wears, and the game's tuning. The login fills it, replies of the server
/// change it, screens and battles read it.
/// </summary>
public partial class GameParamsScript : Component
{
    // The servers write lists of these lengths.
    const int Items = 160, Weapons = 100, SpecialItems = 20, Skins = 32, Clothes = 180, WeaponSkins = 256, Characters = 32;
    const int BonusCodes = 16, BodySlots = 8;

    /// <summary>The places for a skin and modules that are kept for each weapon; a weapon in a hand has <see cref="WeaponScript.SetupSlots"/> of them.</summary>
    public const int SavedSetupSlots = 8;

    bool initialized;

    // ---- identity and progress ----

    public int playerId;
    public string playerName = "";

    /// <summary>The level that is shown is one more.</summary>
    public int playerLevelIndex;

    public int playerExp;

    /// <summary>Upgrade points not spent yet.</summary>
    public int playerExpPoints;

    public int playerFrags, playerDead;
    public int playerRating;

    /// <summary>The rating up to which career rewards were taken, and up to which they may be.</summary>
    public int ratingBonus, ratingMax;

    /// <summary>0 for a player who is here for the first time.</summary>
    public int playTime;

    public DateTime registerTime;

    /// <summary>The server's day, counted from 1970.</summary>
    public int dayNum;

    public bool firstVisit, needTraining;
    public ClanInfo? clan;
    public int moderType;

    /// <summary>Orders paid for with real money.</summary>
    public int playerVoices;

    public int playerLevel => playerLevelIndex + 1;
    public int clanId => clan?.id ?? 0;

    /// <summary>Parts all players into two halves, 0 and 1, to try something out on one of them.</summary>
    public int ABPlayer => playerId & 1;

    // ---- money and belongings ----

    public int playerMoney { get; private set; }

    /// <summary>What the server said last. Whatever changes the money comes through here, and the screens hear of it.</summary>
    public void SetMoney(int money)
    {
        if (playerMoney == money) return;
        playerMoney = money;
        Announce(Messages.MoneyChanged);
    }

    public int inventarItemsLength => inventarItems.Length;

    /// <summary>How many the player has of each game item, and of each piece of clothing.</summary>
    public int[] inventarItems = [], playerIsClothes = [];

    public int[] playerSkins = new int[Skins];

    /// <summary>Until when each weapon and special item is held: see <see cref="Expiry"/>.</summary>
    public long[] inventarWeaponsExpireTime = [];

    public long[] inventarSpecItems = [];

    /// <summary>The level that each character was trained to.</summary>
    public int[] charLevel = new int[Characters];

    /// <summary>Levels of the four abilities.</summary>
    public int playerHealth, playerArmor, playerSpeed, playerDefend;

    public readonly SkinArray weaponsSkin = new(WeaponSkins);

    /// <summary>By weapon and place on it: the skin (first) or module, -1 for none.</summary>
    public readonly int[,] weaponsCurrentSkin = new int[WeaponSkins, SavedSetupSlots];

    public readonly WeaponIsArray inventarWeapons;

    public int keyCount => getKeyItemId() is >= 0 and var key ? inventarItems[key] : 0;

    /// <summary>The game item that opens boxes; -1 if there is none.</summary>
    public int getKeyItemId() => Zolt.IS?.itemDesc.FindIndex(item => item.itemType == ShopItemType.keys) ?? -1;

    // ---- what ends some day ----

    /// <summary>The time at which the player's VIP status ends, on the game clock.</summary>
    public double vipEnd;

    public bool isVIP => vipEnd > Time.Now;

    /// <summary>The day of the calendar, and what was taken today: nothing, the gift (1), or the VIP's as well.</summary>
    public int bonusDay = -1, bonusCollected;

    /// <summary>The number of the next part of the daily bonus, and behind it those that the player has.</summary>
    public int[] parts = [];

    public int maxBonusDay => seasonItems.Count == 0 ? 0 : seasonItems.Count * seasonItems[0].days.Count;
    public int doneBonusDay => bonusCollected < 2 ? bonusDay - 1 : bonusDay;

    public readonly IntHash weaponUnlock = [], itemUnlock = [], specUnlock = [], missionUnlock = [];

    // ---- life ----

    public GameParamsScript() => inventarWeapons = new WeaponIsArray(this);

    protected override void OnCreate()
    {
        Zolt.GPS = this;
        playerId = 0;
        for (var set = 0; set < fastInventarABC.Length; set++)
        {
            fastInventarABC[set] = new FastInventar[SlotsInSet];
            Array.Fill(fastInventarABC[set], FastInventar.NONE);
        }
    }

    protected override void OnStart()
    {
        Object.KeepAcrossLoads = true;
        LoadSettings();
    }

    protected override void OnDestroy()
    {
        if (Zolt.GPS == this) Zolt.GPS = null;
    }

    /// <summary>Makes room for what the login brings; later calls do nothing.</summary>
    public void Init()
    {
        if (initialized) return;
        initialized = true;
        inventarItems = new int[Items];
        inventarWeaponsExpireTime = new long[Weapons];
        inventarSpecItems = new long[SpecialItems];
        playerIsClothes = new int[Clothes];
        InitPrices();
        for (var character = 0; character < playerCharConfig.Length; character++) playerCharConfig[character] = new PlayerCharConfig(BodySlots);
        for (var weapon = 0; weapon < WeaponSkins; weapon++)
            for (var slot = 0; slot < SavedSetupSlots; slot++) weaponsCurrentSkin[weapon, slot] = -1;
    }
}
