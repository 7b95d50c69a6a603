using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A stretch of the daily gifts.</summary>
public sealed class SeasonConfigObj : IAsset
{
    public sealed record DailyParamsObj(int id, ItemStruct item, ItemStruct itemVIP);

    public List<DailyParamsObj> days = [];
}
