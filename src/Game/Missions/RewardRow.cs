using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What something pays, side by side: sums of money, items, weapons.</summary>
public sealed class RewardRow : Component
{
    public required Grid grid;

    /// <summary>With an <see cref="ItemDescIcon"/>.</summary>
    public required Template icon;

    public void Show(IEnumerable<FastInventarCnt> rewards)
    {
        ZGUITools.removeAllChildren(grid.Object, destroy: true);
        foreach (var reward in rewards)
        {
            var cell = icon.Spawn(parent: grid.Object).Part<ItemDescIcon>();
            cell.fi = reward.fi;
            cell.countText = reward.cnt > 1 ? $"{reward.cnt}" : "";
        }
        grid.Reposition();
    }
}
