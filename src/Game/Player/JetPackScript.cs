using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A jet that somebody wears: its flames and its sound go on and off together.</summary>
public class JetPackScript : Component
{
    public bool playing { get; private set; }

    public void PlayStop(bool play)
    {
        if (play == playing) return;
        playing = play;
        var sound = Object.Get<SoundSource>();
        if (play) sound?.Play();
        else sound?.Stop();
        foreach (var flame in Object.AllBelow<ParticleEmitter>())
        {
            if (play) flame.Play();
            else flame.StopEmitting();
        }
    }
}
