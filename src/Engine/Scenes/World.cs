using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>Everything that stands in the loaded scenes, and the steps of a frame that drive its hooks.</summary>
static class World
{
    static readonly HookList updates = new(c => c.Update());
    static readonly HookList lateUpdates = new(c => c.LateUpdate());
    static readonly HookList physicsSteps = new(c => c.PhysicsStep());
    static readonly HookList guis = new(c => c.DrawGui());
    static readonly List<Component> awaitingStart = [];
    static readonly List<Component> starting = [];
    static readonly List<(object Target, float Due)> doomed = [];
    static readonly List<Component> components = [];
    static long nextOrder = 1;
    static int dead;

    internal static readonly List<SceneObject> roots = [];

    /// <summary>All components of the world in order of creation; destroyed ones may still be among them.</summary>
    internal static IReadOnlyList<Component> Components => components;

    public static void Enter(SceneObject tree)
    {
        if (tree.Parent is null) roots.Add(tree);
        Register(tree);
        tree.Refresh();
    }

    /// <summary>The roots of a scene enter together: each can find the others before any hook has run.</summary>
    public static void Enter(SceneObject[] trees)
    {
        roots.AddRange(trees);
        foreach (var tree in trees) Register(tree);
        foreach (var tree in trees) tree.Refresh();
    }

    /// <summary>Takes an object from one parent to another; waking, switching and sleeping follow from the new place.</summary>
    public static void Move(SceneObject sceneObject, SceneObject? parent)
    {
        if (sceneObject.Parent is { } old) old.children.Remove(sceneObject);
        else if (sceneObject.InWorld) roots.Remove(sceneObject);
        sceneObject.Parent = parent;
        parent?.children.Add(sceneObject);
        Widgets.OrderChanged();
        if (!sceneObject.InWorld)
        {
            if (parent is { InWorld: true }) Enter(sceneObject);
            return;
        }
        if (parent is null) roots.Add(sceneObject);
        sceneObject.Refresh();
    }

    static void Register(SceneObject tree)
    {
        tree.InWorld = true;
        foreach (var component in tree.components) Enter(component);
        foreach (var child in tree.children) Register(child);
    }

    public static void Enter(Component component)
    {
        component.order = nextOrder++;
        components.Add(component);
    }

    public static void AwaitStart(Component component)
    {
        if (component.awaitsStart) return;
        component.awaitsStart = true;
        awaitingStart.Add(component);
    }

    public static void Listen(Component component)
    {
        if (component.listens) return;
        component.listens = true;
        var hooks = Hooks.Of(component);
        if (hooks.HasFlag(Hook.Update)) updates.Add(component);
        if (hooks.HasFlag(Hook.LateUpdate)) lateUpdates.Add(component);
        if (hooks.HasFlag(Hook.PhysicsStep)) physicsSteps.Add(component);
        if (hooks.HasFlag(Hook.Gui)) guis.Add(component);
    }

    public static void Unlisten(Component component)
    {
        if (!component.listens) return;
        component.listens = false;
        var hooks = Hooks.Of(component);
        if (hooks.HasFlag(Hook.Update)) updates.Remove(component);
        if (hooks.HasFlag(Hook.LateUpdate)) lateUpdates.Remove(component);
        if (hooks.HasFlag(Hook.PhysicsStep)) physicsSteps.Remove(component);
        if (hooks.HasFlag(Hook.Gui)) guis.Remove(component);
    }

    // ---- the frame's steps ----

    /// <summary>Starts what was there before this step began; what a start hook creates starts in the next frame.</summary>
    public static void StartNew()
    {
        if (awaitingStart.Count == 0) return;
        starting.AddRange(awaitingStart);
        awaitingStart.Clear();
        starting.Sort(static (a, b) => a.order.CompareTo(b.order));
        foreach (var component in starting)
        {
            component.awaitsStart = false;
            if (component.Running && !component.started) component.Start();
        }
        starting.Clear();
    }

    public static void PhysicsStep() => physicsSteps.Pass();
    public static void Update() => updates.Pass();
    public static void LateUpdate() => lateUpdates.Pass();
    public static void Gui() => guis.Pass();

    // ---- destruction ----

    public static void Destroy(object target, float after) => doomed.Add((target, Time.Now + Math.Max(0, after)));

    /// <summary>Carries out what was asked for since the last frame's end and is due.</summary>
    public static void Bury()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].Due > Time.Now) continue;
            var target = doomed[i].Target;
            doomed.RemoveAt(i--);
            if (target is SceneObject sceneObject) DestroyNow(sceneObject);
            else Remove((Component)target);
        }
        if (dead <= 64 || dead * 2 < components.Count) return;
        components.RemoveAll(component => component.destroyed);
        dead = 0;
    }

    static void Remove(Component component)
    {
        if (component.destroyed) return;
        component.End();
        component.Object.components.Remove(component);
        dead++;
    }

    public static void DestroyNow(params SceneObject[] trees)
    {
        foreach (var tree in trees)
            if (!tree.destroyed) Disable(tree);
        foreach (var tree in trees)
        {
            if (tree.destroyed) continue;
            if (tree.Parent is { } parent) parent.children.Remove(tree);
            else roots.Remove(tree);
            End(tree);
        }
    }

    /// <summary>The whole tree hears OnDisable before any of it hears OnDestroy.</summary>
    static void Disable(SceneObject tree)
    {
        if (!tree.InWorld) return;
        tree.InWorld = false;
        tree.Refresh();
    }

    static void End(SceneObject tree)
    {
        if (tree.destroyed) return;
        foreach (var component in tree.components.ToArray()) component.End();
        dead += tree.components.Count;
        foreach (var child in tree.children.ToArray()) End(child);
        tree.destroyed = true;
        tree.InWorld = false;
    }

    /// <summary>Forgets everything without running a hook: a new run of the program in the same process.</summary>
    public static void Reset()
    {
        roots.Clear();
        components.Clear();
        awaitingStart.Clear();
        doomed.Clear();
        dead = 0;
    }
}
