using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_bonus_day": five days, what each brings, and the weapon whose parts the player collects on them.</summary>
public sealed class BonusDayDialog : Component
{
    const float PartOfDay = 0.25f;

    public required Label tip;

    /// <summary>Ticked to tell the player's friends of the gift.</summary>
    public required Toggle viral;

    public required BonusBox[] parts;
    public required BonusBox nextpart;
    public required PriceButton[] bonusbox;

    /// <summary>One for each day, shown on it.</summary>
    public required SceneObject[] days;

    public required ProgressBar progress;
    public required EntryPicture prizeTx;
    public int weapon_to_give = 20;

    int bonusDay;

    /// <param name="bonusDay">Counts from 0.</param>
    public void Show(int bonusDay)
    {
        this.bonusDay = bonusDay;
        if (Object.ActiveSelf) Draw();
        else Object.ActiveSelf = true;
    }

    protected override void OnEnable() => Draw();

    void Draw()
    {
        if (Zolt.GPS is not { } profile) return;
        tip.Text = string.Format(Localize.daily_tip, Localize.weaponNames.ElementAtOrDefault(weapon_to_give));
        prizeTx.Show(new(InventarType.weapons, weapon_to_give));
        progress.Value = bonusDay * PartOfDay;
        foreach (var (day, mark) in days.Index()) mark.ActiveSelf = day == bonusDay;
        foreach (var (day, box) in bonusbox.Index())
        {
            box.isGold = true;
            box.value = PriceOf(profile.bonusesPrice, day);
        }
        nextpart.part = profile.parts is [var next, ..] ? next + 1 : 0;
        foreach (var (number, box) in parts.Index()) box.part = number + 1 < profile.parts.Length ? profile.parts[number + 1] + 1 : 0;
    }

    /// <summary>A second price stands where there is no first one.</summary>
    static int PriceOf(int[,] prices, int day)
    {
        if (day >= prices.GetLength(0)) return 0;
        return prices[day, 0] != 0 ? prices[day, 0] : prices[day, 1];
    }

    public void onTakeClick()
    {
        if (viral.Value) Zolt.SN?.PostBonusOnWall();
        Object.ActiveSelf = false;
    }
}
