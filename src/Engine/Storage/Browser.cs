using System.ComponentModel;
using System.Diagnostics;

namespace Vantor.Engine;

/// <summary>Shows pages of the web outside the game.</summary>
public static class Browser
{
    /// <summary>Told of every page that is opened; without a window nothing else happens.</summary>
    public static event Action<string>? Opened;

    /// <summary>Opens an address of the web. Anything else that an address could start is refused.</summary>
    public static void Open(string address)
    {
        if (PageAt(address) is not { } page) return;
        Guard.Tell(Opened, page.AbsoluteUri);
        if (Runtime.Headless) return;
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"No browser could be started for {page.AbsoluteUri}: {e.Message}");
        }
    }

    /// <summary>None if the address names no page of the web, which is logged unless it is empty.</summary>
    public static Uri? PageAt(string address)
    {
        if (address.Length == 0) return null;
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is ("http" or "https")) return page;
        Log.Warning($"\"{address}\" is no page of the web and is not opened.");
        return null;
    }
}
