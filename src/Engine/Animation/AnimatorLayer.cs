using System.Numerics;

namespace Vantor.Engine;

/// <summary>One layer of an animator at work: its present state, and the pose that comes of it.</summary>
sealed class AnimatorLayer(Animator animator, AnimatorGraph.Layer plan)
{
    const float Unseen = 0.02f;          // a clip that counts so little beside another is left out of a mix

    AnimatorGraph.State state = plan.States[0];
    BonePose[] pose = [], before = [];
    bool[] moves = [];                   // the bones that this layer may move
    float length = 1;                    // seconds of one run of the present state
    float blend, blended;

    public float Weight { get; set; } = plan.Weight;
    public string StateName => state.Name;

    /// <summary>How far the present state has come, in runs of its clip.</summary>
    public float Time { get; private set; }

    public void Play(string name, float seconds = 0)
    {
        if (Named(name) is { } next) Enter(next, seconds);
    }

    AnimatorGraph.State? Named(string name)
    {
        for (var i = 0; i < plan.States.Count; i++)
            if (plan.States[i].Name == name) return plan.States[i];
        return null;
    }

    void Enter(AnimatorGraph.State next, float seconds)
    {
        (state, Time) = (next, 0);
        (blend, blended) = (seconds, 0);
        if (before.Length != pose.Length) before = new BonePose[pose.Length];
        pose.CopyTo(before, 0);
    }

    /// <summary>Takes a way that is open, goes on in time and calls the marks it passes.</summary>
    public void Advance(float seconds)
    {
        TakeWay();
        length = Length();
        var speed = state.SpeedParameter is { } parameter ? animator.Float(parameter) : 1;
        var from = Time;
        Time += seconds * speed / length;
        blended += MathF.Abs(seconds);       // a clip that runs backward is blended in all the same
        if (Weight <= 0 || state.Clip is not { } clip) return;
        var to = clip.Loop ? Time : Math.Min(Time, 1);
        // The very end of a clip that stops still belongs to it.
        if (!clip.Loop && Time >= 1 && from < 1) to = MathF.BitIncrement(1);
        if (from < to) Animations.PassMarks(animator.Object, clip, from, to);
    }

    void TakeWay()
    {
        if (Named(AnimatorGraph.Any) is not { } any || !TakeWay(any.Ways, fromAny: true)) TakeWay(state.Ways, fromAny: false);
    }

    bool TakeWay(IReadOnlyList<AnimatorGraph.Way> ways, bool fromAny)
    {
        for (var i = 0; i < ways.Count; i++)
        {
            var way = ways[i];
            if (way.AtEnd && Time < 1 || !Open(way, out var triggered)) continue;
            // What holds for every state would lead into the same one again and again; only a new trigger may do that.
            if (fromAny && way.To == state.Name && !triggered) continue;
            foreach (var condition in way.When)
                if (condition.Test == AnimatorGraph.Test.Triggered) animator.ResetTrigger(condition.Parameter);
            Play(way.To, way.Blend);
            return true;
        }
        return false;
    }

    bool Open(AnimatorGraph.Way way, out bool triggered)
    {
        triggered = false;
        foreach (var condition in way.When)
        {
            var value = animator.Float(condition.Parameter);
            var holds = condition.Test switch
            {
                AnimatorGraph.Test.True => value != 0,
                AnimatorGraph.Test.False => value == 0,
                AnimatorGraph.Test.Above => value > condition.Value,
                AnimatorGraph.Test.Below => value < condition.Value,
                AnimatorGraph.Test.Equal => value == condition.Value,
                _ => value != 0,
            };
            if (!holds) return false;
            triggered |= condition.Test == AnimatorGraph.Test.Triggered;
        }
        return true;
    }

    // ---- the pose ----

    public void Pose(Skeleton skeleton)
    {
        if (state.Clip is { } clip) skeleton.BonesOf(clip);
        for (var i = 0; i < state.Mix?.Clips.Count; i++) skeleton.BonesOf(state.Mix.Clips[i].Clip);
        Fit(skeleton);
        Array.Clear(pose);
        if (state.Mix is { } mix) Lay(skeleton, mix);
        else if (state.Clip is { } single) Lay(skeleton, single, 1);
        if (blended >= blend) return;
        var share = blended / blend;
        for (var i = 0; i < pose.Length; i++) pose[i] = before[i].Towards(pose[i], share);
    }

    void Lay(Skeleton skeleton, Clip clip, float part)
    {
        var bones = skeleton.BonesOf(clip);
        var time = (clip.Loop ? Time - MathF.Floor(Time) : Math.Clamp(Time, 0, 1)) * clip.Length;
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = bones[i];
            if (bone < 0 || !moves[bone]) continue;
            var own = BonePose.Of(clip.Motions[i], time);
            pose[bone] = part >= 1 ? own : pose[bone].Towards(own, part);
        }
    }

    void Lay(Skeleton skeleton, AnimatorGraph.Mix mix)
    {
        var (sum, highest) = (0f, 0f);
        for (var i = 0; i < mix.Clips.Count; i++) highest = Math.Max(highest, Nearness(mix, mix.Clips[i].At));
        for (var i = 0; i < mix.Clips.Count; i++)
        {
            var (at, clip) = mix.Clips[i];
            var weight = Nearness(mix, at);
            if (weight < highest * Unseen) continue;
            sum += weight;
            Lay(skeleton, clip, weight / sum);
        }
    }

    float Nearness(AnimatorGraph.Mix mix, Vector2 at)
    {
        var distance = Vector2.DistanceSquared(at, new Vector2(animator.Float(mix.X), animator.Float(mix.Y)));
        return 1 / (distance * distance + 1e-4f);
    }

    /// <summary>The seconds of one run; clips that are mixed run in step.</summary>
    float Length()
    {
        if (state.Mix is not { } mix) return state.Clip?.Length ?? 1;
        var (sum, seconds) = (0f, 0f);
        for (var i = 0; i < mix.Clips.Count; i++)
        {
            var (at, clip) = mix.Clips[i];
            var weight = Nearness(mix, at);
            sum += weight;
            seconds += weight * clip.Length;
        }
        return sum > 0 ? seconds / sum : 1;
    }

    public void Cover(ref BonePose with, int bone)
    {
        if (Weight > 0 && bone < pose.Length) with.Cover(pose[bone], Math.Min(Weight, 1));
    }

    void Fit(Skeleton skeleton)
    {
        var known = moves.Length;
        if (known == skeleton.Count) return;
        Array.Resize(ref pose, skeleton.Count);
        Array.Resize(ref before, skeleton.Count);
        Array.Resize(ref moves, skeleton.Count);
        for (var i = known; i < moves.Length; i++) moves[i] = MayMove(skeleton[i].Object);
    }

    bool MayMove(SceneObject bone)
    {
        if (plan.Bones is not { Count: > 0 } named) return true;
        for (var at = bone; at is not null && at != animator.Object; at = at.Parent)
            if (named.Contains(at.Name)) return true;
        return false;
    }
}
