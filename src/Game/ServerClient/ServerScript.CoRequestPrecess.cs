using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    /// <summary>A request that a routine waits for. One that fails never ends: the error page has taken over.</summary>
    public sealed class CoRequestPrecess : IWait
    {
        public string? ans { get; private set; }

        /// <summary>The answer as JSON, if it is an object or a list.</summary>
        public JsonNode? jdata { get; private set; }

        internal CoRequestPrecess(ServerScript server, int q, Dictionary<string, string>? parameters) =>
            server.Request(q, parameters, new ServerCallback(cbResult), isAsync: true);

        void cbResult(string answer)
        {
            ans = answer;
            if (answer.StartsWith('{') || answer.StartsWith('[')) jdata = Json.Parse(answer);
        }

        public bool KeepWaiting => ans is null;
    }
}
