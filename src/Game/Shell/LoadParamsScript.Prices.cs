using System.Text.Json.Nodes;

namespace Vantor.Game;

// Prices come as rows of text: fixed ones first, then one for each entry of the catalogue, and last how many there are.
partial class LoadParamsScript
{
    const int FirstVariableRow = 20, PricedBonuses = 6;

    static void ReadPrices(JsonNode? price, GameParamsScript profile)
    {
        var rows = Json.Elements(price).Select(row => Json.Text(row) ?? "").ToArray();
        ReadFixedRows(rows, profile);
        ReadGoods(rows, profile);
    }

    static void ReadFixedRows(string[] rows, GameParamsScript profile)
    {
        Fill(profile.unboxPrice, rows[2], text => TryConvert.ToFloat(text));
        profile.newLevelBonus = TryConvert.ToFloat(rows[3]);
        if (rows[4].Length > 0) profile.ParseRatingConfig(rows[4]);
        if (rows[5].Length > 0) profile.ParseHallOfFame(rows[5]);
        ReadAbilityPrices(rows[13], profile.charParamsPrice);
        profile.bonusesPrice = Pairs(rows[16]);
        var vip = Pairs(rows[17]);
        Array.Copy(vip, profile.vipPrice, Math.Min(vip.Length, profile.vipPrice.Length));
        profile.vipBonus = TryConvert.ToInt32(rows[18]);
    }

    static void ReadGoods(string[] rows, GameParamsScript profile)
    {
        var counts = Ints(rows[^1]);
        int items = Count(1), weapons = Count(2), rents = Count(3), clothes = Count(4);
        profile.weaponsPrice1 = new int[Math.Max(weapons, profile.inventarWeaponsExpireTime.Length)];

        var at = FirstVariableRow;
        Each(items, profile.inventarItemPrice1.Length, (item, fields) => ReadItem(item, fields, profile));
        Each(weapons, profile.weaponsPrice1.Length, (weapon, fields) => ReadWeapon(weapon, fields, profile.weaponsPrice1));
        Each(rents, profile.specItemsPrice1.GetLength(0), (item, fields) => ReadRents(item, fields, profile.specItemsPrice1));
        Each(clothes, profile.clothesPrice.Length, (piece, fields) =>
            ReadBonuses(piece, fields, profile.clothesPrice, profile.clothesBonus, profile.BonusTypeCode));
        ReadAmmunition(Next(), profile.bulletsPrice);
        foreach (var (skin, row) in Next().Split('*').Take(profile.skinPrice.Length).Index())
            ReadBonuses(skin, row.Split(';'), profile.skinPrice, profile.skinBonus, profile.BonusTypeCode[..PricedBonuses]);
        Fill(profile.upgradePrice, Next(), ReadPartPrices);
        Fill(profile.weaponsSkinPrice1, Next(), text => TryConvert.ToInt32(text));

        int Count(int place) => Math.Clamp(counts.ElementAtOrDefault(place), 0, rows.Length);

        string Next() => rows.ElementAtOrDefault(at++) ?? "";

        // Rows for which there is no place are passed over, not mistaken for the next kind.
        void Each(int count, int places, Action<int, string[]> read)
        {
            for (var number = 0; number < count; number++)
            {
                var row = Next();
                if (number < places) read(number, row.Split(';'));
            }
        }
    }

    static void Fill<T>(T[] places, string list, Func<string, T> read)
    {
        foreach (var (place, text) in list.Split(';').Take(places.Length).Index()) places[place] = read(text);
    }

    /// <summary>A price in gold takes the place of the one in money; for a box it is also the number of keys.</summary>
    static void ReadItem(int item, string[] fields, GameParamsScript profile)
    {
        if (fields.Length < 3) return;
        profile.inventarItemPrice1[item] = TryConvert.ToInt32(fields[1]);
        if (fields[2] == "0") return;
        var gold = TryConvert.ToInt32(fields[2]);
        profile.inventarItemPrice1[item] = new PriceValue(gold, gold: true);
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(item) is CaseDescObj box) box.needKeyCount = gold;
    }

    static void ReadWeapon(int weapon, string[] fields, int[] prices)
    {
        if (fields.Length > 6) prices[weapon] = TryConvert.ToInt32(fields[1]);
    }

    /// <summary>For a day, for a week and for good.</summary>
    static void ReadRents(int item, string[] fields, int[,] prices)
    {
        if (fields.Length < 4) return;
        for (var tariff = 0; tariff < 3; tariff++) prices[item, tariff] = TryConvert.ToInt32(fields[1 + tariff]);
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
                foreach (var (place, value) in piece.Split('=').Take(prices.GetLength(2)).Index())
                    prices[weapon, step, place] = TryConvert.ToInt32(value);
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
