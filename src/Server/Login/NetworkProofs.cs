using Vantor.Game;

namespace Vantor.Server;

/// <summary>
/// Checks who comes from the page of a social network. He bears the number that he has there, which is no secret; the network signs it with
/// what only it and the game know. mail.ru and Facebook hand the game no such signature, so their players cannot be told from others.
/// </summary>
sealed class NetworkProofs
{
    readonly List<Func<string, string, string>> networks = [];

    public NetworkProofs(NetworkSettings settings)
    {
        var (vk, ok) = (settings.Vk, settings.Ok);
        if (vk is { App: not "", Key: not "" }) networks.Add((number, _) => AuxFunc.GetMD5($"{vk.App}_{number}_{vk.Key}"));
        if (ok.Key != "") networks.Add((number, session) => AuxFunc.GetMD5($"{number}{session}{ok.Key}"));
    }

    /// <summary>There is a network whose signature can be checked.</summary>
    public bool AreKnown => networks.Count > 0;

    /// <summary>Networks number their people; a machine's own names for its players hold other signs.</summary>
    public static bool IsNumber(string uid) => uid.All(char.IsAsciiDigit);

    /// <summary>The secret of the account that the signature opens; none if no network has signed.</summary>
    public string? Opened(SignedForm form)
    {
        var uid = form["uid"];
        return networks.Find(sign => SignedForm.IsEqual(sign(uid, form["session_key"]), form["secret"])) is { } network ? SecretOf(network, uid) : null;
    }

    /// <summary>The secrets of the accounts of all who have this number, each in another network.</summary>
    public IEnumerable<string> SecretsOf(string uid) => networks.Select(sign => SecretOf(sign, uid));

    /// <summary>Some sign each visit anew. What an account is bound to stays the same: it is the signature of no visit.</summary>
    static string SecretOf(Func<string, string, string> sign, string uid) => sign(uid, "");
}
