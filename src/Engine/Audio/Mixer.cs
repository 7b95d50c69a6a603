namespace Vantor.Engine;

/// <summary>Adds up all voices. The speaker's thread asks for sound; without one the game's clock moves the voices on.</summary>
sealed class Mixer
{
    public const int Rate = 48000;

    const float Recovery = 1f / 48000;    // the part of the full volume that comes back with each sample after a loud moment

    readonly Lock busy = new();
    readonly List<Voice> voices = [];
    readonly Reverb reverb = new();
    float headroom = 1;

    /// <summary>How much of a hall is heard, 0 to 1.</summary>
    public float Hall;

    public void Add(Voice voice)
    {
        lock (busy) voices.Add(voice);
    }

    public void Clear()
    {
        lock (busy) voices.Clear();
    }

    /// <summary>Fills pairs of left and right samples between -1 and 1.</summary>
    public void Mix(Span<float> pairs)
    {
        pairs.Clear();
        lock (busy)
        {
            foreach (var voice in voices) voice.MixInto(pairs, Rate);
            voices.RemoveAll(static voice => voice.Ended);
        }
        if (Hall > 0) reverb.Answer(pairs, Hall);
        KeepBelowFull(pairs);
    }

    public void Skip(float seconds)
    {
        lock (busy)
        {
            if (voices.Count == 0) return;
            foreach (var voice in voices) voice.Skip((double)seconds * Rate, Rate);
            voices.RemoveAll(static voice => voice.Ended);
        }
    }

    /// <summary>Many sounds at once make everything quieter for a moment instead of rattling.</summary>
    void KeepBelowFull(Span<float> pairs)
    {
        var peak = 1f;
        foreach (var sample in pairs) peak = MathF.Max(peak, MathF.Abs(sample));
        var (before, after) = (headroom, MathF.Min(headroom + Recovery * pairs.Length / 2, 1 / peak));
        if (before == 1 && after == 1) return;
        for (var i = 0; i < pairs.Length; i++)
            pairs[i] = Math.Clamp(pairs[i] * (before + (after - before) * i / pairs.Length), -1, 1);
        headroom = after;
    }
}
