namespace Vantor.Engine;

/// <summary>A sound as plain samples, -1 to 1, one channel.</summary>
public sealed class SoundClip(string name, int rate, float[] samples) : IAsset
{
    public string Name { get; } = name;
    public int Rate { get; } = rate;
    public float[] Samples { get; } = samples;
    public float Length => (float)Samples.Length / Rate;

    /// <summary>Reads a WAV file and mixes its channels into one; none if it is unreadable.</summary>
    public static SoundClip? FromWav(string name, byte[] file) => WavReader.Read(name, file);
}
