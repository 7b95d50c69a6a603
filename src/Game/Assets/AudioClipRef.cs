using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A sound by its path.</summary>
public class AudioClipRef(string path = "") : ObjectRef(path)
{
    public static implicit operator SoundClip?(AudioClipRef? reference) => reference?.Resolve<SoundClip>();
}
