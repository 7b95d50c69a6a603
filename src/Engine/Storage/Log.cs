namespace Vantor.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>The game's log: to the terminal, and to whoever listens, such as the console.</summary>
public static class Log
{
    [ThreadStatic] static bool telling;

    public static event Action<string, LogKind>? Written;

    public static void Info(string line) => Write(line, LogKind.Info);
    public static void Warning(string line) => Write(line, LogKind.Warning);
    public static void Error(string line) => Write(line, LogKind.Error);
    public static void Exception(Exception e) => Write(e.ToString(), LogKind.Exception);

    static void Write(string line, LogKind kind)
    {
        (kind < LogKind.Error ? Console.Out : Console.Error).WriteLine(kind == LogKind.Info ? line : $"{kind}: {line}");
        if (telling) return;             // a line written by a listener does not come back to it
        telling = true;
        try { Written?.Invoke(line, kind); }
        catch (Exception e) { Console.Error.WriteLine(e); }
        finally { telling = false; }
    }
}
