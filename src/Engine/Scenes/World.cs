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
    static readonly List<Component> removed = [];        // destroyed, but still listed by their objects
    static long nextOrder = 1;
    static int dead;

    internal static readonly List<SceneObject> roots = [];

    /// <summary>All components of the world in order of creation; destroyed ones may still be among them.</summary>
    internal static List<Component> Components => components;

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

    /// <summary>Takes an object from one parent to another. <see cref="Settle"/> follows once its pose is right as well.</summary>
    public static void Move(SceneObject sceneObject, SceneObject? parent)
    {
        Bodies.Rehang(sceneObject);
        if (sceneObject.Parent is { } old) old.children.Remove(sceneObject);
        else if (sceneObject.InWorld) roots.Remove(sceneObject);
        sceneObject.Parent = parent;
        if (parent is not null) parent.children.Add(sceneObject);
        else if (sceneObject.InWorld) roots.Add(sceneObject);
        Bodies.Rehang(sceneObject);
        Widgets.OrderChanged();
    }

    /// <summary>Wakes an object, or switches it on or off, as its new place asks for.</summary>
    public static void Settle(SceneObject moved)
    {
        if (!moved.InWorld && moved.Parent is { InWorld: true }) Register(moved);
        moved.Refresh();
    }

    static void Register(SceneObject tree)
    {
        if (tree.InWorld) return;        // it was hung into a sleeping tree while it lived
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
        if (component.Overrides(Hook.Update)) updates.Add(component);
        if (component.Overrides(Hook.LateUpdate)) lateUpdates.Add(component);
        if (component.Overrides(Hook.PhysicsStep)) physicsSteps.Add(component);
        if (component.Overrides(Hook.Gui)) guis.Add(component);
    }

    public static void Unlisten(Component component)
    {
        if (!component.listens) return;
        component.listens = false;
        if (component.Overrides(Hook.Update)) updates.Remove(component);
        if (component.Overrides(Hook.LateUpdate)) lateUpdates.Remove(component);
        if (component.Overrides(Hook.PhysicsStep)) physicsSteps.Remove(component);
        if (component.Overrides(Hook.Gui)) guis.Remove(component);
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
            else DestroyNow((Component)target);
        }
        foreach (var component in removed) component.Object.components.Remove(component);
        removed.Clear();
        if (dead > 64 && dead * 2 >= components.Count) Forget();
    }

    static void Forget()
    {
        components.RemoveAll(static component => component.destroyed);
        dead = 0;
    }

    /// <summary>
    /// Lets go of ended scenes. Whoever still remembers a part of one, such as the last thing that a shot has met, keeps that part alone
    /// in memory, and not the whole battle.
    /// </summary>
    public static void Scatter(List<SceneObject> ended)
    {
        foreach (var tree in ended) Scatter(tree);
        Forget();
    }

    static void Scatter(SceneObject tree)
    {
        foreach (var child in tree.children) Scatter(child);
        tree.children.Clear();
        tree.components.Clear();
        tree.Parent = null;
    }

    /// <summary>
    /// Destroys a component at once. Its object lists it until the frame ends: whoever is just going through that list misses nobody.
    /// </summary>
    public static void DestroyNow(Component component)
    {
        if (component.destroyed) return;
        component.End();
        removed.Add(component);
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
        for (var i = 0; i < tree.components.Count; i++) tree.components[i].End();
        dead += tree.components.Count;
        // A last hook may hang a child elsewhere to save it.
        for (var i = 0; i < tree.children.Count;)
        {
            var child = tree.children[i];
            End(child);
            i = i < tree.children.Count && tree.children[i] == child ? i + 1 : 0;
        }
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
        removed.Clear();
        dead = 0;
        nextOrder = 1;
    }
}
