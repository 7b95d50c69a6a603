namespace Vantor.Engine.Ui;

/// <summary>Sounds when its object is clicked.</summary>
public sealed class ClickSound : Component
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;

    public void Play() => throw new NotImplementedException();

    void OnClick() => Play();
}
