using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Buys the right to something before the player's level allows it: a weapon, an item, or a mission.</summary>
public sealed class UnlockDialog : Component
{
    public const string ObjectName = "dialog_unlock";

    string itemCode = "";
    int cost;

    public required Label label, nameLabel;
    public required EntryPicture picture;
    public required PriceButton price;

    public static void Open(FastInventar fi)
    {
        if (Zolt.IS is not { } catalogue) return;
        if (fi.Type == InventarType.weapons ? WeaponRang.needUnlock(fi.Num) : catalogue.needUnlock(fi))
        {
            TeskUI.MessageBox(Localize.T("ui_unlock_before"));
            return;
        }
        var level = catalogue.needLevel(fi);
        var kind = fi.Type == InventarType.spec ? "s" : fi.Type.ToShortString();
        Open($"{kind}{fi.Num}", catalogue.needLevelPrice(level), catalogue.NameOf(fi) ?? "", Localize.Format("ui_unlock_note", level))?.picture.Show(fi);
    }

    /// <param name="code">"m" and the mission's number.</param>
    /// <param name="view">Its picture.</param>
    public static void OpenMission(string code, string name, string view) =>
        Open(code, InventoryScript.MissionPrice, name, Localize.ms_unlock)?.picture.Show("Missions", view);

    static UnlockDialog? Open(string code, int money, string name, string why)
    {
        if (TeskUI.FindAndOpenDialog<UnlockDialog>(ObjectName) is not { } dialog) return null;
        (dialog.itemCode, dialog.cost) = (code, money);
        (dialog.nameLabel.Text, dialog.label.Text, dialog.price.value) = (name, why, money);
        return dialog;
    }

    public void onUnlock()
    {
        if (Zolt.GPS is not { } profile || !Purse.CanPay(profile, cost)) return;
        profile.Unlock(itemCode, cost);
        Object.ActiveSelf = false;
    }
}
