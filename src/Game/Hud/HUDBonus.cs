using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Tells of what was rewarded, one line below the other, each for a moment.</summary>
public class HUDBonus : Component
{
    readonly List<ShowBonusesStruct> showBonuses = [];

    public required Template itemTemplate;
    public required Grid grid;
    public float bonusShowTime = 1.5f;

    public readonly record struct ShowBonusesStruct(float beginShowTime, int bonusType, BonusItem item);

    /// <param name="count">How often it has been done by now; shown for what is rewarded every time.</param>
    public void ShowBonus(int id, int count)
    {
        var item = itemTemplate.Spawn(parent: Object).Part<BonusItem>();
        var name = Localize.bonusName.ElementAtOrDefault(id) ?? "";
        var isRepeated = count > 1 && Zolt.GPS?.bonusParams.ElementAtOrDefault(id) is { trigger: true };
        item.tx.Texture = Zolt.RM.bonusTex.ElementAtOrDefault(id);
        item.label.Text = isRepeated ? $"{name} x{count}" : name;
        showBonuses.Add(new ShowBonusesStruct(Time.Now, id, item));
        grid.Reposition();
    }

    protected override void OnUpdate()
    {
        if (showBonuses is not [var oldest, ..] || oldest.beginShowTime + bonusShowTime >= Time.Now) return;
        showBonuses.RemoveAt(0);
        oldest.item.Object.ActiveSelf = false;
        oldest.item.Object.Destroy();
        grid.Reposition();
    }
}
