namespace Vantor.Game;

/// <summary>The gifts that a player gets for reading cards of advice: one for each card, and a few in a day.</summary>
static class VideoLadder
{
    public const int Steps = 5;

    const int FirstReason = 2;

    /// <summary>Asks for the gift of a step. If the server has given it already, for example on another machine, the next one is asked for.</summary>
    /// <param name="answered">Gets the step that follows, and what was given; none if nothing is left for today.</param>
    public static void Take(int step, Action<int, FastInventarCnt?> answered)
    {
        if (Zolt.GPS is not { } profile) return;
        if (step >= Math.Min(Steps, profile.rewardConfig.fis.Count))
        {
            answered(Steps, null);
            return;
        }
        var gift = profile.rewardConfig.fis[step];
        if (gift.fi.Type == InventarType.money) profile.giveGold(step + FirstReason, gift.cnt, Given, Refused);
        else profile.giveItem(step + FirstReason, gift.fi, gift.cnt, Given, Refused);

        void Given() => answered(step + 1, gift);
        void Refused() => Take(step + 1, answered);
    }
}
