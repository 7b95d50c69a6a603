namespace Vantor.Engine.Ui;

/// <summary>Sounds when its object is clicked.</summary>
public sealed class ClickSound : Component
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;

    public void Play()
    {
        if (Clip is not null) Sound.Play(Clip).Volume = Volume;
    }

    void OnClick()
    {
        if (Enabled) Play();
    }
}
