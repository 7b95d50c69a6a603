using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Server;

/// <summary>The game server, the asset server, the chat server and the room relay: one program at one port.</summary>
public sealed class Servers : IAsyncDisposable
{
    const int LargestRequest = 1 << 18;
    const int MostAttempts = 10;
    const int DiskFull = 13, NotWritten = 778;               // SQLite's numbers

    readonly WebApplication web;
    readonly Relay relay;

    Servers(WebApplication web, Relay relay, string? restoredFrom)
    {
        this.web = web;
        this.relay = relay;
        // A server that listens on every address is reached from this machine by the loopback one.
        Addresses = ServerAddresses.At(web.Urls.First().Replace("0.0.0.0", "127.0.0.1")) with { RestoredFrom = restoredFrom };
    }

    public ServerAddresses Addresses { get; }

    /// <summary>Done when the program was asked to end.</summary>
    public Task Ended => web.WaitForShutdownAsync();

    /// <exception cref="IOException">The port is taken, or the players' file cannot be opened.</exception>
    /// <exception cref="InvalidDataException">The settings name no place of this machine.</exception>
    public static async Task<Servers> Start(ServerOptions options)
    {
        var place = PlaceOf(options.Settings);
        var store = new PlayerStore(Path.Combine(options.Folder, "players.db"), options.Clock, options.Log);
        var assets = new AssetServer(options.Content);
        for (var attempt = 1; ; attempt++)
        {
            var web = await StartWeb(options, place, store, assets);
            try
            {
                var servers = new Servers(web, StartRelay(options, new(place.Address, new Uri(web.Urls.First()).Port), store), store.RestoredFrom);
                options.Log($"Servers on {servers.Addresses.Game}");
                return servers;
            }
            catch (Exception e)
            {
                await web.DisposeAsync();
                // A free port of the web need not be free for the relay too.
                if (e is not IOException || options.Settings.Port != 0 || attempt == MostAttempts) throw;
            }
        }
    }

    static IPEndPoint PlaceOf(Settings settings)
    {
        if (!IPAddress.TryParse(settings.Listen, out var address) || address.AddressFamily != AddressFamily.InterNetwork)
            throw new InvalidDataException($"The server cannot listen at \"{settings.Listen}\": the setting \"listen\" takes "
                + "an address such as 192.168.1.5, or 0.0.0.0 for all of this machine's.");
        if (settings.Port is < IPEndPoint.MinPort or > IPEndPoint.MaxPort)
            throw new InvalidDataException($"The setting \"port\" is {settings.Port}, but ports end at {IPEndPoint.MaxPort}.");
        return new(address, settings.Port);
    }

    static async Task<WebApplication> StartWeb(ServerOptions options, IPEndPoint place, PlayerStore store, AssetServer assets)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Listen(place);
        });
        builder.Services.AddRoutingCore();
        if (!options.Alone) builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();

        var web = builder.Build();
        web.Use((context, next) => Guard(context, next, options.Log));
        assets.Serve(web);
        var chat = new ChatRooms(store, options.Clock);
        new GameServer(store, chat, options, assets.Revision).Serve(web);
        new ChatServer(store, chat).Serve(web, web.Lifetime.ApplicationStopping);
        try { await web.StartAsync(); }
        catch (SocketException e) { throw new IOException($"The server cannot listen at {place}: {e.Message}.", e); }
        return web;
    }

    /// <summary>A request that fails is told to its sender and to the log; what it began is undone.</summary>
    static async Task Guard(HttpContext context, RequestDelegate next, Action<string> log)
    {
        try { await next(context); }
        catch (BadHttpRequestException e) { context.Response.StatusCode = e.StatusCode; }
        catch (Exception e) when (e is InvalidDataException or NotSupportedException)            // a form without end, or in letters that nobody reads any more
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
        catch (SqliteException e) when (e.SqliteErrorCode == DiskFull || e.SqliteExtendedErrorCode == NotWritten)
        {
            log($"The players' progress cannot be written: {e.Message}");
            context.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
        }
        catch (Exception e) when (!context.RequestAborted.IsCancellationRequested)
        {
            log($"A request to {context.Request.Path} failed: {e}");
            if (!context.Response.HasStarted) context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    static Relay StartRelay(ServerOptions options, IPEndPoint place, PlayerStore store) => Relay.Start(new()
    {
        Address = place.Address,
        Port = place.Port,
        PublishUserIds = true,
        LeastTimeToLive = OnlineManager.SeatKept,
        Log = options.Log,
        Check = signIn =>
        {
            using var ledger = store.Begin();
            var isKnown = ledger.WithToken(signIn.Token)?.Id.ToString() == signIn.Id;
            return Task.FromResult(isKnown ? null : "The session has ended. Start the game again.");
        },
    });

    public async ValueTask DisposeAsync()
    {
        relay.Dispose();
        await web.StopAsync();
        await web.DisposeAsync();
    }
}
