using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Buys the right to something before the player's level allows it: a weapon, an item, or a mission.</summary>
public sealed class UnlockDialog : Component
{
    public const string ObjectName = "dialog_unlock";

    const int MissionPrice = 1000;

    string itemCode = "";
    int cost;

    public required Label label, nameLabel;
    public required EntryPicture picture;
    public required PriceButton price;

    public static void Open(FastInventar fi)
    {
        if (Zolt.IS is not { } catalogue) return;
        var level = catalogue.needLevel(fi);
        var kind = (InventarType)fi.Type == InventarType.spec ? "s" : ((InventarType)fi.Type).ToShortString();
        TeskUI.FindAndOpenDialog<UnlockDialog>(ObjectName)?.Show($"{kind}{fi.Num}", catalogue.needLevelPrice(level), catalogue.NameOf(fi) ?? "", Localize.Format("ui_unlock_note", level), fi);
    }

    /// <param name="code">"m" and the mission's number.</param>
    public static void OpenMission(string code, string name) =>
        TeskUI.FindAndOpenDialog<UnlockDialog>(ObjectName)?.Show(code, MissionPrice, name, Localize.ms_unlock, FastInventar.NONE);

    void Show(string code, int money, string name, string why, FastInventar fi)
    {
        (itemCode, cost) = (code, money);
        (nameLabel.Text, label.Text, price.value) = (name, why, money);
        picture.Object.ActiveSelf = fi != FastInventar.NONE;
        if (fi != FastInventar.NONE) picture.Show(fi);
    }

    public void onUnlock()
    {
        if (Zolt.GPS is not { } profile || !Purse.CanPay(profile, cost)) return;
        profile.Unlock(itemCode, cost);
        Object.ActiveSelf = false;
    }
}
