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
        var fields = Sign(new() { ["id"] = $"{serverId}", ["requestCode"] = $"{(int)ServerRequestCode.KeepAlive}" });
        var address = $"{phpServer}{mainPhpScript}?{string.Join('&', fields.Select(static field => $"{field.Key}={field.Value}"))}";
        for (var retries = 0; ; retries++)
        {
            var exchange = Web.Get(address);
            yield return exchange;
            if (exchange.Error.Length == 0) yield break;
            if (retries == KeepAliveRetries)
            {
                Zolt.OH?.LinkError(exchange.Error, phpServer + mainPhpScript);
                yield break;
            }
            yield return new WaitSeconds(KeepAliveRetryPause);
        }
    }
}
