using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>On a Linux machine without a display the window's library crashes, so the display is asked for first.</summary>
static partial class Display
{
    /// <summary>The connection stays open: a virtual display begins anew when its last client goes, and is away for that moment.</summary>
    static nint connection;

    public static bool Exists
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return true;
            try
            {
                if (connection == 0) connection = Connect(0);
                return connection != 0;
            }
            catch (DllNotFoundException)
            {
                return false;
            }
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint Connect(nint name);
}
