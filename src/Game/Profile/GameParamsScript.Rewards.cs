using System.Text.Json.Nodes;

namespace Vantor.Game;

// What the player is given, and the cards of players.
partial class GameParamsScript
{
    const int CardClothes = 6;

    bool collectsDaily;

    /// <summary>The gift of the day; while it is on its way it is not asked for again.</summary>
    public void CollectDaily(Action? done)
    {
        if (collectsDaily) return;
        collectsDaily = true;
        Send(ServerRequestCode.CollectDaily, [], answer =>
        {
            collectsDaily = false;
            TakeDaily(answer, done);
        });
    }

    void TakeDaily(string answer, Action? done)
    {
        if (answer.Split('^') is not [_, "1", var gifts, ..]) return;
        bonusCollected = isVIP ? 3 : 1;
        done?.Invoke();
        Receive(FastInventar.ParseMultiple(gifts, true));
    }

    /// <summary>Takes whatever the server gave: calendar, ranks, battles, missions, tasks. Weapons are for good.</summary>
    public void Receive(IEnumerable<FastInventarCnt> gifts)
    {
        Zolt.IS?.giveMultiple(gifts);
        Announce(Messages.ItemsChanged, Messages.WeaponsChanged, Messages.NewContent);
    }

    public void giveGold(int reason, int amount, Action? done = null, Action? refused = null) =>
        Send(ServerRequestCode.BuyItem, new() { ["gold"] = $"{amount}", ["cs"] = $"{reason}" }, answer =>
        {
            if (answer != "1")
            {
                refused?.Invoke();
                return;
            }
            SetMoney(playerMoney + amount);
            done?.Invoke();
        });

    public void giveItem(int reason, FastInventar entry, int count, Action? done, Action? refused = null) =>
        Send(ServerRequestCode.BuyItem, new() { ["give"] = $"{entry};{count}", ["cs"] = $"{reason}" }, answer =>
        {
            if (answer != "1")
            {
                refused?.Invoke();
                return;
            }
            Zolt.IS?.GiveItem(entry, count);
            done?.Invoke();
        });

    /// <param name="step">Counts the free gifts.</param>
    public void giveFree(int step, FastInventarCnt gift, Action? done, Action? refused = null) =>
        Send(ServerRequestCode.FreeGift, new() { ["fi"] = $"{gift.fi}", ["cs"] = $"{step}" }, answer =>
        {
            if (answer != $"{step}{gift.fi}")
            {
                refused?.Invoke();
                return;
            }
            Zolt.IS?.GiveItem(gift.fi, gift.cnt);
            Announce(Messages.ItemsChanged);
            done?.Invoke();
        });

    /// <param name="done">He has more of it now.</param>
    public void giveItem1002(int item, int count, Action? done = null) =>
        Send(ServerRequestCode.giveItem1002, new() { ["item"] = $"{item}", ["cnt"] = $"{count}" }, answer =>
        {
            var before = inventarItems.ElementAtOrDefault(item);
            Zolt.IS?.CbBuyPackDone(answer);
            if (inventarItems.ElementAtOrDefault(item) > before) done?.Invoke();
        });

    /// <summary>Takes the career reward of a rating. One that the server refuses can be taken again.</summary>
    public void GainRating(int rating)
    {
        var before = ratingBonus;
        ratingBonus = rating;
        SendJson(ServerRequestCode.GainRating, new() { ["rating"] = $"{rating}" }, answer =>
        {
            if (answer is JsonObject reply && reply.ContainsKey("give"))
            {
                Receive(FastInventar.ParseMultiple(Json.Text(reply["give"]) ?? "", true));
                return;
            }
            ratingBonus = Math.Min(ratingBonus, before);
            Announce(Messages.NewContent);
        });
    }

    public void GetStatistics(string uid, Action<UserStatistic> answered) =>
        GetStatistics(new Dictionary<string, string> { ["uid"] = uid }, answered);

    public void GetStatistics(Dictionary<string, string> parameters, Action<UserStatistic> answered)
    {
        var uid = parameters.GetValueOrDefault("uid") ?? "";
        SendJson(ServerRequestCode.Statistics, parameters, answer =>
        {
            var data = (answer as JsonObject)?["data"] as JsonObject;
            answered(data is null ? new UserStatistic { uid = "", playerName = "", clanName = "", curclothes = [] } : Card(data, uid));
        });
    }

    /// <summary>Reads a player's card; what the answer leaves out is taken from the local player.</summary>
    UserStatistic Card(JsonObject data, string uid)
    {
        var card = GetLocalStatistic();
        card.uid = uid;
        Number("id", ref card.playerId);
        Number("playerRating", ref card.playerRating);
        Number("kills", ref card.playerFrags);
        Number("dead", ref card.playerDead);
        Number("nn", ref card.battles);
        Number("wins", ref card.wins);
        Number("level", ref card.playerLevelIndex);
        Number("playTime", ref card.playTime);
        Number("playerExp", ref card.playerExp);
        Number("curchar", ref card.curchar);
        Number("curskin", ref card.curskin);
        card.playerLevel = card.playerLevelIndex + 1;
        card.playerName = Json.Text(data["name"]) ?? card.playerName;
        card.clanName = Json.Text(data["clanName"]) ?? card.clanName;
        if (Json.Text(data["curclothes"]) is { } clothes) card.curclothes = ClothesOfCard(clothes);
        return card;

        void Number(string key, ref int field)
        {
            if (data.ContainsKey(key)) field = TryConvert.ToInt32(Json.Text(data[key]));
        }
    }

    static int[] ClothesOfCard(string text)
    {
        var clothes = new int[CardClothes];
        Array.Fill(clothes, -1);
        foreach (var (slot, piece) in text.Split(';').Take(CardClothes).Index())
            if (piece.Length > 0) clothes[slot] = TryConvert.ToInt32(piece, -1);
        return clothes;
    }
}
