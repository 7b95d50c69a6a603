using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Who comes from the page of a social network bears the number that he has there, and everybody may know it.</summary>
public class NetworkSignInTests
{
    const string Refused = "error:login";
    const string Key = "the game's own";

    static readonly NetworkSettings both = new() { Vk = new() { App = "12", Key = Key }, Ok = new() { Key = Key } };

    static string VkProof(string uid) => AuxFunc.GetMD5($"12_{uid}_{Key}");
    static string OkProof(string uid, string session) => AuxFunc.GetMD5($"{uid}{session}{Key}");

    /// <summary>Whether the server lets him in.</summary>
    static async Task<bool> Enters(TestServer server, string uid, string secret, string session = "") =>
        await server.Player(uid).Ask(ServerRequestCode.Login, ("b", "131"), ("uid", uid), ("sn", "web"), ("session_key", session), ("secret", secret)) != Refused;

    [Fact]
    public async Task Nobody_takes_a_number_before_the_one_who_bears_it()
    {
        await using var server = await TestServer.Start(static server => server.Networks = both);
        Assert.False(await Enters(server, "77", "a guess"));
        Assert.False(await Enters(server, "77", VkProof("78")));
        Assert.False(await Enters(server, "77", OkProof("77", "first"), "second"));
        Assert.True(await Enters(server, "77", VkProof("77")));
        Assert.True(await Enters(server, "77", VkProof("77")));
        Assert.False(await Enters(server, "77", OkProof("77", "first"), "first"));           // somebody else, who has that number there

        Assert.True(await Enters(server, "78", OkProof("78", "first"), "first"));
        Assert.True(await Enters(server, "78", OkProof("78", "second"), "second"));
        Assert.False(await Enters(server, "78", VkProof("78")));
    }

    /// <summary>Before the server knew the network's key, whoever came first had the account.</summary>
    [Fact]
    public async Task Who_was_shut_out_of_his_number_gets_it_back()
    {
        await using var server = await TestServer.Start();
        Assert.True(await Enters(server, "77", "a guess"));
        Assert.True(await Enters(server, "78", OkProof("78", "first"), "first"));

        (server.Networks, server.Alone) = (new(), true);
        await server.Restart();
        Assert.True(await Enters(server, "77", "a guess"));
        Assert.False(await Enters(server, "79", "a guess"));             // several people use it now, and it cannot tell who he is
        Assert.True(await Enters(server, "mob@79", "a guess"));

        server.Networks = both;
        await server.Restart();
        Assert.False(await Enters(server, "77", "a guess"));
        Assert.True(await Enters(server, "77", VkProof("77")));
        Assert.False(await Enters(server, "77", "a guess"));
        Assert.True(await Enters(server, "78", OkProof("78", "second"), "second"));
    }
}
