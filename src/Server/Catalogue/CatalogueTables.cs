using Vantor.Content;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Reads the catalogue from the game's tables.</summary>
static class CatalogueTables
{
    public static Catalogue Read()
    {
        var items = Table.Read("items").Rows;
        var values = Table.Read("values");
        return new()
        {
            Items = [.. items.Select(row => new ItemGoods(row.Int("price"), row.Int("level"), row.Int("keys")))],
            Key = items.Select(row => row["kind"]).ToList().IndexOf("keys"),
            SpecialItems = Table.Read("special-items", row =>
                new RentGoods(row.Int("day"), row.Int("week"), row.Int("unlimited"), row.Int("level"))),
            Weapons = Table.Read("weapons", row => new WeaponGoods(row.Int("price"), row.Int("level"), row.Ints("damage").Length)),
            WeaponParts = Table.Read("weapon-parts", row => new PartGoods(row.Int("price"), row.Int("weapon"))),
            Skins = Table.Read("skins", row => new SkinGoods(row.Int("price")) { Bonuses = row.Pairs("bonuses") }),
            Clothes = Table.Read("clothes", row => new Goods(row.Int("price"), row.Int("level")) { Bonuses = row.Pairs("bonuses") }),
            Characters = Table.Read("characters", row => new CharacterGoods(row.Ints("skins"), row.Ints("health").Length)),
            Cases = CatalogueContent.Build().itemDesc.Index().Where(item => item.Item is CaseDescObj)
                .ToDictionary(item => item.Index, item => new CaseGoods(item.Item.caseType, ((CaseDescObj)item.Item).records)),
            Ranks = Table.Read("ranks", row => new Rank(row.Int("rating"), 0, Gifts(row["reward"])[0])),
            RatingGains = Table.Read("modes").Rows.ToDictionary(
                row => (int)row.Name<GameType>("type"), row => row.Int("rating") + (int)new GameTypeConfigObj().ratingMin),
            Calendar = Table.Read("calendar", row => new BonusDay(Gifts(row["gift"])[0], Gifts(row["vip"])[0])),
            Missions = Table.Read("missions", row => new MissionGoods(
                row.Int("id"), row.Name<MissionType>("kind"), row["params"], row["map"], row.Int("money"), Gifts(row["gives"]))),
            Tasks = Table.Read("tasks", row => new TaskGoods(row.Int("id"), row.Int("group"), row.Name<TaskType>("kind"), row["params"], Gifts(row["gives"]))),
            Offers = Table.Read("offers", row => new WeeklyOffer(row.Int("type"), row.Name<DayOfWeek>("day"), row.Int("days"), row["gives"].Split(' '))),
            News = Table.Read("news", row =>
                new NewsEntry(row["date"], row["big"] == "yes", row["english"], row["russian"], row["address"], row["picture"])),
            VipPrices = Numbers("vip prices"),
            VipBonus = Numbers("vip bonus")[0],
            CharacterLevelPrices = Numbers("character level prices"),
            WeaponLevelPrices = Numbers("weapon level prices"),
            UnboxPrices = Numbers("unbox prices"),
            ClanPrice = Numbers("clan price")[0],
            ClanLevel = Numbers("clan level")[0],
            NewLevelBonus = Numbers("new level bonus")[0],
            TicketKeys = Numbers("battle royale keys")[0],
            FreeGifts = Gifts(values["free gifts"]["value"]),
            SocialBonus = Gifts(values["social bonus"]["value"]),
            BattleGifts = Gifts(values["battle gifts"]["value"]),
            VideoLadder = Gifts(values["video gifts"]["value"]),
            VideoItems = Gifts(values["video choice"]["value"]),
            FirstBelongings = Gifts(values["first belongings"]["value"]),
            FirstSlots = [.. FastInventar.ParseMultiple(values["first slots"]["value"], hasCount: false).Select(slot => slot.fi)],
        };

        int[] Numbers(string name) => values[name].Ints("value");
    }

    static FastInventarCnt[] Gifts(string text) => FastInventar.ParseMultiple(text, hasCount: true);
}
