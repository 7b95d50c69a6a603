using System.Diagnostics;

namespace Vantor.Rooms.Tests;

/// <summary>The way into rooms: what the lobby shows, and who gets a seat.</summary>
public class LobbyTests : TestWithClients
{
    [Fact]
    public void The_lobby_shows_rooms_of_its_version_and_where_friends_are()
    {
        var visitor = Service.Connect("v");
        var stranger = Service.Connect("s", version: "2");
        var host = Service.Join("h", new RoomOptions { MaxPlayers = 4, Properties = { ["m"] = 3L, ["hidden"] = 1 }, LobbyKeys = ["m", "pw"] });
        Until(() => visitor.Client.Rooms.Count == 1);
        var listed = visitor.Client.Rooms[0];
        Assert.Equal(("room", 1, 4, true), (listed.Name, listed.Players, listed.MaxPlayers, listed.Open));
        Assert.Equal(new PropertyTable { ["m"] = 3L }, listed.Properties);
        host.Room.Write("pw", "x");
        host.Room.Open = false;
        Until(() => visitor.Client.Rooms[0] is { Open: false } changed && changed.Properties.ContainsKey("pw"));
        host.Room.Visible = false;
        Until(() => visitor.Client.Rooms.Count == 0);
        host.Room.Visible = true;
        Until(() => visitor.Client.Rooms.Count == 1);
        Assert.Empty(stranger.Client.Rooms);

        stranger.Client.JoinOrCreate("room", new RoomOptions());
        Until(() => stranger.Client.InRoom);
        var asked = Stopwatch.StartNew();
        visitor.Client.FindFriends(["h", "s", "nobody"]);
        visitor.Client.FindFriends(["ignored"]);
        Until(() => visitor.Count(Notice.Friends) == 1);
        Assert.Equal([new("h", true, "room"), new("s", true, null), new("nobody", false, null)], visitor.Client.Friends);
        Assert.InRange(visitor.Client.FriendsAge, 0, asked.ElapsedMilliseconds);
        Until(() => visitor.Client.PlayersOnline == 3);

        visitor.Client.JoinOrCreate("elsewhere", new RoomOptions());
        Until(() => visitor.Client.InRoom);
        host.Client.Leave();                                    // and his room ends
        Until(() => host.Client.InLobby);
        visitor.Client.Leave();
        Until(() => visitor.Client is { InLobby: true, Rooms.Count: 0 });
    }

    [Fact]
    public void Seats_are_counted_reserved_and_refused()
    {
        var host = Service.Join("1", new RoomOptions { MaxPlayers = 3, Reserved = ["3"], PlayerTimeToLive = 60_000 });
        Service.Join("2").Client.Leave(becomeInactive: true);
        var late = Service.Connect("4");
        Refused(late, "room", FailureCode.Full);                // one present, one inactive, one reserved
        Refused(late, "elsewhere", FailureCode.NoSuchRoom);
        Assert.Equal(3, Service.Join("3").Me.ActorNumber);
        var back = Clients[1];
        Until(() => back.Client.InLobby);
        back.Client.Join("room");                               // anew: his old seat goes first
        Until(() => back.Client.InRoom);
        Assert.Equal(4, back.Me.ActorNumber);
        Until(() => host.Count(Notice.PlayerLeft) == 1);
        back.Client.Leave();
        Until(() => host.Client.Players.Count == 2);
        host.Room.Open = false;
        Settle();
        Refused(late, "room", FailureCode.Closed);
        Assert.True(late.Client.InLobby);

        void Refused(TestClient client, string name, FailureCode code)
        {
            client.Told.Clear();
            Assert.True(client.Client.Join(name));
            Until(() => client.Count(Notice.JoinFailed) == 1);
            Assert.Equal(code, client.Arguments<Failure>(Notice.JoinFailed).Single().Code);
        }
    }

    /// <summary>A text, or the users who needn't know it with the text behind them.</summary>
    public static TheoryData<object, object, string, string, bool> Locks => new()
    {
        { "word", "*", "7", "word", true },
        { "word", "*", "7", "*", false },
        { new object?[] { 7, 8, "word" }, new object?[] { 7, 8, "*" }, "7", "", true },
        { new object?[] { 7, 8, "word" }, new object?[] { 7, 8, "*" }, "9", "", false },
        { new object?[] { 7, 8, "word" }, new object?[] { 7, 8, "*" }, "9", "word", true },
        { new object?[] { 7, "" }, new object?[] { 7, "" }, "9", "", true },
    };

