namespace Vantor.Engine.Ui;

/// <summary>Drives the widgets of all screens: keeps their order, tells their events, moves and draws them.</summary>
static partial class Widgets
{
    static readonly Roster<Widget> running = new();
    static readonly List<HitBox> hitBoxes = [];
    static readonly List<Layer> layers = [];
    static readonly HashSet<SceneObject> roots = [];
    static Layer loose = new(null);
    static bool ordered;

    public static void Add(Widget widget)
    {
        running.Add(widget);
        OrderChanged();
    }

    public static void Remove(Widget widget)
    {
        running.Remove(widget);
        OrderChanged();
    }

    public static void Add(HitBox box) => hitBoxes.Add(box);
    public static void Remove(HitBox box) => hitBoxes.Remove(box);

    /// <summary>Something joined, left, moved in the tree or got another depth.</summary>
    public static void OrderChanged()
    {
        ordered = false;
        Orders++;
    }

    /// <summary>Counts the changes of the order.</summary>
    public static long Orders { get; private set; }

    public static void RedrawAll()
    {
        foreach (var widget in running) widget.picture?.Stale = true;
    }

    /// <summary>Panels by depth, their widgets by depth, and what is equal in the order of the tree.</summary>
    static void Order()
    {
        if (ordered) return;
        ordered = true;
        foreach (var layer in layers) layer.Widgets.Clear();
        layers.Clear();
        roots.Clear();
        loose.Widgets.Clear();
        layers.Add(loose);
        foreach (var widget in running) roots.Add(widget.Object.Root);
        var place = 0;
        foreach (var root in World.roots)
            if (roots.Contains(root)) Visit(root, loose, ref place);
        layers.Sort(static (a, b) => (a.Depth, a.Order).CompareTo((b.Depth, b.Order)));
        foreach (var layer in layers) layer.Widgets.Sort(static (a, b) => (a.Depth, a.treeOrder).CompareTo((b.Depth, b.treeOrder)));
    }

    static void Visit(SceneObject at, Layer layer, ref int place)
    {
        if (!at.ActiveSelf) return;
        foreach (var component in at.components)
        {
            if (component is not Panel { Running: true } panel) continue;
            var inner = panel.layer ??= new Layer(panel);
            (inner.Above, inner.Order) = (layer, place++);
            layers.Add(inner);
            layer = inner;
            break;
        }
        foreach (var component in at.components)
        {
            if (component is not Widget { Running: true } widget) continue;
            widget.treeOrder = place++;
            layer.Widgets.Add(widget);
        }
        foreach (var child in at.children) Visit(child, layer, ref place);
    }

    public static void Reset()
    {
        running.Clear();
        hitBoxes.Clear();
        layers.Clear();
        loose = new Layer(null);
        ordered = false;
        ResetEvents();
        ResetMotions();
        TextInput.Reset();
        AskLine.Reset();
        Button.Reset();
        Gui.Reset();
        Tooltip.Hide();
        Touch.Reset();
    }
}
