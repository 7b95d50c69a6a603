using System.Runtime.InteropServices;

namespace Vantor.Desktop.Tests;

/// <summary>Does to the test's window on an X server what a window manager, a keyboard and a mouse would do.</summary>
static partial class XServer
{
    public const int LeftButton = 1, WheelUp = 4;

    /// <summary>As the server names keys that write nothing.</summary>
    public const char F12 = '\uffc9', Backspace = '\uff08';

    const int Normal = 1, Iconic = 3, Words = 32;
    const int KeyPress = 2, KeyRelease = 3, ButtonPress = 4, ButtonRelease = 5, Motion = 6;

    /// <summary>An event as the library lays it out in memory; keys, buttons and the pointer have the same form.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * 8)]
    struct Event
    {
        public nint Type, Serial, IsSent, Display, Window, Root, Below, Time;
        public int X, Y, RootX, RootY;
        public uint State, Detail;
        public int IsSameScreen;
    }

    /// <summary>Tells the window that it is minimised, or no longer.</summary>
    public static void Minimise(bool minimised) => ToWindow((display, window) =>
    {
        var state = XInternAtom(display, "WM_STATE", false);
        XChangeProperty(display, window, state, state, Words, 0, [minimised ? Iconic : Normal, 0], 2);
    });

    /// <param name="letter">The key's own, in small.</param>
    public static void Key(char letter, bool down) =>
        ToWindow((display, window) => Send(display, window, down ? KeyPress : KeyRelease, XKeysymToKeycode(display, letter)));

    public static void Button(uint button, bool down) =>
        ToWindow((display, window) => Send(display, window, down ? ButtonPress : ButtonRelease, button));

    /// <summary>In pixels from the upper left.</summary>
    public static void Point(int x, int y) => ToWindow((display, window) => Send(display, window, Motion, 0, x, y));

    static void Send(nint display, nint window, int type, uint detail, int x = 0, int y = 0)
    {
        var sent = new Event
        {
            Type = type, Display = display, Window = window, Root = XDefaultRootWindow(display), Time = Environment.TickCount,
            X = x, Y = y, Detail = detail, IsSameScreen = 1,
        };
        XSendEvent(display, window, false, 0, ref sent);
    }

    static void ToWindow(Action<nint, nint> act)
    {
        var display = XOpenDisplay(0);
        if (Find(display, XDefaultRootWindow(display)) is var window and not 0) act(display, window);
        XCloseDisplay(display);
    }

    /// <summary>A window manager hangs it into a frame of its own.</summary>
    static nint Find(nint display, nint at)
    {
        if (XFetchName(display, at, out var name) != 0)
        {
            var title = Marshal.PtrToStringUTF8(name);
            XFree(name);
            if (title == OneWindow.Title) return at;
        }
        XQueryTree(display, at, out _, out _, out var children, out var count);
        nint found = 0;
        for (var i = 0; i < count && found == 0; i++) found = Find(display, Marshal.ReadIntPtr(children, i * nint.Size));
        if (children != 0) XFree(children);
        return found;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint children, out int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XFetchName(nint display, nint window, out nint name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial byte XKeysymToKeycode(nint display, nint sign);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nint window, [MarshalAs(UnmanagedType.Bool)] bool propagate, nint mask, ref Event sent);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint data);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
