using System.Net;

namespace Vantor.Engine;

/// <summary>The system's proxy, but not for the servers that run on the player's own machine.</summary>
sealed class OutsideProxy : IWebProxy
{
    readonly IWebProxy system = HttpClient.DefaultProxy;

    public ICredentials? Credentials
    {
        get => system.Credentials;
        set => system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : system.GetProxy(destination);
    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
