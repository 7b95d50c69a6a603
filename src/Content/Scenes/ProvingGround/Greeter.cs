using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Waves with a short tune when the player presses E.</summary>
public sealed class Greeter : Component
{
    static readonly SoundClip tune = Tune();

    protected override void OnUpdate()
    {
        if (!Input.Pressed(Key.E)) return;
        Object.GetBelow<Animator>()?.Trigger("wave");
        Sound.Play(tune, on: Object);
    }

    static SoundClip Tune()
    {
        const int rate = 22050, note = rate / 8;
        ReadOnlySpan<float> pitches = [523, 659, 784];
        var samples = new float[note * pitches.Length];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = MathF.Sin(i * pitches[i / note] / rate * MathF.Tau) * 0.25f * (1 - (float)(i % note) / note);
        return new SoundClip("hello", rate, samples);
    }
}
