using Vantor.Game;

namespace Vantor.Server;

/// <summary>What there is to have, what it costs and what is given away: the server's own copy, which no client can change.</summary>
public sealed record Catalogue
{
    public ItemGoods[] Items { get; init; } = [];
    public WeaponGoods[] Weapons { get; init; } = [];
    public RentGoods[] SpecialItems { get; init; } = [];
    public SkinGoods[] Skins { get; init; } = [];
    public Goods[] Clothes { get; init; } = [];
    public PartGoods[] WeaponParts { get; init; } = [];
    public CharacterGoods[] Characters { get; init; } = [];

    /// <summary>Cases and boxes by their numbers as items.</summary>
    public IReadOnlyDictionary<int, CaseGoods> Cases { get; init; } = new Dictionary<int, CaseGoods>();

    /// <summary>The item that opens boxes, or -1.</summary>
    public int Key { get; init; } = -1;

    /// <summary>Keys for the starting set of a battle royale.</summary>
    public int TicketKeys { get; init; } = 10;

    /// <summary>The prices of VIP time for a day, a week and a month.</summary>
    public int[] VipPrices { get; init; } = [0, 0, 0];

    /// <summary>Percent that VIP players earn on top.</summary>
    public int VipBonus { get; init; }

    /// <summary>The price of the next level, by the level held.</summary>
    public int[] CharacterLevelPrices { get; init; } = [];
    public int[] WeaponLevelPrices { get; init; } = [];

    /// <summary>The price of opening a case that the player holds, by its kind.</summary>
    public int[] UnboxPrices { get; init; } = [];

    /// <summary>What founding a clan costs, and the level from which one may join one.</summary>
    public int ClanPrice { get; init; } = 1;
    public int ClanLevel { get; init; }

    /// <summary>The money that a player gets for each new level.</summary>
    public int NewLevelBonus { get; init; }

    public WeeklyOffer[] Offers { get; init; } = [];

    public Rank[] Ranks { get; init; } = [];

    /// <summary>The most that one battle adds to a rating, by game type.</summary>
    public IReadOnlyDictionary<int, int> RatingGains { get; init; } = new Dictionary<int, int>();
    /// <summary>The newest first.</summary>
    public NewsEntry[] News { get; init; } = [];

    public BonusDay[] Calendar { get; init; } = [];

    /// <summary>In the order in which they are played.</summary>
    public MissionGoods[] Missions { get; init; } = [];

    public TaskGoods[] Tasks { get; init; } = [];

    /// <summary>The free gifts of the shop: each player gets one after the other, again and again.</summary>
    public FastInventarCnt[] FreeGifts { get; init; } = [];

    /// <summary>The reward of a player who has done all that can be done for the game among friends.</summary>
    public FastInventarCnt[] SocialBonus { get; init; } = [];

    /// <summary>The gifts for battles that were played to their end, one for each.</summary>
    public FastInventarCnt[] BattleGifts { get; init; } = [];

    /// <summary>The rewards of a day's first, second ... video.</summary>
    public FastInventarCnt[] VideoLadder { get; init; } = [];

    /// <summary>The items of which a video brings one.</summary>
    public FastInventarCnt[] VideoItems { get; init; } = [];

    /// <summary>What a new player begins with.</summary>
    public FastInventarCnt[] FirstBelongings { get; init; } = [];

    /// <summary>What his first quick slots hold.</summary>
    public FastInventar[] FirstSlots { get; init; } = [];

    /// <summary>What something costs now. An offer goes on for a few minutes after its end, for players who have opened the page before.</summary>
    /// <param name="code">Such as "w12".</param>
    public int PriceOf(string code, int price, long now)
    {
        const int minutesToDecide = 15, discount = 1;
        var cuts = Offers.Where(offer => offer.Type == discount).Select(offer => offer.At(now, minutesToDecide * 60)?.Gives).OfType<string>();
        foreach (var cut in cuts.SelectMany(OfferDiscount.Read))
            if (cut.Code == code) return OfferDiscount.Cut(price, cut.Factor);
        return price;
    }

    /// <summary>For a weapon, the price that the client shows too.</summary>
    public int PriceOfPart(int weapon, int part)
    {
        var own = Weapons[weapon].PartPrices.TryGetValue(part, out var price) ? price : WeaponParts[part].Price;
        return own != 0 ? own : (int)MathF.Round(Weapons[weapon].Price * WeaponParts[part].Share);
    }
}
