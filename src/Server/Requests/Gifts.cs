using System.Text.Json;
using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What players get for nothing. The client names it, the tables decide; each is given once.</summary>
static class Gifts
{
    const int VideoMoney = 5;

    /// <summary>Two screens offer the same steps, and two of the box's times of 24 hours can touch one day.</summary>
    const int SameStepADay = 3;

    /// <summary>Seconds that the shortest video takes.</summary>
    const int ShortestVideo = 10;

    const int NormalTaken = 1, VipTaken = 3;

    public static string CollectDaily(Visit visit)
    {
        var player = visit.Player;
        if (visit.Catalogue.Calendar.Length == 0 || player.BonusDay < 1) return "0^0^";
        var day = visit.Catalogue.Calendar[(player.BonusDay - 1) % visit.Catalogue.Calendar.Length];
        var gifts = new List<FastInventarCnt>();
        if (player.BonusCollected < NormalTaken) gifts.Add(day.Normal);
        if (player.BonusCollected < VipTaken && player.IsVip(visit.Now)) gifts.Add(day.Vip);
        if (gifts.Count == 0) return "0^0^";
        player.BonusCollected = player.IsVip(visit.Now) ? VipTaken : NormalTaken;
        return $"0^1^{Give(visit, gifts)}";
    }

    public static string GiveMoney(Visit visit)
    {
        var amount = visit.Form.Int("gold");
        var reason = visit.Form.Int("cs");
        if (!IsDue(visit, reason, new(InventarType.money, 0, amount))) return Visit.Refused;
        visit.Player.Earn(amount);
        return Visit.Done;
    }

    public static string GiveItem(Visit visit)
    {
        if (Read(visit.Form["give"]) is not [var gift] || !IsDue(visit, visit.Form.Int("cs"), gift)) return Visit.Refused;
        visit.Player.Give(gift, visit.Now);
        return Visit.Done;
    }

    static bool IsDue(Visit visit, int reason, FastInventarCnt gift) => (GiveGoldEnum)reason switch
    {
        GiveGoldEnum.endBattleX2 => IsOfLastBattle(visit.Player, gift),
        GiveGoldEnum.rewardedVideo => gift.Equals(new FastInventarCnt(InventarType.money, 0, VideoMoney)) && SawVideo(visit),
        _ => IsOfLadder(visit, reason - (int)GiveGoldEnum.rewardedDialog, gift),
    };

    static bool IsOfLastBattle(Player player, FastInventarCnt gift)
    {
        if (gift.fi.Type != InventarType.money || gift.cnt <= 0 || gift.cnt > player.MoneyToDouble) return false;
        player.MoneyToDouble = 0;
        return true;
    }

    /// <summary>
    /// How fast they follow each other doesn't matter: one whose request was held up on its way is followed by the next too soon, and the
    /// game takes a refusal for a step that the player has had.
    /// </summary>
    static bool IsOfLadder(Visit visit, int step, FastInventarCnt gift)
    {
        var (player, ladder) = (visit.Player, visit.Catalogue.VideoLadder);
        if (step < 0 || step >= ladder.Length || !gift.Equals(ladder[step])) return false;
        if (player.VideoDate != visit.Today)
        {
            player.VideoDate = visit.Today;
            player.VideoSteps.Clear();
        }
        if (player.VideoSteps.Count(taken => taken == step) == SameStepADay) return false;
        player.VideoSteps.Add(step);
        return true;
    }

    /// <summary>
    /// The answer repeats the step and the code; anything else is a refusal. The game counts the steps, and each machine for itself: only
    /// the place in the round of gifts counts. The first of a day needs no video, and none is left out for a better one: so a refusal ends
    /// the day's gifts, and a request that was late must not lead to one.
    /// </summary>
    public static string GiveFree(Visit visit)
    {
        const int longestDelay = 30;
        var gifts = visit.Catalogue.FreeGifts;
        var step = visit.Form.Int("cs");
        var isFirst = visit.Player.FreeGiftDate != visit.Today;
        if (gifts.Length == 0 || step < 0 || !isFirst && (step - visit.Player.FreeGifts) % gifts.Length != 0) return "";
        var gift = gifts[step % gifts.Length];
        if (gift.fi.ToString() != visit.Form["fi"] || !isFirst && !SawVideo(visit, longestDelay)) return "";
        (visit.Player.FreeGifts, visit.Player.FreeGiftDate) = (step + 1, visit.Today);
        visit.Player.Give(gift, visit.Now);
        return $"{step}{gift.fi}";
    }

    /// <summary>An item of the player's choice for a video. All that he has is answered, given or not.</summary>
    public static string ChooseItem(Visit visit)
    {
        var player = visit.Player;
        var gift = new FastInventarCnt(InventarType.items, visit.Form.Int("item"), visit.Form.Int("cnt"));
        if (visit.Catalogue.VideoItems.Contains(gift) && SawVideo(visit)) player.Give(gift, visit.Now);
        var items = Enumerable.Range(0, visit.Catalogue.Items.Length).Select(item => player.Items.GetValueOrDefault(item));
        var weapons = Enumerable.Range(0, visit.Catalogue.Weapons.Length).Select(weapon => player.Weapons.GetValueOrDefault(weapon));
        return new JsonObject
        {
            ["t"] = $"{visit.Now}",
            ["i"] = JsonSerializer.SerializeToNode(items),
            ["w"] = JsonSerializer.SerializeToNode(weapons),
        }.ToJsonString();
    }

    /// <summary>The reward of a rank that the player has passed.</summary>
    public static string RewardRating(Visit visit)
    {
        var player = visit.Player;
        var rating = visit.Form.Int("rating");
        if (rating <= player.RewardedRating || rating > player.HighestRating) return "{}";
        if (visit.Catalogue.Ranks.FirstOrDefault(rank => rank.Passed == rating) is not { } passed) return "{}";
        player.RewardedRating = rating;
        return new JsonObject { ["give"] = Give(visit, [passed.Reward]) }.ToJsonString();
    }

    /// <summary>Gives everything and lists it as the client reads it: code;count;code;count.</summary>
    public static string Give(Visit visit, IEnumerable<FastInventarCnt> gifts)
    {
        var list = new List<string>();
        foreach (var gift in gifts)
        {
            visit.Player.Give(gift, visit.Now);
            list.Add($"{gift.fi};{gift.cnt}");
        }
        return string.Join(';', list);
    }

    static FastInventarCnt[] Read(string gifts)
    {
        try { return FastInventar.ParseMultiple(gifts, hasCount: true); }
        catch (FormatException) { return []; }
    }

    /// <summary>Whether he can have seen another video since the one before it.</summary>
    /// <param name="delay">Seconds for which a request may have been held up on its way: then the next one follows it too soon.</param>
    static bool SawVideo(Visit visit, int delay = 0)
    {
        var (player, now) = (visit.Player, visit.Now);
        var before = player.LastVideo <= now ? player.LastVideo : 0;                // otherwise the clock had been set wrong
        var end = Math.Max(before + ShortestVideo, now - delay);
        if (end > now) return false;
        player.LastVideo = end;
        return true;
    }
}