    [Theory]
    [MemberData(nameof(Locks))]
    public void A_locked_room_keeps_its_word_and_lets_in_who_knows_it(object value, object listed, string user, string word, bool opens)
    {
        var locked = new RoomOptions { LobbyKeys = ["pw"], LockKey = "pw", Properties = { ["pw"] = value } };
        Service.Join("1", locked);
        var visitor = Service.Connect(user);
        Assert.Equal(listed, visitor.Client.Rooms.Single().Properties["pw"]);
        visitor.Client.Join("room", word);
        if (!opens)
        {
            Until(() => visitor.Count(Notice.JoinFailed) == 1);
            Assert.Equal(FailureCode.WrongWord, visitor.Arguments<Failure>(Notice.JoinFailed).Single().Code);
            visitor.Client.JoinOrCreate("room", locked);     // as one who would have made the same room
        }
        Until(() => visitor.Client.InRoom);
    }

    /// <summary>All who are in a room have work with him. His link stays, and whoever comes back to his seat isn't kept from it.</summary>
    [Theory]
    [InlineData("comes and goes"), InlineData("tries all words")]
    public void Who_knocks_without_end_has_to_wait(string what)
    {
        Setup = new RelaySettings { Clock = new TurnedClock(0) };                // however long it takes him, he does it at once
        var host = Service.Join("host", new RoomOptions { PlayerTimeToLive = 60_000, LockKey = "pw", Properties = { ["pw"] = "word" } });
        var guest = Service.Connect("guest");
        var word = what == "comes and goes" ? "word" : "guess";
        Until(() =>
        {
            if (guest.Client.InRoom) guest.Client.Leave(becomeInactive: true);
            else if (guest.Client.InLobby) guest.Client.Join("room", word);
            return guest.Arguments<Failure>(Notice.JoinFailed).Any(static failure => failure.Code == FailureCode.TooOften);
        });
        Assert.InRange(host.Count(Notice.PlayerJoined) + guest.Count(Notice.JoinFailed), 30, 60);
        Assert.NotEqual(LinkState.Disconnected, guest.Client.State);
        if (word == "guess") return;
        Until(() => guest.Client.InLobby);
        Assert.True(guest.Client.ReconnectAndRejoin());
        Until(() => guest.Client.InRoom);
    }

    [Fact]
    public void A_room_call_made_on_the_way_to_the_lobby_waits_for_it()
    {
        var client = Service.Join("1");
        For(100);
        client.Told.Clear();
        var watch = Stopwatch.StartNew();
        client.Client.Leave();
        Assert.True(client.Client.JoinOrCreate("next", new RoomOptions()));
        Until(() => client.Client.InRoom);
        Assert.Equal("next", client.Room.Name);
        Until(() => client.Client.ServerTime < watch.Elapsed.TotalSeconds + 0.05, "for the clock of the new room");
        Assert.Equal([Notice.Left, Notice.LobbyEntered], client.Told.Select(told => told.Notice).Take(2));
        client.Client.Leave();
        Until(() => client.Client.InLobby);
        client.Client.Join("room");                             // died with its last player
        Until(() => client.Count(Notice.JoinFailed) == 1);
        client.Client.JoinOrCreate("", new RoomOptions());
        Until(() => client.Count(Notice.CreateFailed) == 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void User_ids_are_told_only_where_the_room_publishes_them(bool publish)
    {
        Service.Join("1", new RoomOptions { PublishUserIds = publish });
        Assert.Equal(publish ? "1" : "", Service.Join("2").Client.PlayerByActor(1)?.UserId);
    }

    [Fact]
    public void Who_cannot_be_checked_is_refused()
    {
        using var relay = Relay.Start(new RelaySettings { Port = 0, Log = _ => { }, Check = _ => throw new IOException("no server") });
        var client = Service.Knock("1", relay.Port);
        Until(() => client.Count(Notice.Refused) == 1);
    }

    [Fact]
    public void A_port_that_is_taken_is_an_error() =>
        Assert.Throws<IOException>(() => Relay.Start(new RelaySettings { Port = Service.Port, Log = _ => { } }));
}
