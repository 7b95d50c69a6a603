namespace Vantor.Game;

/// <summary>The gifts that a screen gives for one piece of advice after the other, some in a day.</summary>
static class VideoLadder
{
    public const int Steps = 5;

    const int FirstReason = 2;

    /// <summary>Asks for the gift of a step, or for the next one that the server has not given already, to another machine for example.</summary>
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
