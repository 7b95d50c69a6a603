namespace Vantor.Engine;

/// <summary>Plays single clips: doors, cards, arrows, weapons in the hand. What a clip doesn't move stays as it is.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    [Fresh] Dictionary<Clip, Transform?[]>? bones;
    Clip? clip;
    float time;                          // in runs of the clip

    public List<Clip> Clips { get; set; } = [];
    public string PlaysOnWake { get; set; } = "";

    /// <summary>Below 0 a clip runs backward, from its end if it stood at its beginning.</summary>
    public float Speed { get; set; } = 1;

    public bool Playing { get; private set; }

    public bool IsPlaying(string name) => Playing && clip?.Name == name;

    /// <summary>Without a name the first clip; an unknown name is ignored. One that is playing already goes on.</summary>
    public void Play(string? name = null)
    {
        if (Clips.Find(clip => name is null || clip.Name == name) is { } found) Play(found);
    }

    public void Play(Clip which)
    {
        if (Playing && clip == which) return;
        if (clip != which || Speed < 0 && time <= 0 || Speed >= 0 && time >= 1) time = Speed < 0 ? 1 : 0;
        clip = which;
        Playing = true;
    }

    /// <summary>Back to the beginning; a clip that is playing goes on from there.</summary>
    public void Rewind()
    {
        time = 0;
        if (clip is not null) Pose(clip);
    }

    protected override void OnEnable()
    {
        if (PlaysOnWake != "") Play(PlaysOnWake);
    }

    private protected override void Join() => Animations.Add(this);
    private protected override void Leave() => Animations.Remove(this);

    void IAnimated.Advance()
    {
        if (!Playing || clip is not { } playing) return;
        var from = time;
        if (started) time += Time.Delta * Speed / playing.Length;
        if (!playing.Loop && time is < 0 or > 1)
        {
            time = Math.Clamp(time, 0, 1);
            Playing = false;
        }
        Pose(playing);
        Animations.PassMarks(Object, playing, from, time == 1 ? MathF.BitIncrement(1) : time);
    }

    void Pose(Clip which)
    {
        var moved = BonesOf(which);
        var at = (which.Loop ? time - MathF.Floor(time) : time) * which.Length;
        for (var i = 0; i < moved.Length; i++)
        {
            if (moved[i] is not { } bone) continue;
            var pose = BonePose.Of(bone);
            pose.Cover(BonePose.Of(which.Motions[i], at), 1);
            bone.SetLocalPose(pose.Position, pose.Rotation, pose.Scale);
        }
    }

    Transform?[] BonesOf(Clip which)
    {
        bones ??= [];
        if (bones.TryGetValue(which, out var known)) return known;
        return bones[which] = [.. which.Motions.Select(motion => (motion.Bone == "" ? Object : Object.Find(motion.Bone))?.Transform)];
    }
}
