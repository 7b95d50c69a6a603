using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Asks as the game does.</summary>
sealed class TestPlayer(Func<ServerAddresses> addresses, Settings settings, string uid, string secret = "his secret")
{
    static readonly HttpClient http = new();

    public string Token { get; set; } = "";
    public int Id { get; private set; }

    string Key => AuxFunc.GetMD5(settings.PassPhrase);

    /// <summary>Signs in and reads the reply as the client must: length, text and signature.</summary>
    public async Task<JsonNode> SignIn(string machinesUser = "")
    {
        var reply = await Post(Signed([("requestCode", "1"), ("v", "0.2"), ("b", "131"), ("uid", uid), ("secret", secret), ("newname", machinesUser)]));
        var length = BitConverter.ToInt32(reply);
        var text = System.Text.Encoding.UTF8.GetString(reply, 4, length);
        Assert.Equal(AuxFunc.GetMD5(text + Key), System.Text.Encoding.UTF8.GetString(reply, 4 + length, 32));
        var login = JsonNode.Parse(text) ?? throw new InvalidOperationException("An empty reply.");
        Token = (string?)login["token"] ?? "";
        Id = (int?)login["id"] ?? 0;
        return login;
    }

    /// <summary>Signs in and takes a name.</summary>
    public async Task SignInAs(string name)
    {
        await SignIn();
        Assert.Equal($"1;{name}", await Ask(ServerRequestCode.UpdateName, ("newname", name)));
    }

    public Task<string> Ask(ServerRequestCode code, params (string, string)[] fields) => Send(Form(code, fields));

    public List<KeyValuePair<string, string>> Form(ServerRequestCode code, params (string, string)[] fields) =>
        Signed([("requestCode", $"{(int)code}"), ("token", Token), ("id", $"{Id}"), .. fields]);

    /// <param name="key">The same again for a form that is sent again.</param>
    public async Task<string> Send(IEnumerable<KeyValuePair<string, string>> form, string key = "") => System.Text.Encoding.UTF8.GetString(await Post(form, key));

    /// <summary>Buys, and checks that the receipt is genuine.</summary>
    public async Task<(bool Done, int Money, string Vip, string[] Held)> Buy(ServerRequestCode code, params (string, string)[] fields)
    {
        var receipt = (await Ask(code, fields)).Split('^');
        Assert.Equal(AuxFunc.GetMD5($"{Id}{string.Concat(receipt[2..^2])}{receipt[^1]}{Key}"), receipt[^2]);
        return (receipt[0] == "0", int.Parse(receipt[2]), receipt[3], receipt[4].Split(';'));
    }

    List<KeyValuePair<string, string>> Signed((string Key, string Value)[] fields)
    {
        var sorted = fields.Select(field => KeyValuePair.Create(field.Key, field.Value)).OrderBy(field => field.Key, StringComparer.Ordinal).ToList();
        sorted.Add(new("sig", AuxFunc.GetMD5(string.Concat(sorted.Select(field => $"{field.Key}={field.Value}")) + Key)));
        return sorted;
    }

    async Task<byte[]> Post(IEnumerable<KeyValuePair<string, string>> form, string key = "")
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{addresses().Game}mainScript.php") { Content = new FormUrlEncodedContent(form) };
        if (key != "") request.Headers.Add(ServerScript.RequestKey, key);
        using var answer = await http.SendAsync(request);
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsByteArrayAsync();
    }
}
