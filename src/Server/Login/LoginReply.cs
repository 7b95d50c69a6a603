using System.Buffers.Binary;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>All that a client learns when it signs in: the player, the prices and the settings of the game.</summary>
sealed class LoginReply(Player player, Catalogue catalogue, long now)
{
    const int MostBotRating = 30, MostBeginnersRating = 60;
    const int WidestRatingDistance = 200;

    /// <summary>One bit for each region that has a relay: there is only ours.</summary>
    const int Regions = 1;

    public required string Token { get; init; }
    public required int AssetRevision { get; init; }

    /// <summary>Several players use the server: they are to meet, whoever they are. Otherwise nobody is waited for.</summary>
    public bool IsShared { get; init; }

    /// <summary>The clan that the player is in.</summary>
    public Clan? Clan { get; init; }

    /// <summary>The length of the text, the text, and its signature.</summary>
    public byte[] Sign(string secret)
    {
        var reply = Write();
        if (Clan is not null) reply["clan"] = Clan.Write();
        var text = reply.ToJsonString();
        var length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, Encoding.UTF8.GetByteCount(text));
        return [.. length, .. Encoding.UTF8.GetBytes(text + AuxFunc.GetMD5(text + secret))];
    }

    JsonObject Write() => new()
    {
        ["token"] = Token,
        ["rwcfgf"] = string.Join(';', catalogue.FreeGifts.Select(gift => $"{gift.fi};{gift.cnt}")),
        ["phr"] = Regions,
        ["bot"] = IsShared ? 0 : MostBotRating | MostBeginnersRating << 16,
        ["mmcfg2"] = new JsonArray([.. Matching.Select(static value => (JsonNode)value)]),
        ["maxrd"] = WidestRatingDistance,
        ["rmask"] = new JsonArray([.. Admitted.Select(static groups => (JsonNode)groups)]),
        ["offer"] = Offers(),
        ["bundles"] = new JsonObject { ["*"] = AssetRevision },
        ["r"] = Record(),
        ["id"] = player.Id,
        ["t"] = now,
        ["d"] = player.BonusDay,
        ["df"] = catalogue.Calendar.Length == 0 ? 1 : player.BonusCollected,
        ["price"] = JsonSerializer.SerializeToNode(PriceRows.Write(catalogue)),
        ["wpu"] = Weapons(),
        ["sq"] = Social.Describe(player, catalogue),
        ["mss"] = Missions.List(player, catalogue),
        ["tss"] = Tasks.List(player, catalogue),
        ["unlock"] = JsonSerializer.SerializeToNode(player.Unlocked.Order()),
        ["chars"] = Characters(),
        ["f"] = player.IsNew ? 1 : 0,
    };

    /// <summary>Whether strangers' ratings count; how many players a battle waits for, and then how many seconds.</summary>
    int[] Matching => IsShared ? [0, 2, 15] : [1, 1, 1];

    /// <summary>For each group of rooms the groups of players that it admits, a bit each.</summary>
    int[] Admitted => IsShared ? [7, 7, 7] : [1, 6, 6];

    JsonArray Offers()
    {
        var offers = new JsonArray();
        foreach (var offer in catalogue.Offers)
            if (offer.At(now) is var (gives, end))
                offers.Add(new JsonObject { ["type"] = offer.Type, ["expire"] = $"{DateTimeOffset.FromUnixTimeSeconds(end):yyyy-MM-dd HH:mm:ss}", ["params"] = gives });
        return offers;
    }

    /// <summary>The order is the client's; places that it doesn't read hold 0.</summary>
    JsonArray Record()
    {
        var look = player.Looks.GetValueOrDefault(0) ?? new Look();
        var rents = player.SpecialItems.ToDictionary(rent => rent.Key, rent => Holdings.PlainTime(rent.Value, now));
        return
        [
            0,
            player.Name,
            player.QuickSlots,
            $"{player.RewardedRating};{player.HighestRating}",
            Holdings.List(player.Items, catalogue.Items.Length),
            player.Money,
            0,
            Holdings.List(player.Weapons, catalogue.Weapons.Length),
            "0;0;0;0",
            0,
            player.Experience,
            player.Frags,
            player.Level,
            Holdings.List(player.Skins, catalogue.Skins.Length),
            player.Character,
            0,
            0,
            player.VipEnd,
            look.Skin,
            Holdings.List(rents, catalogue.SpecialItems.Length),
            0,
            0,
            now,
            Holdings.List(player.Clothes, catalogue.Clothes.Length),
            string.Join(';', look.Clothes),
            player.Registered,
            0,
            player.PlayTime,
            player.Deaths,
            player.Rating,
        ];
    }

    JsonObject Weapons()
    {
        var weapons = Armoury.Levels(player, catalogue);
        foreach (var (weapon, parts) in player.WeaponSetups)
            if (weapon < catalogue.Weapons.Length) weapons[$"w{weapon}"] = string.Join(';', parts);
        foreach (var part in player.WeaponParts) weapons[$"s{part}"] = 1;
        return weapons;
    }

    JsonArray Characters()
    {
        var known = player.Looks.Where(look => look.Key < catalogue.Characters.Length);
        return new JsonArray([.. known.Select(look => Character(look.Key, look.Value))]);
    }

    static JsonObject Character(int number, Look look) => new()
    {
        ["char"] = number,
        ["curskin"] = look.Skin,
        ["curclothes"] = string.Join(';', look.Clothes),
        ["level"] = look.Level,
    };
}
