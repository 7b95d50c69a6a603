using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_casegift": shows what the player has just got. Whoever opens it has given it to him.</summary>
public sealed class CaseGiftDialog : Component
{
    public const string ObjectName = "dialog_casegift";

    /// <summary>Set before <see cref="Open"/>.</summary>
    public FastInventar fi;
    public int giveCnt;

    public required EntryPicture tx;
    public required Label title, nameLabel, count;

    /// <summary>Shows several things that are his already, one after the other.</summary>
    public static void Show(IReadOnlyCollection<FastInventarCnt> gifts) => TeskUI.instance?.Run(ShowAll(gifts));

    static IEnumerator ShowAll(IReadOnlyCollection<FastInventarCnt> gifts)
    {
        foreach (var gift in gifts)
        {
            while (Scenes.All<CaseGiftDialog>().Count > 0) yield return null;              // another one is still read
            if (TeskUI.FindAndOpenDialog<CaseGiftDialog>(ObjectName) is not { } dialog) yield break;
            (dialog.fi, dialog.giveCnt) = (gift.fi, gift.cnt);
            dialog.Open(false);
        }
    }

    /// <param name="isReplacementPack">He has it already, and gets another one.</param>
    public void Open(bool isReplacementPack)
    {
        title.Text = Localize.T(fi.Type switch
        {
            InventarType.weapons => "ui_giveweapon",
            InventarType.weaponSkin or InventarType.money => "ui_giveskin",
            InventarType.skin or InventarType.dress => "ui_giveclothes",
            _ => isReplacementPack ? "ui_haveitem" : "ui_havecase",
        });
        tx.Show(fi, -1);
        nameLabel.Text = Zolt.IS?.NameOf(fi) ?? "";
        nameLabel.Color = Zolt.IS is { } catalogue ? catalogue.getRareColor(catalogue.RarityOf(fi)) : Color.White;
        count.Text = giveCnt >= 1 ? $"x{giveCnt}" : "";
        giveCnt = 0;
        Object.ActiveSelf = true;
        Zolt.SendMonoMessage(Messages.ItemsChanged);
    }
}
