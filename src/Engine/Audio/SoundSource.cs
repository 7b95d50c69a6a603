namespace Vantor.Engine;

/// <summary>Plays a clip from where its object stands, or everywhere alike if it has no place.</summary>
public sealed class SoundSource : Component
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }
    public bool PlaysOnWake { get; set; }

    /// <summary>Distance and direction from the listener count.</summary>
    public bool Spatial { get; set; } = true;

    public float NearDistance { get; set; } = 3;
    public float FarDistance { get; set; } = 50;
    public bool Playing => throw new NotImplementedException();

    public void Play(float delay = 0) => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
