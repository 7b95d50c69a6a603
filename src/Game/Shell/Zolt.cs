using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where the long-lived managers are found. Each fills its own slot when it wakes and clears it when it ends; any may be empty.</summary>
public static class Zolt
{
    public static ObjectsHolderScript? OH { get; set; }
    public static ServerScript? SS { get; set; }
    public static WorldHolderScript? WHS { get; set; }
    public static BattleControllerScript? BCS { get; set; }
    public static AssetBundle4? ASS4 { get; set; }

    public static void PlayClipAtPoint(SoundClip clip, Vector3 position, float vol, float pitch) => Sound.Play(clip, position, pitch: pitch);
}
