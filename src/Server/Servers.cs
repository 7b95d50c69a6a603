using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>The game server, the asset server and the chat server: one program at one port.</summary>
public sealed class Servers : IAsyncDisposable
{
    const int LargestRequest = 1 << 18;

    readonly WebApplication web;

    Servers(WebApplication web)
    {
        this.web = web;
        Addresses = ServerAddresses.At(web.Urls.First());
    }

    public ServerAddresses Addresses { get; }

    /// <summary>Done when the program was asked to end.</summary>
    public Task Ended => web.WaitForShutdownAsync();

    /// <exception cref="IOException">The port is taken, or the players' file cannot be opened.</exception>
    public static async Task<Servers> Start(ServerOptions options)
    {
        var store = new PlayerStore(Path.Combine(options.Folder, "players.db"));
        var assets = new AssetServer(options.Content);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Listen(IPAddress.Parse(options.Settings.Listen), options.Settings.Port);
        });
        builder.Services.AddRoutingCore();
        if (!options.Alone) builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();

        var web = builder.Build();
        assets.Serve(web);
        new GameServer(store, options, assets.Revision).Serve(web);
        await web.StartAsync();
        var servers = new Servers(web);
        options.Log($"Game server on {servers.Addresses.Game}");
        return servers;
    }

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await web.DisposeAsync();
    }
}
