namespace Vantor.Game;

/// <summary>Tells what is worth counting. Nobody waits for it, and what nobody listens to is lost.</summary>
public static class ZoltAnalytics
{
    /// <summary>The service that counts; a desktop has none of its own.</summary>
    public static event Action<string, IReadOnlyDictionary<string, object>>? Sent;

    public static void SendStat(string name) => SendStat(name, new Dictionary<string, object>());
    public static void SendStat(string name, int value) => SendStat(name, new Dictionary<string, object> { ["t"] = value });
    public static void SendStatCount(string name, int count) => SendStat(name, new Dictionary<string, object> { ["cnt"] = count });
    public static void SendStat(string name, IReadOnlyDictionary<string, object> parameters) => Sent?.Invoke(name, parameters);
}
