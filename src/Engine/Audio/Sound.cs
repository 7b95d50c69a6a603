using System.Numerics;

namespace Vantor.Engine;

/// <summary>Sounds that need no source of their own, and the master volume. Without a sound card everything runs and stays silent.</summary>
public static class Sound
{
    public static float Volume { get; set; } = 1;

    /// <summary>Where the player hears from; the main camera unless something else is set.</summary>
    public static Transform? Listener { get; set; }

    /// <summary>Plays a clip at a point, following an object, or without a place; its source goes when it has ended.</summary>
    public static SoundSource Play(SoundClip clip, Vector3? at = null, SceneObject? on = null, float pitch = 1) => throw new NotImplementedException();
}
