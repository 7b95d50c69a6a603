using System.Reflection;

namespace Vantor.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>The game's log: to the terminal, and to whoever listens, such as the console.</summary>
public static class Log
{
    static bool telling;

    /// <summary>Told on the game's own thread, whichever thread wrote the line.</summary>
    public static event Action<string, LogKind>? Written;

    public static void Info(string line) => Write(line, LogKind.Info);
    public static void Warning(string line) => Write(line, LogKind.Warning);
    public static void Error(string line) => Write(line, LogKind.Error);

    /// <summary>What a method threw that was called by name comes wrapped; only the fault itself is of interest.</summary>
    public static void Exception(Exception e) =>
        Write((e is TargetInvocationException { InnerException: { } inner } ? inner : e).ToString(), LogKind.Exception);

    static void Write(string line, LogKind kind)
    {
        Print(kind == LogKind.Info ? line : $"{kind}: {line}", kind < LogKind.Error ? Console.Out : Console.Error);
        if (Runtime.OnOwnThread) Tell(line, kind);
        else Runtime.Post(() => Tell(line, kind));
    }

    static void Print(string line, TextWriter terminal)
    {
        try { terminal.WriteLine(line); }
        catch (IOException) { }          // the terminal is gone, or a file in its place is full: no reason to stop a game
    }

    static void Tell(string line, LogKind kind)
    {
        if (telling) return;             // a line written by a listener does not come back to it
        telling = true;
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try { listener(line, kind); }
            catch (Exception e) { Print(e.ToString(), Console.Error); }
        }
        telling = false;
    }
}
