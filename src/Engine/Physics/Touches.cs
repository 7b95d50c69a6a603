namespace Vantor.Engine;

/// <summary>Remembers which colliders touch, and tells both sides when that begins, lasts and ends.</summary>
sealed class Touches(Hook began, Hook lasts, Hook ended)
{
    readonly Dictionary<(Collider A, Collider B), Touch> touches = [];
    readonly List<((Collider A, Collider B) Pair, Hook Hook)> news = [];
    int round;

    readonly record struct Touch(int FirstRound, int LastRound, Collision Detail);

    public void Begin() => round++;

    /// <summary>
    /// The detail is as the first collider sees it: the other one's collider and a normal towards the first. A collider that has not started
    /// yet couldn't hear that a touch began, so the touch begins with its start.
    /// </summary>
    public void Note(Collider a, Collider b, Collision detail = default)
    {
        if (!a.started || !b.started) return;
        if (touches.ContainsKey((b, a))) return;
        var first = touches.TryGetValue((a, b), out var known) ? known.FirstRound : round;
        touches[(a, b)] = new Touch(first, round, detail);
    }

    public void Tell()
    {
        if (touches.Count == 0) return;
        news.Clear();
        foreach (var (pair, touch) in touches)
        {
            var goesOn = touch.FirstRound == round ? began : lasts;
            news.Add((pair, touch.LastRound == round ? goesOn : ended));
        }
        foreach (var (pair, hook) in news)
        {
            // A receiver may have switched one of them off: that has told its end already.
            if (!touches.TryGetValue(pair, out var touch)) continue;
            if (hook == ended) touches.Remove(pair);
            TellBoth(pair, hook, touch.Detail);
        }
    }

    /// <summary>A collider that is switched off or destroyed touches nothing any more.</summary>
    public void End(Collider collider)
    {
        if (touches.Count == 0) return;
        List<(Collider A, Collider B)>? over = null;
        foreach (var pair in touches.Keys)
            if (pair.A == collider || pair.B == collider) (over ??= []).Add(pair);
        if (over is null) return;
        foreach (var pair in over)
            if (touches.Remove(pair, out var touch) && !Scenes.Unloading) TellBoth(pair, ended, touch.Detail);
    }

    public void Clear() => touches.Clear();

    static void TellBoth((Collider A, Collider B) pair, Hook hook, Collision detail)
    {
        Tell(pair.A, hook, detail with { Collider = pair.B });
        Tell(pair.B, hook, detail with { Collider = pair.A, Normal = -detail.Normal, RelativeVelocity = -detail.RelativeVelocity });
    }

    /// <summary>The collider's own object hears it, and the object of the body that it belongs to.</summary>
    static void Tell(Collider to, Hook hook, in Collision detail)
    {
        Tell(to.Object, hook, detail);
        if (to.Body is { } body && body.Object != to.Object) Tell(body.Object, hook, detail);
    }

    static void Tell(SceneObject to, Hook hook, in Collision detail)
    {
        if (!to.Live) return;
        for (var i = 0; i < to.components.Count; i++)
        {
            var component = to.components[i];
            if (!component.Running || !component.started || !component.Overrides(hook)) continue;
            try { Call(component, hook, detail); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    static void Call(Component component, Hook hook, in Collision detail)
    {
        switch (hook)
        {
            case Hook.TriggerEnter: component.TriggerEnter(detail.Collider); break;
            case Hook.TriggerStay: component.TriggerStay(detail.Collider); break;
            case Hook.TriggerExit: component.TriggerExit(detail.Collider); break;
            case Hook.CollisionEnter: component.CollisionEnter(detail); break;
            case Hook.CollisionStay: component.CollisionStay(detail); break;
            case Hook.CollisionExit: component.CollisionExit(detail); break;
        }
    }
}
