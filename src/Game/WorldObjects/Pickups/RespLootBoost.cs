using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A place where boosts appear, one after the other.</summary>
public class RespLootBoost : RespLootPoint
{
    /// <summary>The item numbers of those that may come.</summary>
    public int[] boosts = [];

    protected override void ChooseFromList()
    {
        if (boosts.Length > 0) DropItem(new FastInventar(InventarType.boost, Chance.OneOf(boosts)));
    }
}
