using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The open dialogs, the last one on top; only behind it lies the dark backdrop.</summary>
public static class ModalPanel
{
    const int FirstDepth = 1000, Step = 10;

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
        var depth = FirstDepth;
        foreach (var dialog in childs)
        {
            dialog.getBlack(dialog == currentDialog);
            depth = RefreshChilds(dialog, depth);
        }
    }

    /// <summary>Every panel of a dialog has a depth of its own. The next dialog begins in the step above the highest.</summary>
    static int RefreshChilds(ModalChild dialog, int depth)
    {
        var next = depth;
        foreach (var panel in dialog.Object.AllBelow<Panel>(inactiveToo: true)) panel.Depth = next++;
        return depth + Math.Max(1, (next - depth + Step - 1) / Step) * Step;
    }
}
