using System.Collections;

namespace Vantor.Engine;

/// <summary>A behaviour or a thing on a scene object. It overrides only the hooks it needs; the others cost nothing.</summary>
public abstract class Component
{
    internal bool destroyed;
    internal bool started;
    internal bool awaitsStart;           // listed for its OnStart
    internal bool listens;               // listed for its per-frame hooks
    internal bool hasRoutines;           // it has run routines; they may have ended
    internal bool hasCalls;              // it has asked for timed calls; they may be over
    internal int listed;                 // its place in the roster of its kind, if it is listed
    internal long order;                 // place in the order of creation, given when the object enters the world
    internal Component? twin;            // its copy, while its tree is being copied
    SceneObject? owner;
    bool enabled = true;
    bool created;
    bool running;                        // OnEnable has run and OnDisable has not
    bool ending;                         // nothing wakes it any more, not even its own last hooks
    Hook hooks;                          // those that its class overrides; copies bring it along

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet.");
    public Transform Transform => Object.Transform;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on an object that is active in the world.</summary>
    public bool Running => running;

    internal bool Created => created;
    internal bool Attached => owner is not null;
    internal bool Overrides(Hook hook) => (hooks & hook) != 0;

    internal void AttachTo(SceneObject sceneObject)
    {
        owner = sceneObject;
        hooks = Hooks.Of(GetType());
    }

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnPhysicsStep() { }
    protected virtual void OnGui() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }
    protected virtual void OnTriggerEnter(Collider other) { }
    protected virtual void OnTriggerStay(Collider other) { }
    protected virtual void OnTriggerExit(Collider other) { }
    protected virtual void OnCollisionEnter(Collision collision) { }
    protected virtual void OnCollisionStay(Collision collision) { }
    protected virtual void OnCollisionExit(Collision collision) { }

    /// <summary>The runtime's own share of enabling: a renderer joins the picture, a collider the physics.</summary>
    private protected virtual void Join() { }

    /// <summary>The counterpart of <see cref="Join"/>.</summary>
    private protected virtual void Leave() { }

    // ---- routines and timed calls ----

    public Routine Run(IEnumerator steps) => Routines.Start(this, steps);
    public void Stop(IEnumerator steps) => Routines.Stop(this, steps);
    public void StopAll() => Routines.StopAll(this);

    /// <summary>Calls a method by name after some seconds of game time, once or again and again.</summary>
    public void Call(string method, float after, float every = 0) => TimedCalls.Add(this, method, after, every);
    public void CancelCall(string? method = null) => TimedCalls.Cancel(this, method);

    public void Destroy(float after = 0) => World.Destroy(this, after);
    public void DestroyNow() => World.DestroyNow(this);

    // ---- how the runtime drives the hooks ----

    internal void Refresh()
    {
        var sceneObject = owner;
        if (sceneObject is null || ending) return;
        if (sceneObject.Live && !created)
        {
            created = true;
            Tell(Hook.Create);
            if (ending) return;
        }
        var shouldRun = enabled && sceneObject.Live;
        if (shouldRun == running) return;
        running = shouldRun;
        if (shouldRun) Enter(); else Exit();
    }

    void Enter()
    {
        try { Join(); }
        catch (Exception e) { Log.Exception(e); }
        Tell(Hook.Enable);
        if (!running) return;            // the hook switched itself off again
        if (started) World.Listen(this);
        else World.AwaitStart(this);
    }

    void Exit()
    {
        World.Unlisten(this);
        Tell(Hook.Disable);
        try { Leave(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal void Start()
    {
        started = true;
        Tell(Hook.Start);
        if (running) World.Listen(this);
    }

    /// <summary>Runs the last hooks; the object may live on without this component.</summary>
    internal void End()
    {
        if (ending) return;
        ending = true;
        if (running)
        {
            running = false;
            Exit();
        }
        if (created) Tell(Hook.Destroy);
        destroyed = true;
        EndRoutines();
        if (hasCalls) TimedCalls.Cancel(this, null);
    }

    /// <summary>Routines end with the activity of their object, not with that of the component.</summary>
    internal void EndRoutines()
    {
        if (!hasRoutines) return;
        hasRoutines = false;
        Routines.StopAll(this);
    }

    /// <summary>A pooled object becomes new again: created now, started in the next frame.</summary>
    internal void Renew()
    {
        if (!created || ending) return;
        Tell(Hook.Create);
        if (!started || ending) return;
        started = false;
        World.Unlisten(this);
        if (running) World.AwaitStart(this);
    }

    void Tell(Hook hook)
    {
        if (!Overrides(hook)) return;
        try
        {
            switch (hook)
            {
                case Hook.Create: OnCreate(); break;
                case Hook.Enable: OnEnable(); break;
                case Hook.Start: OnStart(); break;
                case Hook.Disable: OnDisable(); break;
                case Hook.Destroy: OnDestroy(); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    internal void Update() => OnUpdate();
    internal void LateUpdate() => OnLateUpdate();
    internal void PhysicsStep() => OnPhysicsStep();
    internal void DrawGui()
    {
        Gui.Begin();
        OnGui();
    }
    internal void TriggerEnter(Collider other) => OnTriggerEnter(other);
    internal void TriggerStay(Collider other) => OnTriggerStay(other);
    internal void TriggerExit(Collider other) => OnTriggerExit(other);
    internal void CollisionEnter(Collision collision) => OnCollisionEnter(collision);
    internal void CollisionStay(Collision collision) => OnCollisionStay(collision);
    internal void CollisionExit(Collision collision) => OnCollisionExit(collision);

    /// <summary>A copy that has not been in the world; its fields still point where the original's do.</summary>
    internal Component CopyFor(SceneObject copyOwner)
    {
        var copy = (Component)MemberwiseClone();
        copy.owner = copyOwner;
        copy.twin = null;
        copy.destroyed = copy.started = copy.created = copy.running = copy.awaitsStart = copy.listens = false;
        copy.hasRoutines = copy.hasCalls = copy.ending = false;
        copy.order = 0;
        return copy;
    }
}
