namespace Vantor.Engine.Ui;

/// <summary>Sounds when its object is clicked.</summary>
public sealed class ClickSound : Component
{
    /// <summary>None for that of the theme.</summary>
    public SoundClip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    public void Play()
    {
        if ((Clip ?? Theme.Current.Click) is { } clip) Sound.Play(clip).Volume = Volume;
    }

    void OnClick()
    {
        if (Enabled) Play();
    }
}
