using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Server.Tests;

public class SignInTests
{
    const string SignInAgain = "error:login";

    [Fact]
    public async Task A_new_player_gets_his_first_belongings_and_chooses_his_name_himself()
    {
        await using var server = await TestServer.Start();
        var login = await server.Player("mob-1").SignIn("admin");
        Assert.Equal((1, "", 1000, "1;0;0"), ((int)login["f"]!, (string)login["r"]![1]!, (int)login["r"]![5]!, (string)login["r"]![7]!));

        await server.Restart();
        var player = server.Player("mob-1");
        Assert.Equal(1, (int)(await player.SignIn())["f"]!);              // the first answer may have been lost
        await player.Ask(ServerRequestCode.UpdateName, ("newname", "Кот 7"));
        var again = await player.SignIn();
        Assert.Equal((0, "Кот 7", (int)login["id"]!), ((int)again["f"]!, (string)again["r"]![1]!, (int)again["id"]!));
    }

    [Fact]
    public async Task Nobody_takes_over_anothers_account_or_session()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal(SignInAgain, await server.Player("mob-1", "a guess").Ask(ServerRequestCode.Login, ("uid", "mob-1"), ("b", "131"), ("secret", "a guess")));
        Assert.Equal(SignInAgain, await server.Player("mob-2").Ask(ServerRequestCode.Login, ("uid", "mob-2"), ("b", "131")));

        var altered = player.Form(ServerRequestCode.BuyItem, ("itemnum", "0"), ("itemscount", "1"));
        altered[altered.FindIndex(field => field.Key == "itemscount")] = new("itemscount", "9");
        Assert.Equal(SignInAgain, await player.Send(altered));

        var old = player.Form(ServerRequestCode.CollectDaily);
        await player.SignIn();
        Assert.Equal(SignInAgain, await player.Send(old));
        Assert.Equal(SignInAgain, await server.Player("mob-3").Ask(ServerRequestCode.CollectDaily));
    }

    [Fact]
    public async Task A_sign_of_life_needs_no_session()
    {
        await using var server = await TestServer.Start();
        using var http = new HttpClient();
        var signature = AuxFunc.GetMD5($"id=7requestCode=32{AuxFunc.GetMD5(TestServer.Settings.PassPhrase)}");
        Assert.Equal("1", await http.GetStringAsync($"{server.Addresses.Game}mainScript.php?id=7&requestCode=32&sig={signature}"));
        Assert.Equal(SignInAgain, await http.GetStringAsync($"{server.Addresses.Game}mainScript.php?id=8&requestCode=32&sig={signature}"));
    }

    [Fact]
    public async Task An_old_client_is_told_to_update()
    {
        await using var server = await TestServer.Start();
        Assert.Equal("error:v", await server.Player("mob-1").Ask(ServerRequestCode.Login, ("uid", "mob-1"), ("b", "130"), ("secret", "x")));
    }

    [Fact]
    public async Task Names_belong_to_one_player()
    {
        await using var server = await TestServer.Start();
        var (first, second) = (server.Player("mob-1"), server.Player("mob-2"));
        await first.SignInAs("Ёжик");
        await second.SignIn();
        Assert.Equal("1;Ежевика", await first.Ask(ServerRequestCode.UpdateName, ("newname", " Ежевика ")));
        Assert.Equal("0", await second.Ask(ServerRequestCode.UpdateName, ("newname", "ЕЖЕВИКА")));
        foreach (var bad in (string[])["ab", "a;b;c", "[ff0000]red", "a^bc", new string('x', 40)])
            Assert.Equal("0", await second.Ask(ServerRequestCode.UpdateName, ("newname", bad)));
    }

    [Theory]
    [InlineData(true, Notice.Connected)]
    [InlineData(false, Notice.Refused)]
    public async Task Rooms_are_for_who_has_signed_in(bool isSignedIn, Notice expected)
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        using var client = new RoomClient(new NoStage()) { Log = _ => { } };
        var told = new List<Notice>();
        client.Told += (notice, _) => told.Add(notice);
        Connect(client, server, $"{player.Id}", isSignedIn ? player.Token : "a guess");
        Patience.Until(() => told.Count > 0, client.Update);
        Assert.Equal(expected, told[0]);
    }

    /// <summary>Battles count by accounts what each player may do to the others, and the first one here has asked for a room without them.</summary>
    [Fact]
    public async Task Whoever_makes_a_room_is_known_to_the_others_by_his_account()
    {
        await using var server = await TestServer.Start();
        using RoomClient first = new(new NoStage()) { Log = _ => { } }, second = new(new NoStage()) { Log = _ => { } };
        RoomClient[] clients = [first, second];
        var ids = new List<string>();
        foreach (var client in clients)
        {
            var player = server.Player($"mob-{ids.Count + 1}");
            await player.SignIn();
            ids.Add($"{player.Id}");
            Connect(client, server, ids[^1], player.Token);
            Patience.Until(() => client.InLobby, client.Update);
            client.JoinOrCreate("room", new RoomOptions());
            Patience.Until(() => client.InRoom, client.Update);
        }
        Assert.Equal(ids, second.Players.OrderBy(static player => player.ActorNumber).Select(static player => player.UserId));
    }

    /// <summary>He has asked for a room that keeps none: a broken link would end the others' battle.</summary>
    [Fact]
    public async Task Whoever_makes_a_room_keeps_the_seats_of_those_who_are_lost()
    {
        await using var server = await TestServer.Start();
        using var client = new RoomClient(new NoStage()) { Log = _ => { } };
        var player = server.Player("mob-1");
        await player.SignIn();
        Connect(client, server, $"{player.Id}", player.Token);
        Patience.Until(() => client.InLobby, client.Update);
        client.JoinOrCreate("room", new RoomOptions { PlayerTimeToLive = 0 });
        Patience.Until(() => client.InRoom, client.Update);
        Assert.True(client.Room!.PlayerTimeToLive > 0);
    }

    static void Connect(RoomClient client, TestServer server, string id, string token)
    {
        var place = server.Addresses.Relay.Split(':');
        client.Connect(new(place[0], int.Parse(place[1]), new(id, "", token, "1")), "1");
    }
}
