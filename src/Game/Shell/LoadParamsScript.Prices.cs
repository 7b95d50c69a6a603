using System.Text.Json.Nodes;

namespace Vantor.Game;

// Prices come as rows of text: fixed ones first, then one for each entry of the catalogue, and last how many there are.
partial class LoadParamsScript
{
    const int FirstVariableRow = 20, PricedBonuses = 6;

    static void ReadPrices(JsonNode? price, GameParamsScript profile)
    {
        var rows = Json.Elements(price).Select(row => Json.Text(row) ?? "").ToArray();
        var counts = Ints(rows[^1]);

        foreach (var (kind, value) in rows[2].Split(';').Take(profile.unboxPrice.Length).Index()) profile.unboxPrice[kind] = TryConvert.ToFloat(value);
        profile.newLevelBonus = TryConvert.ToFloat(rows[3]);
        if (rows[4].Length > 0) profile.ParseRatingConfig(rows[4]);
        if (rows[5].Length > 0) profile.ParseHallOfFame(rows[5]);
        ReadAbilityPrices(rows[13], profile.charParamsPrice);
        profile.bonusesPrice = Pairs(rows[16]);
        var vip = Pairs(rows[17]);
        for (var offer = 0; offer < Math.Min(vip.GetLength(0), profile.vipPrice.GetLength(0)); offer++)
            (profile.vipPrice[offer, 0], profile.vipPrice[offer, 1]) = (vip[offer, 0], vip[offer, 1]);
        profile.vipBonus = TryConvert.ToInt32(rows[18]);

        var at = FirstVariableRow;
        profile.weaponsPrice1 = new int[Math.Max(Count(2), profile.inventarWeaponsExpireTime.Length)];
        foreach (var (item, row) in Next(Count(1), profile.inventarItemPrice1.Length)) ReadItem(item, row.Split(';'), profile);
        foreach (var (weapon, row) in Next(Count(2), profile.weaponsPrice1.Length))
            if (row.Split(';') is { Length: > 6 } fields) profile.weaponsPrice1[weapon] = TryConvert.ToInt32(fields[1]);
        foreach (var (item, row) in Next(Count(3), profile.specItemsPrice1.GetLength(0)))
            if (row.Split(';') is [_, var day, var week, var always, ..])
                (profile.specItemsPrice1[item, 0], profile.specItemsPrice1[item, 1], profile.specItemsPrice1[item, 2]) = (TryConvert.ToInt32(day), TryConvert.ToInt32(week), TryConvert.ToInt32(always));
        foreach (var (piece, row) in Next(Count(4), profile.clothesPrice.Length)) ReadBonuses(piece, row.Split(';'), profile.clothesPrice, profile.clothesBonus, profile.BonusTypeCode);
        ReadAmmunition(Single(), profile.bulletsPrice);
        foreach (var (skin, row) in Single().Split('*').Take(profile.skinPrice.Length).Index())
            ReadBonuses(skin, row.Split(';'), profile.skinPrice, profile.skinBonus, profile.BonusTypeCode[..PricedBonuses]);
        foreach (var (weapon, lines) in Single().Split(';').Take(profile.upgradePrice.Length).Index()) profile.upgradePrice[weapon] = ReadPartPrices(lines);
        foreach (var (skin, value) in Single().Split(';').Take(profile.weaponsSkinPrice1.Length).Index()) profile.weaponsSkinPrice1[skin] = TryConvert.ToInt32(value);

        int Count(int place) => Math.Max(0, counts.ElementAtOrDefault(place));

        // Rows beyond the last place are passed over, not mistaken for the next kind.
        IEnumerable<(int Index, string Item)> Next(int count, int most)
        {
            var first = at;
            at += count;
            return rows.Skip(first).Take(Math.Min(count, most)).Index();
        }

        string Single() => rows.ElementAtOrDefault(at++) ?? "";
    }

    /// <summary>A price in gold takes the place of the one in money; for a box it is also the number of keys.</summary>
    static void ReadItem(int item, string[] fields, GameParamsScript profile)
    {
        if (fields.Length < 3) return;
        profile.inventarItemPrice1[item] = TryConvert.ToInt32(fields[1]);
        if (fields[2] == "0") return;
        var gold = TryConvert.ToInt32(fields[2]);
        profile.inventarItemPrice1[item] = new PriceValue(gold, gold: true);
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(item) is BoxDescObj box) box.needKeyCount = gold;
    }

    /// <summary>The second field is the price, those from the fifth on are pairs such as "armor=3".</summary>
    static void ReadBonuses(int number, string[] fields, int[] prices, float[,] bonuses, string[] codes)
    {
        if (fields.Length < 2) return;
        prices[number] = TryConvert.ToInt32(fields[1]);
        foreach (var field in fields.Skip(4))
        {
            if (field.Split('=') is not [var code, var value]) continue;
            for (var column = 0; column < codes.Length; column++)
                if (codes[column] == code) bonuses[number, column] = (float)TryConvert.ToDouble(value);
        }
    }

    static IntDict ReadPartPrices(string lines)
    {
        var prices = new IntDict();
        foreach (var line in lines.ReplaceLineEndings("\n").Split('\n'))
            if (line.Split(':') is [var part, var value, ..]) prices[TryConvert.ToInt32(part.Trim())] = TryConvert.ToInt32(value.Trim());
        return prices;
    }

    static void ReadAmmunition(string row, int[,,] prices)
    {
        foreach (var (weapon, entry) in row.Split(';').Take(prices.GetLength(0)).Index())
            foreach (var (step, piece) in entry.Split(':').Skip(1).Take(prices.GetLength(1)).Index())
                foreach (var (place, value) in piece.Split('=').Take(prices.GetLength(2)).Index()) prices[weapon, step, place] = TryConvert.ToInt32(value);
    }

    /// <summary>Five groups, each a name and eight lists of five.</summary>
    static void ReadAbilityPrices(string row, float[,,] prices)
    {
        var pieces = row.Replace('*', ':').Split(':');
        int groups = prices.GetLength(0), lists = prices.GetLength(1);
        for (var i = 0; i < Math.Min(pieces.Length, groups * (lists + 1)); i++)
        {
            if (i % (lists + 1) == 0) continue;
            foreach (var (place, value) in pieces[i].Split(';').Take(prices.GetLength(2)).Index())
                prices[i / (lists + 1), i % (lists + 1) - 1, place] = (float)TryConvert.ToDouble(value);
        }
    }

    static int[] Ints(string list) => [.. list.Split(';').Select(value => TryConvert.ToInt32(value))];

    static int[,] Pairs(string list)
    {
        var entries = list.Split(';', StringSplitOptions.RemoveEmptyEntries);
        var pairs = new int[entries.Length, 2];
        foreach (var (number, entry) in entries.Index())
        {
            var values = entry.Split(':');
            (pairs[number, 0], pairs[number, 1]) = (TryConvert.ToInt32(values[0]), TryConvert.ToInt32(values.ElementAtOrDefault(1)));
        }
        return pairs;
    }
}
