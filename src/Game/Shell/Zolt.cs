using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where the long-lived managers are found. Each fills its own slot when it wakes and clears it when it ends; any may be empty.</summary>
public static class Zolt
{
    public static ObjectsHolderScript? OH { get; set; }
    public static ServerScript? SS { get; set; }
    public static InventoryScript? IS { get; set; }
    public static GameParamsScript? GPS { get; set; }
    public static WorldHolderScript? WHS { get; set; }
    public static IPlatform? SN { get; set; }
    public static BattleControllerScript? BCS { get; set; }
    public static GUIConsole? console { get; set; }
    public static MusicManagerScript? MM { get; set; }
    public static ResourceManager RM { get; } = new();
    public static AssetsScript2? ASS2 { get; set; }
    public static AssetsScript3? ASS3 { get; set; }
    public static AssetBundle4? ASS4 { get; set; }
    public static AssetBundle5? ASS5 { get; set; }
    public static AssetsScript6? ASS6 { get; set; }

    /// <summary>The running battle for something that makes no sense without one: if there is none, the log says what was to be done. Not for every frame.</summary>
    /// <param name="what">as in "leave": the end of "There is no battle to …"</param>
    public static BattleControllerScript? BattleTo(string what)
    {
        if (BCS is null) Log.Error($"There is no battle to {what}.");
        return BCS;
    }

    /// <summary>An asset by name: what rooms make first, then what bundles hold, then what comes with the program.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (ASS3 is not null && OH?.relayObjects.Find(template => template.Name == path) is T template) return template;
        return SS?.loadResource<T>(path) ?? Assets.Load<T>(path);
    }

    /// <summary>By the mere name of a file, wherever it lies.</summary>
    public static T? LoadAssetAtPath<T>(string path) where T : class => Load<T>(Path.GetFileNameWithoutExtension(path));

    /// <summary>Tells every active object; false if none listens. One parameter is passed as it is, several as an array.</summary>
    public static bool SendMonoMessage(string message, params object?[]? parameters) =>
        Scenes.SendAll(message, parameters switch { null or [] => null, [var only] => only, _ => parameters });

    // ---- sounds, from the pool; the volume is that of their template ----

    /// <summary>Plays a sound at a place, once a frame for each clip: ten bullets in one wall are one sound.</summary>
    public static void PlayClipAtPoint(SoundClip clip, Vector3 position, float vol = 1, float pitch = 1)
    {
        if (OH is not { } application || application.ambientClips.Contains(clip)) return;
        application.ambientClips.Add(clip);
        Play(ASS4?.soundPrefab, clip, position, pitch);
    }

    /// <summary>Heard everywhere alike.</summary>
    public static void PlayClip(SoundClip clip, int vol = 1, int pitch = 1) => Play(ASS4?.soundPrefab2D, clip, Vector3.Zero, pitch);

    /// <summary>The sound goes with the object.</summary>
    public static void PlayClipAtObject(SoundClip clip, Transform trans, float vol = 1, float pitch = 1)
    {
        if (Play(ASS4?.soundPrefab, clip, trans.Position, pitch) is not { } player) return;
        player.Transform.SetParent(trans.Object, keepWorldPose: false);
        player.Transform.LocalPosition = Vector3.Zero;
    }

    static SceneObject? Play(Template? template, SoundClip clip, Vector3 position, float pitch)
    {
        if (template is null) return null;
        var player = CachedObject.Instantiate(template, position, Quaternion.Identity);
        if (player.Get<AutoDestroyScript>() is { } lifetime) lifetime.timeToDestroy = clip.Length / MathF.Max(pitch, 0.1f);
        if (player.Get<SoundSource>() is not { } source) return player;
        (source.Clip, source.Pitch) = (clip, pitch);
        source.Play();
        return player;
    }
}
