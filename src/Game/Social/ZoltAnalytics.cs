namespace Vantor.Game;

/// <summary>Tells what is worth counting. Nobody waits for it, and what nobody listens to is lost.</summary>
public static class ZoltAnalytics
{
    /// <summary>The service that counts; a desktop has none of its own.</summary>
    public static event Action<string, IReadOnlyDictionary<string, object>>? Sent;

    public static void SendStat(string name, int value) => SendStat(name, ("t", value));
    public static void SendStatCount(string name, int count) => SendStat(name, ("cnt", count));

    public static void SendStat(string name, params (string Key, object Value)[] parameters) =>
        Sent?.Invoke(name, parameters.ToDictionary(parameter => parameter.Key, parameter => parameter.Value));
}
