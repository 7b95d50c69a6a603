using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The career as a row of ranks: how far the player has come, and the next reward that he can take.</summary>
public sealed class RatingTab : Component
{
    public const string PageName = "career_menu";

    readonly List<RatingCard> card = [];

    public required CardStrip strip;
    public required Grid grid;
    public required Template cardPrefab;

    /// <summary>The progress through all ranks, and the player's rating at its end.</summary>
    public required Sprite lineSprite, lineBgSprite;
    public required Label ratingMarkerLabel;

    /// <summary>
    /// The way through the ranks as a number of cards: at a card's middle its rank is reached. The first half card leads from nothing
    /// to the first rank.
    /// </summary>
    public static float Way(int rating, IReadOnlyList<int> limits)
    {
        var next = 0;
        while (next < limits.Count && rating > limits[next]) next++;
        if (next == limits.Count) return limits.Count - 0.5f;
        var below = next == 0 ? 0 : limits[next - 1] + 1;
        var part = Math.Clamp((float)(rating - below) / (limits[next] + 1 - below), 0, 1);
        return next == 0 ? part / 2 : next - 0.5f + part;
    }

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        if (card.Count == 0) Build(profile);
        ValidateButtons();
        if (card.Count > 0) strip.Show((Offered ?? card[Math.Min(profile.playerRank, card.Count - 1)]).Object);
        profile.RequestJSON((int)ServerRequestCode.RatingConfig, null, onRatingConfig);
    }

    /// <summary>The card whose reward can be taken.</summary>
    RatingCard? Offered => card.Find(one => one.takePrizeButton.Object.ActiveSelf);

    void Build(GameParamsScript profile)
    {
        foreach (var (number, reward) in profile.ratingRewardsConf.reward.Index())
        {
            var one = cardPrefab.Spawn(parent: grid.Object).Part<RatingCard>();
            one.hofCard = reward.hofRankLimits != 0;
            one.rewardTx.Show(reward.item is { } item ? new FastInventar(InventarType.items, item.id) : new FastInventar(InventarType.money, 0));
            one.rewardLabel.Text = reward.itemcount > 1 ? $"x{reward.itemcount}" : "";
            one.takePrizeButton.Clicked.Add(one, nameof(RatingCard.onClickTakeButton));
            card.Add(one);
            if (reward.item is not null) strip.targets.Add(one);
        }
        grid.Reposition();
        lineBgSprite.Width = (int)(card.Count * grid.CellWidth);
    }

    void onRatingConfig(JsonNode? answer)
    {
        if ((answer as JsonObject)?["ratingConfig"] is not { } limits || Json.Text(limits) is not { Length: > 0 } text) return;
        Zolt.GPS?.ParseRatingConfig(text);
        if (this.IsAlive) ValidateButtons();
    }

    /// <summary>Shows the way so far, and one button: at the first reward that can be taken.</summary>
    [Hears(Messages.NewContent)]
    void ValidateButtons()
    {
        if (Zolt.GPS is not { } profile) return;
        var ranks = profile.ratingRewardsConf.reward;
        var way = Way(profile.playerRating, [.. ranks.Select(rank => rank.ratingRankLimits)]) * grid.CellWidth;
        lineSprite.Width = (int)MathF.Round(way);
        if (ratingMarkerLabel.Object.Parent?.Get<Widget>() is { } marker)
        {
            // The marker stays at least half its width from the line's beginning, or it would stick out of the list.
            var end = Math.Max(lineSprite.Width, marker.Width / 2);
            marker.Transform.LocalPosition = marker.Transform.LocalPosition with { X = lineSprite.Transform.LocalPosition.X + end };
        }
        ratingMarkerLabel.Text = $"{profile.playerRating}";
        var isOffered = false;
        foreach (var (number, one) in card.Index())
        {
            var rank = ranks[number];
            one.rating = (one.hofCard ? rank.hofRankLimits : rank.ratingRankLimits) + 1;
            one.title.Text = Localize.RankName.ElementAtOrDefault(number + 1);
            one.ratingLabel.Text = Localize.Format("ui_career_points", rank.ratingRankLimits + 1);
            one.activeSprite.ActiveSelf = number < profile.playerRank;
            var isTaken = profile.ratingBonus >= one.rating;
            var canTake = !isTaken && !isOffered && (one.hofCard ? profile.ratingMax : profile.ratingBonusAvail) >= one.rating;
            one.takePrizeButton.Object.ActiveSelf = canTake;
            one.complete.ActiveSelf = isTaken && !one.hofCard;
            isOffered |= canTake;
        }
        ShowBadges();
    }

    [Hears(Messages.BundleLoaded)]
    void ShowBadges()
    {
        foreach (var (number, one) in card.Index()) one.rankIc.Texture = Zolt.RM.ligaMat.ElementAtOrDefault(number + 1)?.Texture;
    }

    /// <summary>Takes the reward of a card.</summary>
    public void onItemClick(RatingCard item)
    {
        HotMarker.ToggleMark(PageName, false);
        Zolt.GPS?.GainRating(item.rating);
        ZoltAnalytics.SendStat("careerRewardDone", item.rating);
        ValidateButtons();
        if (Offered is { } next) strip.Show(next.Object);
    }
}
