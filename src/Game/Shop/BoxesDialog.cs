using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_box": the kinds of things that a box can give. What came out of it lies on cards.</summary>
public class BoxesDialog : OpeningDialog
{
    public const string ObjectName = "dialog_box";

    public required Grid container;

    /// <summary>With an <see cref="ItemBox"/>.</summary>
    public required Template itemPrefab;

    protected override void ShowContents()
    {
        if (Zolt.IS is not { } catalogue) return;
        ZGUITools.removeAllChildren(container.Object, destroy: true);
        var sum = contents.Sum(line => line.probMul);
        foreach (var line in contents) itemPrefab.Spawn(parent: container.Object).Part<ItemBox>().Show(catalogue, line, sum);
        container.Reposition();
    }

    protected override void ShowGift(FastInventarCnt[] prizes) => TeskUI.FindAndOpenDialog<OpenBoxesDialog>(OpenBoxesDialog.ObjectName)?.Open(prizes);
}
