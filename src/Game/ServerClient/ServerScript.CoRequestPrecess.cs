using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    /// <summary>
    /// A request that a routine waits for. One that fails never ends, since the error page has taken over, unless it is quiet: that
    /// one ends without an answer.
    /// </summary>
    public sealed class CoRequestPrecess : IWait
    {
        public string? ans { get; private set; }

        /// <summary>The answer as JSON, if it is an object or a list.</summary>
        public JsonNode? jdata { get; private set; }

        bool failed;

        internal CoRequestPrecess(ServerScript server, int q, Dictionary<string, string>? parameters) =>
            server.Request(q, parameters, new ServerCallback(cbResult), isAsync: true);

        internal CoRequestPrecess(ServerScript server, int q, Dictionary<string, string>? parameters, string key) =>
            server.Run(server._Request(q, parameters, new ServerCallback(cbResult), key, () => failed = true));

        void cbResult(string answer)
        {
            ans = answer;
            if (answer.StartsWith('{') || answer.StartsWith('[')) jdata = Json.Parse(answer);
        }

        public bool KeepWaiting => ans is null && !failed;
    }
}
