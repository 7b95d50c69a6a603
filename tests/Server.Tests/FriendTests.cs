using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public class FriendTests
{
    /// <summary>Who asks whom, with which fields, what is answered, and how both lists look then: 0 was asked, 1 a friend, 3 has asked.</summary>
    [Fact]
    public async Task Two_players_agree_before_they_are_friends()
    {
        await using var server = await TestServer.Start();
        var (cat, dog) = (server.Player("cat"), server.Player("dog"));
        await cat.SignInAs("Cat");
        await dog.SignInAs("Dog");
        foreach (var (who, fields, answer, ofCat, ofDog) in ((TestPlayer, (string, string)[], string, string, string)[])
        [
            (dog, [("oid", $"{cat.Id}"), ("type", "1")], "0", "", ""),                  // nobody has asked him
            (cat, [("oid", $"{cat.Id}")], "0", "", ""),
            (cat, [("oid", "99")], "0", "", ""),
            (cat, [("uid", "dog")], "3", "3dog^2", "0cat^1"),
            (cat, [("oid", $"{dog.Id}"), ("type", "1")], "0", "3dog^2", "0cat^1"),
            (dog, [("oid", $"{cat.Id}"), ("type", "1")], "1", "1dog^2", "1cat^1"),
            (cat, [("oid", $"{dog.Id}")], "0", "1dog^2", "1cat^1"),
            (cat, [("oid", $"{dog.Id}"), ("type", "2")], "2", "", ""),
        ])
        {
            Assert.Equal(answer, await who.Ask(Friends, fields));
            Assert.Equal((ofCat, ofDog), (await cat.Ask(FriendList), await dog.Ask(FriendList)));
        }
    }

    [Fact]
    public async Task Strangers_shut_nobody_off_from_his_friends()
    {
        await using var server = await TestServer.Start();
        var (cat, dog, cow) = (server.Player("cat"), server.Player("dog"), server.Player("cow"));
        foreach (var player in (TestPlayer[])[cat, dog, cow]) await player.SignIn();
        await Ask(dog);
        for (var number = 0; number < 120; number++)
        {
            var stranger = server.Player($"stranger-{number}");
            await stranger.SignIn();
            await Ask(stranger);
        }
        await Ask(cow);
        var list = (await cat.Ask(FriendList)).Split('^');
        Assert.Equal(100, list.Length / 2);
        Assert.Contains("0dog", list);
        Assert.Contains("0cow", list);

        async Task Ask(TestPlayer who) => Assert.Equal("3", await who.Ask(Friends, ("oid", $"{cat.Id}")));
    }
}
