namespace Vantor.Server.Tests;

public sealed class PlaceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-place-").FullName;

    public void Dispose()
    {
        Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>These are what somebody types into settings.json; he reads why it does not work.</summary>
    [Theory]
    [InlineData("my-computer", 0, "my-computer")]
    [InlineData("::1", 0, "::1")]
    [InlineData("203.0.113.7", 0, "203.0.113.7")]            // another machine's
    [InlineData("127.0.0.1", 70000, "70000")]
    public async Task A_place_that_cannot_be_listened_at_is_named(string listen, int port, string named)
    {
        var settings = TestServer.Settings with { Listen = listen, Port = port };
        var fault = await Assert.ThrowsAnyAsync<Exception>(() => Servers.Start(new ServerOptions(settings, folder) { Log = _ => { } }));
        Assert.True(fault is IOException or InvalidDataException, $"{fault}");
        Assert.Contains(named, fault.Message);
    }
}
