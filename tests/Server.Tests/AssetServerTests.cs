namespace Vantor.Server.Tests;

public class AssetServerTests
{
    static void Fill(TestServer server)
    {
        Directory.CreateDirectory(server.Content);
        File.WriteAllText(Path.Combine(server.Content, "Town.bytes"), "a map");
        File.WriteAllText(Path.Combine(server.Content, "assets2"), "a bundle");
        File.WriteAllText(Path.Combine(server.Content, "ru_RU.txt"), "texts");
    }

    [Fact]
    public async Task Files_are_found_with_and_without_their_revision()
    {
        await using var server = await TestServer.Start(Fill);
        using var http = new HttpClient();
        foreach (var (path, content) in (ReadOnlySpan<(string, string)>)[("v152/assets2", "a bundle"), ("/Town.bytes", "a map"), ("Town.bytes?r=3", "a map"), ("ru_RU.txt", "texts")])
        {
            using var head = http.Send(new(HttpMethod.Head, server.Addresses.Assets + path));
            Assert.Equal((System.Net.HttpStatusCode.OK, (long?)content.Length), (head.StatusCode, head.Content.Headers.ContentLength));
            using var whole = http.Send(new(HttpMethod.Get, server.Addresses.Assets + path));
            Assert.Equal(content, new StreamReader(whole.Content.ReadAsStream()).ReadToEnd());
        }
    }

    [Theory]
    [InlineData("../players.db")]
    [InlineData("%2e%2e/players.db")]
    [InlineData("v1/..%2fplayers.db")]
    [InlineData("/etc/passwd")]
    [InlineData("v1//etc/passwd")]
    public async Task Nothing_else_on_the_disk_is_reached(string path)
    {
        await using var server = await TestServer.Start(Fill);
        using var client = new System.Net.Sockets.TcpClient();
        var place = new Uri(server.Addresses.Assets);
        await client.ConnectAsync(place.Host, place.Port);
        var stream = client.GetStream();
        await stream.WriteAsync(System.Text.Encoding.ASCII.GetBytes($"GET /assets/{path} HTTP/1.1\r\nHost: x\r\nConnection: close\r\n\r\n"));
        Assert.StartsWith("HTTP/1.1 404", await new StreamReader(stream).ReadToEndAsync());
    }

    [Fact]
    public async Task The_revision_changes_with_the_content_alone()
    {
        await using var server = await TestServer.Start(Fill);
        var before = await Revision(server);
        await server.Restart();
        Assert.Equal(before, await Revision(server));
        File.WriteAllText(Path.Combine(server.Content, "Town.bytes"), "a nap");
        await server.Restart();
        Assert.NotEqual(before, await Revision(server));
    }

    static async Task<int> Revision(TestServer server) => (int)(await server.Player("mob-1").SignIn())["bundles"]!["*"]!;
}
