namespace Vantor.Engine;

/// <summary>One clip being played. The game's thread steers it, the mixer moves it on.</summary>
sealed class Voice(SoundClip clip, float delay)
{
    readonly float[] samples = clip.Samples;
    double at = -delay * clip.Rate;      // in samples; below 0 it waits
    float playedLeft, playedRight;
    bool begun;

    /// <summary>What each ear is to hear; it is reached gradually, since a sudden step clicks.</summary>
    public float Left, Right;

    public float Pitch = 1;
    public bool Loop;
    public bool Paused;
    public bool Stopped;

    /// <summary>The clip has ended, or it was stopped.</summary>
    public bool Ended { get; private set; } = clip.Samples.Length == 0;

    /// <summary>Adds its sound to pairs of left and right samples.</summary>
    public void MixInto(Span<float> pairs, int rate)
    {
        if (!begun) (playedLeft, playedRight, begun) = (Goal(Left), Goal(Right), true);
        var step = Step(rate);
        var count = pairs.Length / 2;
        var (towardsLeft, towardsRight) = ((Goal(Left) - playedLeft) / count, (Goal(Right) - playedRight) / count);
        if (playedLeft == 0 && playedRight == 0 && towardsLeft == 0 && towardsRight == 0)
        {
            Skip(count, rate);
            return;
        }
        for (var i = 0; i < count && !Ended; i++)
        {
            playedLeft += towardsLeft;
            playedRight += towardsRight;
            var sample = Sample();
            pairs[i * 2] += sample * playedLeft;
            pairs[i * 2 + 1] += sample * playedRight;
            MoveOn(step);
        }
        Settle();
    }

    /// <summary>Passes the time of so many samples without a sound.</summary>
    public void Skip(double count, int rate)
    {
        MoveOn(Step(rate) * count);
        (playedLeft, playedRight) = (Goal(Left), Goal(Right));
        Settle();
    }

    /// <summary>The pitch counts from the beginning of the sound, not while it waits for it.</summary>
    double Step(int rate)
    {
        if (Paused) return 0;
        return (double)clip.Rate * (at < 0 ? 1 : Pitch) / rate;
    }

    /// <summary>A loudness that is no number would silence everything else for good.</summary>
    float Goal(float volume) => Paused || Stopped || !float.IsFinite(volume) ? 0 : volume;

    void MoveOn(double step)
    {
        at += step;
        if (at < samples.Length) return;
        if (Loop) at %= samples.Length;
        else Ended = true;
    }

    void Settle() => Ended |= Stopped;

    float Sample()
    {
        if (at < 0) return 0;
        var whole = (int)at;
        var next = whole + 1 < samples.Length ? samples[whole + 1] : Loop ? samples[0] : 0;
        return samples[whole] + (next - samples[whole]) * (float)(at - whole);
    }
}
