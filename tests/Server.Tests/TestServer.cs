using Vantor.Game;
using Vantor.Samples;

namespace Vantor.Server.Tests;

/// <summary>All servers in a folder of their own, with a small shop and a clock that the test turns.</summary>
sealed class TestServer : IAsyncDisposable
{
    public static readonly Settings Settings = new() { PassPhrase = Exchange.PassPhrase, CheckAddend = Exchange.CheckAddend };

    public static readonly Catalogue Goods = new()
    {
        Items = [new(10), new(50), new(20, NeedLevel: 5), new(0)],
        Key = 3,
        Weapons = [new(100, Levels: 3) { PartPrices = new Dictionary<int, int> { [0] = 30 } }, new(250), new(900, NeedLevel: 10)],
        WeaponParts = [new(5), new(0, Weapon: 1, Share: 0.5f)],
        SpecialItems = [new(10, 60, 300)],
        Skins = [new(0), new(200, NeedCount: 2), new(40)],
        Clothes = [new(40) { Bonuses = new Dictionary<string, double> { ["health"] = 0.5 } }],
        Characters = [new([0, 1], Levels: 2), new([2])],
        CharacterLevelPrices = [70],
        WeaponLevelPrices = [15, 25],
        VipPrices = [100, 500, 1500],
        NewLevelBonus = 5,
        Ranks = [new(100, 0, new(InventarType.money, 0, 50)), new(300, 0, new(InventarType.items, 0, 3))],
        RatingGains = new Dictionary<int, int> { [(int)GameType.shooter] = 90, [(int)GameType.gungame] = 25 },
        Calendar = [new(new(InventarType.items, 0, 2), new(InventarType.money, 0, 30)), new(new(InventarType.money, 0, 10), new(InventarType.items, 1, 1))],
        FreeGifts = [new(InventarType.items, 0, 1), new(InventarType.money, 0, 7)],
        VideoLadder = [new(InventarType.money, 0, 20), new(InventarType.items, 1, 1)],
        VideoItems = [new(InventarType.items, 1, 2)],
        FirstBelongings = [new(InventarType.money, 0, 1000), new(InventarType.weapons, 0, 1), new(InventarType.items, 0, 4), new(InventarType.skin, 0, 1)],
        FirstSlots = [new(InventarType.weapons, 0), new(InventarType.items, 0)],
    };

    /// <summary>What there is to have and to be given.</summary>
    public Catalogue Offer { get; set; } = Goods;

    /// <summary>The social networks whose players the server lets in.</summary>
    public NetworkSettings Networks { get; set; } = new();

    /// <summary>Whether it serves several people, and not only those at this machine.</summary>
    public bool Alone { get; set; }

    readonly string folder = Directory.CreateTempSubdirectory("vantor-server-").FullName;
    Servers? servers;

    public TurnedClock Clock { get; } = new(Exchange.Time);
    public string Content => Path.Combine(folder, "content");
    public ServerAddresses Addresses => servers?.Addresses ?? throw new InvalidOperationException("The server was not started.");

    public static async Task<TestServer> Start(Action<TestServer>? before = null)
    {
        var server = new TestServer();
        before?.Invoke(server);
        await server.Restart();
        return server;
    }

    public async Task Restart()
    {
        if (servers is not null) await servers.DisposeAsync();
        servers = await Servers.Start(new ServerOptions(Settings with { Networks = Networks }, folder)
        {
            Content = Content, Catalogue = Offer, Clock = Clock, Alone = Alone, Log = _ => { },
        });
    }

    public TestPlayer Player(string uid, string secret = "his secret") => new(() => Addresses, Settings, uid, secret);

    public async ValueTask DisposeAsync()
    {
        if (servers is not null) await servers.DisposeAsync();
        Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }
}
