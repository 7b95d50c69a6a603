namespace Vantor.Engine;

/// <summary>The echo of a hall: four echoes of unlike length that repeat themselves, blurred twice.</summary>
sealed class Reverb
{
    const float Repeats = 0.78f, Blur = 0.5f, Loudness = 0.05f, Silence = 1e-9f;

    // Lengths without a common divisor, or the hall would hum.
    readonly Echo[] echoes = [new(1687), new(1601), new(2053), new(2251)];
    readonly Echo[] blurs = [new(389), new(307)];

    sealed class Echo(int length)
    {
        readonly float[] past = new float[length];
        int at;

        public float Oldest => past[at];

        public void Add(float sample)
        {
            past[at] = MathF.Abs(sample) < Silence ? 0 : sample;     // the tiniest numbers are slow to work with
            at = (at + 1) % past.Length;
        }
    }

    /// <summary>Adds the hall's answer to pairs of left and right samples.</summary>
    public void Answer(Span<float> pairs, float amount)
    {
        for (var i = 0; i < pairs.Length; i += 2)
        {
            var answer = Hear((pairs[i] + pairs[i + 1]) * Loudness) * amount;
            pairs[i] += answer;
            pairs[i + 1] += answer;
        }
    }

    float Hear(float sample)
    {
        var sum = 0f;
        foreach (var echo in echoes)
        {
            var past = echo.Oldest;
            sum += past;
            echo.Add(sample + past * Repeats);
        }
        foreach (var blur in blurs)
        {
            var past = blur.Oldest;
            blur.Add(sum + past * Blur);
            sum = past - sum * Blur;
        }
        return sum;
    }
}
