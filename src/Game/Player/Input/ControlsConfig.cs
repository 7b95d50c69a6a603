using System.Numerics;
using System.Text;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where the player has put the panels of a battle; each size of the window has places of its own.</summary>
public static class ControlsConfig
{
    const string CFGFORMAT = "controls_{0}{1}";

    static string Key => string.Format(CFGFORMAT, Screen.Width, Screen.Height);

    /// <summary>Puts them where they were stored, in this order; the answer is how many of them.</summary>
    public static int Read(params SceneObject[] controls)
    {
        var placed = 0;
        if (Prefs.Text(Key) is not { Length: > 0 } stored) return placed;
        try
        {
            using var reader = new BinaryReader(new MemoryStream(Convert.FromBase64String(stored)), Encoding.UTF8);
            foreach (var control in controls)
            {
                if (reader.ReadString() is var name && name != control.Name)
                {
                    Log.Error($"bad name in config [{placed}]{name}");
                    break;
                }
                control.Transform.LocalPosition = new Vector3(reader.ReadInt16(), reader.ReadInt16(), control.Transform.LocalPosition.Z);
                placed++;
            }
        }
        catch (Exception e) when (e is FormatException or IOException) { Log.Info("Bad read controls"); }
        return placed;
    }

    public static void Write(params SceneObject[] controls)
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes, Encoding.UTF8))
            foreach (var control in controls)
            {
                var place = control.Transform.LocalPosition;
                writer.Write(control.Name);
                writer.Write((short)place.X);
                writer.Write((short)place.Y);
            }
        Prefs.Set(Key, Convert.ToBase64String(bytes.ToArray()));
    }

    public static void Forget() => Prefs.Delete(Key);
}
