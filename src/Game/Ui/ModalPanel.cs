using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The open dialogs, the last one on top; only behind it lies the dark backdrop.</summary>
public static class ModalPanel
{
    const int FirstDepth = 1000, DepthsOfDialog = 10;

    static readonly List<ModalChild> childs = [];

    public static ModalChild? currentDialog => childs.LastOrDefault();

    public static void open(ModalChild dialog)
    {
        if (!childs.Contains(dialog)) childs.Add(dialog);
        InvalidateList();
    }

    public static void close(ModalChild dialog)
    {
        childs.Remove(dialog);
        InvalidateList();
    }

    /// <summary>Closes all, the top one first.</summary>
    public static void close()
    {
        while (currentDialog is { } top)
        {
            top.Object.ActiveSelf = false;
            childs.Remove(top);              // also one that will not go
        }
    }

    public static void InvalidateList()
    {
        foreach (var (place, dialog) in childs.Index())
        {
            dialog.getBlack(place == childs.Count - 1);
            RefreshChilds(dialog, FirstDepth + place * DepthsOfDialog);
        }
    }

    /// <summary>Every panel of a dialog has a depth of its own within the dialog's band.</summary>
    static void RefreshChilds(ModalChild dialog, int depth)
    {
        foreach (var (place, panel) in dialog.Object.AllBelow<Panel>(inactiveToo: true).Index()) panel.Depth = depth + place;
    }
}
