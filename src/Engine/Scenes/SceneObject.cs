namespace Vantor.Engine;

/// <summary>A named place in the world: a transform, components and children. Sleeps until it is put into the world.</summary>
public sealed class SceneObject
{
    internal readonly List<Component> components = [];
    internal readonly List<SceneObject> children = [];
    internal bool destroyed;
    internal SceneObject? twin;          // its copy, while its tree is being copied
    bool activeSelf = true;
    int layer;

    public SceneObject(string name)
    {
        Name = name;
        Transform = new Transform(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            for (var collider = Transform.colliders; collider is not null; collider = collider.nextHere) Colliders.Sort(collider);
        }
    }

    public Transform Transform { get; }
    public SceneObject? Parent { get; internal set; }
    public SceneObject Root => Parent is null ? this : Parent.Root;
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Takes components and children in an initialiser: <c>Parts = { new BoxCollider(), new SceneObject("handle") }</c>.</summary>
    public PartList Parts => new(this);

    /// <summary>A kept root survives <see cref="Scenes.Load"/>.</summary>
    public bool KeepAcrossLoads { get; set; }

    /// <summary>True once the object stands in the world rather than in a template or a tree under construction.</summary>
    internal bool InWorld { get; set; }

    /// <summary>In the world and active together with everything above it; changed only by <see cref="Refresh"/>.</summary>
    internal bool Live { get; private set; }

    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            if (activeSelf == value) return;
            activeSelf = value;
            if (InWorld) Refresh();
        }
    }

    public bool Active => activeSelf && (Parent is null || Parent.Active);

    public T Add<T>(T component) where T : Component
    {
        if (component.Attached) throw new InvalidOperationException($"{typeof(T).Name} already belongs to '{component.Object.Name}'.");
        component.AttachTo(this);
        components.Add(component);
        if (!InWorld) return component;
        World.Enter(component);
        component.Refresh();
        return component;
    }

    /// <summary>Adds a new tree below this object; on an object of the world it wakes inside the call.</summary>
    public SceneObject Add(SceneObject child)
    {
        if (child.Parent is not null || child.InWorld)
            throw new InvalidOperationException($"'{child.Name}' already has its place: use Transform.SetParent to move it.");
        child.Parent = this;
        children.Add(child);
        child.Transform.MarkMoved();
        if (InWorld) World.Enter(child);
        return child;
    }

    /// <summary>Brings the enable state of this subtree in line with its flags, parents first.</summary>
    internal void Refresh()
    {
        var live = InWorld && !destroyed && activeSelf && (Parent is null || Parent.Live);
        if (live == Live) return;
        Live = live;
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Refresh();
            if (Live != live) return;   // a hook switched this very object again; that call has done the rest
            if (!live) components[i].EndRoutines();
        }
        for (var i = 0; i < children.Count;)
        {
            var child = children[i];
            child.Refresh();
            if (Live != live) return;
            // Hooks may move or destroy children; beginning again costs nothing where all is done.
            i = i < children.Count && children[i] == child ? i + 1 : 0;
        }
    }

    // ---- look-ups ----

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.destroyed) return found;
        return null;
    }

    public IReadOnlyList<T> GetAll<T>() where T : class =>
        components.Where(c => c is T && !c.destroyed).Cast<T>().ToArray();

    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first such component here or below, parents before children; activity counts from this object downwards.</summary>
    public T? GetBelow<T>(bool inactiveToo = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((inactiveToo || child.activeSelf) && child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public IReadOnlyList<T> AllBelow<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactiveToo);
        return found;
    }

    void Collect<T>(List<T> found, bool inactiveToo) where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.destroyed) found.Add(match);
        foreach (var child in children)
            if (inactiveToo || child.activeSelf) child.Collect(found, inactiveToo);
    }

    /// <summary>Whether it is that object or hangs anywhere below it.</summary>
    public bool IsPartOf(SceneObject? tree)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at == tree) return true;
        return false;
    }

    /// <summary>A direct child, or one further down by a path such as "body/head"; inactive ones too.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name && !child.destroyed);
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>The first object of that name here or below, depth first; inactive ones too.</summary>
    public SceneObject? Find(string name)
    {
        if (destroyed) return null;
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerBelow(layer);
    }

    // ---- messages ----

    public void Send(string message, object? argument = null, bool required = false)
    {
        if (!NamedCalls.Deliver(this, message, argument) && required) Log.Error($"Nobody on '{Name}' receives \"{message}\".");
    }

    public void SendUp(string message, object? argument = null)
    {
        for (var at = this; at is not null; at = at.Parent) NamedCalls.Deliver(at, message, argument);
    }

    /// <summary>Tells this object and everything active below it.</summary>
    public void SendDown(string message, object? argument = null)
    {
        NamedCalls.Deliver(this, message, argument);
        foreach (var child in children.ToArray())
            if (child.activeSelf && !child.destroyed) child.SendDown(message, argument);
    }

    // ---- the end ----

    /// <summary>Destroys the object at the end of the frame, or at the end of the frame in which the delay has passed.</summary>
    public void Destroy(float after = 0) => World.Destroy(this, after);

    public void DestroyNow() => World.DestroyNow(this);

    public override string ToString() => Name;
}
