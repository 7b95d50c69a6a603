namespace Vantor.Content.Build;

/// <summary>A sound in the making: layers of tones and noise, each with its own rise and fall.</summary>
/// <param name="loop">What sounds beyond the end is heard at the beginning.</param>
sealed class Take(float seconds, int seed = 1, bool loop = false)
{
    public const int Rate = 22050;

    const float Release = 0.006f;        // a layer that ended at once would click

    readonly float[] samples = new float[(int)(seconds * Rate)];
    readonly Random random = new(seed);

    public float[] Samples => samples;

    /// <summary>
    /// A tone that glides from one pitch to another and dies away; a square one sounds like a machine, a sine like a drop.
    /// </summary>
    public Take Tone(float from, float to, float loud, float fade, float start = 0, float length = 10, float square = 0,
        float attack = 0.002f, float release = Release)
    {
        var phase = 0f;
        Layer(start, length, fade, attack, release, (time, share) =>
        {
            phase += (from + (to - from) * share) / Rate * MathF.Tau;
            var sine = MathF.Sin(phase);
            return (sine + (MathF.Tanh(sine * 6) - sine) * square) * loud;
        });
        return this;
    }

    /// <summary>A tone that keeps its pitch.</summary>
    public Take Note(float pitch, float loud, float fade, float start = 0, float length = 10, float square = 0, float attack = 0.002f,
        float release = Release) =>
        Tone(pitch, pitch, loud, fade, start, length, square, attack, release);

    /// <summary>Noise with its treble cut off at a pitch that may glide.</summary>
    public Take Noise(float from, float to, float loud, float fade, float start = 0, float length = 10, float attack = 0.001f)
    {
        float low = 0, lower = 0;
        Layer(start, length, fade, attack, Release, (time, share) =>
        {
            var open = 1 - MathF.Exp(-(from + (to - from) * share) / Rate * MathF.Tau);
            low += (random.NextSingle() * 2 - 1 - low) * open;
            lower += (low - lower) * open;
            return lower * loud * 2;
        });
        return this;
    }

    void Layer(float start, float length, float fade, float attack, float release, Func<float, float, float> wave)
    {
        var first = (int)(start * Rate);
        var whole = (int)(length * Rate);
        var count = loop ? Math.Min(samples.Length, whole) : Math.Min(samples.Length - first, whole);
        for (var i = 0; i < count; i++)
        {
            var time = (float)i / Rate;
            var shape = MathF.Exp(-time / fade) * Math.Min(1, time / attack) * Math.Min(1, (whole - i) / (release * Rate));
            samples[(first + i) % samples.Length] += wave(time, (float)i / count) * shape;
        }
    }

    /// <summary>Adds one echo, so many seconds later and at a share of the volume.</summary>
    public Take Echo(float after, float share)
    {
        for (var i = (int)(after * Rate); i < samples.Length; i++) samples[i] += samples[i - (int)(after * Rate)] * share;
        return this;
    }

    /// <summary>Gives the finished sound this peak. It is silent at its end unless it goes on from there.</summary>
    public Take Finish(float loudest)
    {
        var most = samples.Max(MathF.Abs);
        var tail = Math.Min(samples.Length, Rate / 50);
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= loudest / Math.Max(most, 1e-6f) * (loop ? 1 : Math.Min(1, (float)(samples.Length - 1 - i) / tail));
        return this;
    }
}
