using System.Runtime.InteropServices;

namespace Vantor.Desktop.Tests;

/// <summary>Does to the windows of an X server without a window manager what one would do.</summary>
static partial class WindowManager
{
    const int Normal = 1, Iconic = 3, Words = 32;

    /// <summary>Tells the only window that it is minimised, or no longer.</summary>
    public static void Minimise(bool minimised)
    {
        var display = XOpenDisplay(0);
        XQueryTree(display, XDefaultRootWindow(display), out _, out _, out var children, out var count);
        var state = XInternAtom(display, "WM_STATE", false);
        for (var i = 0; i < count; i++)
            XChangeProperty(display, Marshal.ReadIntPtr(children, i * nint.Size), state, state, Words, 0, [minimised ? Iconic : Normal, 0], 2);
        XFree(children);
        XCloseDisplay(display);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint children, out int count);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint data);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
