using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The open dialogs, the last one on top; only behind it lies the dark backdrop.</summary>
public static class ModalPanel
{
    const int FirstDepth = 1000, Step = 10;

    static readonly List<ModalChild> dialogs = [];

    public static ModalChild? currentDialog => dialogs.LastOrDefault();

    public static void open(ModalChild dialog)
    {
        if (!dialogs.Contains(dialog)) dialogs.Add(dialog);
        InvalidateList();
    }

    public static void close(ModalChild dialog)
    {
        dialogs.Remove(dialog);
        InvalidateList();
    }

    /// <summary>Closes all, the top one first.</summary>
    public static void close()
    {
        while (currentDialog is { } top)
        {
            top.Object.ActiveSelf = false;
            dialogs.Remove(top);           // even if the dialog refuses to close
        }
    }

    public static void InvalidateList()
    {
        var depth = FirstDepth;
        foreach (var dialog in dialogs)
        {
            dialog.getBlack(dialog == currentDialog);
            depth = GiveDepths(dialog, depth);
        }
    }

    /// <summary>Every panel of a dialog has a depth of its own. The next dialog begins in the step above the highest.</summary>
    static int GiveDepths(ModalChild dialog, int depth)
    {
        var next = depth;
        foreach (var panel in dialog.Object.AllBelow<Panel>(inactiveToo: true)) panel.Depth = next++;
        return depth + Math.Max(1, (next - depth + Step - 1) / Step) * Step;
    }
}
