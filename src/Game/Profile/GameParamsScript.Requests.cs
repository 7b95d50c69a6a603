using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

partial class GameParamsScript
{
    /// <summary>Any request of a screen's own.</summary>
    public void Request(int code, Dictionary<string, string>? parameters, ServerCallback? answered, bool isAsync = false) =>
        Zolt.SS?.Request(code, parameters, answered, isAsync);

    public void RequestJSON(int code, Dictionary<string, string>? parameters, JSONServerCallback answered, bool isAsync = false) =>
        Zolt.SS?.Request(code, parameters, answered, isAsync);

    static void Send(ServerRequestCode code, Dictionary<string, string> parameters, Action<string>? answered = null) =>
        Zolt.SS?.Request((int)code, parameters, answered is null ? null : new ServerCallback(answered));

    static void SendJson(ServerRequestCode code, Dictionary<string, string> parameters, Action<JsonNode?> answered) =>
        Zolt.SS?.Request((int)code, parameters, new JSONServerCallback(answered));

    /// <summary>Hands the answer to a method of whoever asked, if he is still there.</summary>
    static Action<string> To(SceneObject receiver, string method) => answer =>
    {
        if (receiver.IsAlive) receiver.Send(method, answer);
    };

    static void Tell(SceneObject receiver, string method)
    {
        if (receiver.IsAlive) receiver.Send(method);
    }

    static void Announce(params ReadOnlySpan<string> messages)
    {
        foreach (var message in messages) Zolt.SendMonoMessage(message);
    }
}
