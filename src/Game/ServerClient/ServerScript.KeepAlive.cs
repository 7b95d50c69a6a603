using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    const int KeepAliveRetries = 6;
    const float KeepAliveRetryPause = 15;

    /// <summary>Tells the server that the player is still there.</summary>
    void ImHere()
    {
        if (serverId > 0) Run(KeepAlive());
    }

    IEnumerator KeepAlive()
    {
        var query = $"id={serverId}&requestCode={(int)ServerRequestCode.KeepAlive}";
        var address = $"{phpServer}{mainPhpScript}?{query}&sig={AuxFunc.GetMD5(query.Replace("&", "") + phpSecret)}";
        for (var retries = 0; ; retries++)
        {
            var exchange = Web.Get(address);
            yield return exchange;
            if (exchange.Error.Length == 0) yield break;
            if (retries == KeepAliveRetries)
            {
                Zolt.OH?.LinkError(exchange.Error, $"{phpServer}{mainPhpScript}?{query}");
                yield break;
            }
            yield return new WaitSeconds(KeepAliveRetryPause);
        }
    }
}
