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

    /// <summary>An asset by name: what rooms make first, then what bundles hold, then what comes with the program.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (ASS3 is not null && OH?.relayObjects.Find(template => template.Name == path) is T template) return template;
        return SS?.loadResource<T>(path) ?? Assets.Load<T>(path);
    }

    /// <summary>By the mere name of a file, wherever it lies.</summary>
    public static T? LoadAssetAtPath<T>(string path) where T : class => Load<T>(Path.GetFileNameWithoutExtension(path));

    /// <summary>Tells every active object. One parameter is passed as it is, several as an array.</summary>
    public static void SendMonoMessage(string message, params object?[]? parameters) =>
        Scenes.SendAll(message, parameters is [var only] ? only : parameters);

    public static void PlayClipAtPoint(SoundClip clip, Vector3 position, float vol, float pitch) => Sound.Play(clip, position, pitch: pitch);
}
