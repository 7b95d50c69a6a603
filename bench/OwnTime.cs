using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vantor;

/// <summary>How long this thread has worked. While it waits for a busy processor it stands still, which a clock doesn't.</summary>
static partial class OwnTime
{
    const int OfThreadOnLinux = 3, OfThreadOnMac = 16;

    /// <summary>Windows counts it too coarsely for a frame: there it is the clock's.</summary>
    public static TimeSpan Now
    {
        get
        {
            if (OperatingSystem.IsWindows()) return Stopwatch.GetElapsedTime(0);
            _ = clock_gettime(OperatingSystem.IsMacOS() ? OfThreadOnMac : OfThreadOnLinux, out var time);
            return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000.0);
        }
    }

    readonly record struct Moment(nint Seconds, nint Nanoseconds);

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment time);
}
