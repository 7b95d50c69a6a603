using System.Net;
using Vantor.Game;

namespace Vantor.Server.Tests;

public class OddRequestTests
{
    /// <summary>"gold" and "give" make other requests of a purchase: at first both are there, then one, then none.</summary>
    static readonly string[] fields =
    [
        "gold", "give", "itemnum", "itemscount", "cs", "fi", "charid", "skinnum", "c", "newname", "egt", "deltaexp", "deltafrags", "deltakills", "deltamoney", "dead", "rating", "numitem", "vipnum",
        "clothes", "weaponnum", "tarif", "specitemnum", "clothesnum", "itemCode", "uid", "mode", "task", "score", "type", "data", "set", "weapon", "weaponId", "index", "c0", "c1", "ids", "oid", "item", "cnt",
    ];

    /// <summary>A request that fails ends the game with an error page.</summary>
    [Fact]
    public async Task Whatever_is_asked_is_answered()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        foreach (var code in Enum.GetValues<ServerRequestCode>().Where(code => code != ServerRequestCode.Login))
        {
            await player.Ask(code);
            foreach (var value in (string[])["", "-1", "2147483647", "99999999999999999999", "w;^;%;[ff]\n", "w2147483647;-5;i-3;9"])
                for (var left = 0; left < 3; left++) await player.Ask(code, [.. fields.Skip(left).Select(field => (field, value))]);
        }
        Assert.Equal(1000, (int)(await player.SignIn())["r"]![5]!);
    }

    [Theory]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=\"requestCode\"\r\n\r\n1")]
    [InlineData("multipart/form-data", "")]
    [InlineData("none", "requestCode=1")]
    public async Task Forms_of_another_kind_are_those_of_strangers(string type, string text)
    {
        await using var server = await TestServer.Start();
        using var http = new HttpClient();
        using var content = new StringContent(text);
        content.Headers.Remove("Content-Type");
        content.Headers.TryAddWithoutValidation("Content-Type", type);
        using var answer = await http.PostAsync($"{server.Addresses.Game}mainScript.php", content);
        Assert.Equal("error:login", await answer.Content.ReadAsStringAsync());
    }

    /// <summary>That is the sender's fault: the log has nothing to tell of it.</summary>
    [Fact]
    public async Task A_form_in_letters_that_nobody_reads_any_more_is_refused()
    {
        await using var server = await TestServer.Start();
        using var http = new HttpClient();
        using var content = new StringContent("requestCode=1");
        content.Headers.ContentType = new("application/x-www-form-urlencoded") { CharSet = "utf-7" };
        using var answer = await http.PostAsync($"{server.Addresses.Game}mainScript.php", content);
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }
}
