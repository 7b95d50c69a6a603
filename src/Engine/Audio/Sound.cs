using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Sounds that need no source of their own, and the master volume. Without a sound card everything runs and stays silent.
/// </summary>
public static class Sound
{
    static readonly List<SoundSource> playing = [];
    static Speaker? speaker;

    internal static readonly Mixer Mixer = new();
    internal static readonly List<ReverbZone> Zones = [];

    public static float Volume { get; set; } = 1;

    /// <summary>Where the player hears from; the main camera unless something else is set.</summary>
    public static Transform? Listener { get; set; }

    /// <summary>
    /// Plays a clip at a point, following an object, or without a place; its source goes when it has ended. A sound without a
    /// place, such as a button's, outlasts a scene load.
    /// </summary>
    public static SoundSource Play(SoundClip clip, Vector3? at = null, SceneObject? on = null, float pitch = 1)
    {
        var spatial = at is not null || on is not null;
        var source = new SoundSource { Clip = clip, Pitch = pitch, Spatial = spatial, PlaysOnWake = true, Passing = true, Follows = on };
        var place = new SceneObject("sound") { KeepAcrossLoads = !spatial, Parts = { source } };
        place.Transform.Position = at ?? on?.Transform.Position ?? default;
        Scenes.Add(place);
        return source;
    }

    internal static void Start(SoundSource source, Voice voice)
    {
        source.Follow(Ear());            // so that the first moment has the right volume
        Mixer.Add(voice);
        if (!playing.Contains(source)) playing.Add(source);
    }

    static Transform? Ear()
    {
        if (Listener is { } chosen && chosen.Object.IsAlive) return chosen;
        return Camera.Main?.Transform;
    }

    /// <summary>After everything has moved: sources follow, ended ones go.</summary>
    internal static void Advance()
    {
        if (!Runtime.Headless) speaker ??= new Speaker(Mixer);
        if (speaker is not { Working: true }) Mixer.Skip(Time.RealDelta);
        if (playing.Count == 0) return;
        var ear = Ear();
        Mixer.Hall = 0;
        if (ear is not null)
            foreach (var zone in Zones) Mixer.Hall = MathF.Max(Mixer.Hall, zone.AmountAt(ear));
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
            if (playing[i].IsAlive && playing[i].Follow(ear)) playing[kept++] = playing[i];
        playing.RemoveRange(kept, playing.Count - kept);
    }

    internal static void Reset()
    {
        speaker?.Stop();
        speaker = null;
        Mixer.Clear();
        playing.Clear();
        Volume = 1;
        Listener = null;
    }
}
