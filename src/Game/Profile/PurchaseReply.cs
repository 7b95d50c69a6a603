using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// What the server answers to a purchase: fields separated by "^". Field 2 is the money, 4 the belongings of that kind, the last
/// the server's time, the one before it the signature.
/// </summary>
public static class PurchaseReply
{
    /// <summary>The first field of an answer to what could not be bought.</summary>
    public const string Refused = "1";

    /// <summary>The most pieces of an item that are sold at once.</summary>
    public const int MostPieces = 1000;

    const int LeastFields = 6;

    /// <summary>The fields, if nobody but the server can have written them; an altered answer changes nothing.</summary>
    public static string[]? Read(string answer, string what)
    {
        var fields = answer.Split('^');
        if (fields.Length >= LeastFields && Signature(fields) == fields[^2]) return fields;
        Log.Error($"{what}: the server's answer is not genuine.");
        ZoltAnalytics.SendStat("BadSignature", new Dictionary<string, object> { ["request"] = what });
        return null;
    }

    static string Signature(string[] fields) =>
        AuxFunc.GetMD5($"{Zolt.GPS?.playerId}{string.Concat(fields[2..^2])}{fields[^1]}{Zolt.SS?.phpSecret}");
}
