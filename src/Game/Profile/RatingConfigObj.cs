using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The career: its ranks from the lowest, and what passing each one pays.</summary>
public sealed class RatingConfigObj : IAsset
{
    public sealed class Reward
    {
        /// <summary>None is money.</summary>
        public ItemDescObj? item;

        public int itemcount;

        /// <summary>The highest rating of this rank.</summary>
        public int ratingRankLimits;

        /// <summary>The same for a rank of the hall of fame; 0 for the others.</summary>
        public int hofRankLimits;

        public RatingType ratingType;
    }

    public List<Reward> reward = [];
}
