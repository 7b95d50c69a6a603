using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class FriendsTests : IDisposable
{
    readonly SampleServer world = new();
    readonly ObjectsHolderScript application = new();

    public FriendsTests() => Scenes.Add(new SceneObject("application") { Parts = { application } });

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_list_grows_by_what_the_server_says_and_names_follow()
    {
        world.AnswerText("1abc^42^2def^43^3^44", """{"p":[{"id":"42","name":"Mira"},{"id":"43","name":"Rook"}]}""");
        application.GotFriends([new FriendRecord { uid = "u1" }, new FriendRecord { uid = "u2" }]);
        ContentServer.Until(() => application.friends.Count == 3 && application.friends[1].name.Length > 0);
        Assert.Equal("u1^u2", world.Asked[0]["ids"]);
        Assert.Equal("42,43,44", world.Asked[1]["ids"]);
        Assert.Equal(
            [(42, "abc", 1, "Mira"), (43, "def", 2, "Rook"), (44, "", 3, "")],
            application.friends.Select(friend => (friend.id, friend.uid, friend.friendType, friend.name)));
        Assert.Equal("def", application.FriendUID("def"));

        world.AnswerText("4xyz^42^broken");              // what comes before the damage counts
        application.UpdateFriendList();
        application.UpdateFriendList();                  // asked a moment ago
        ContentServer.Until(() => application.friends[0].friendType == 4);
        Assert.Equal((3, "abc"), (application.friends.Count, application.friends[0].uid));
        Assert.Equal(3, world.Asked.Count);
    }

    /// <summary>An empty list counts as well; one that is damaged, and that of a platform's friends, end nothing.</summary>
    [Fact]
    public void Who_ends_a_friendship_is_gone_with_the_next_list()
    {
        string[] lists = ["1abc^42^0def^43", "3abc^42^broken", "1new^50", "1abc^42", ""];
        int[][] kinds = [[1, 0], [3, 0], [3, 0, 1], [1, 2, 1], [2, 2, 1]];
        foreach (var (number, list) in lists.Index())
        {
            world.Reply = form => form["requestCode"] == "905" ? list : "";
            if (number == 2) application.GotFriends([new FriendRecord { uid = "new" }]);
            else application.AskForFriends();
            ContentServer.Until(() => kinds[number].SequenceEqual(application.friends.Select(static friend => friend.friendType)), $"list {number}");
        }
    }

    [Fact]
    public void Many_names_are_asked_for_in_portions()
    {
        world.AnswerText(string.Join('^', Enumerable.Range(1, 250).Select(id => $"1u{id}^{id}")));
        application.UpdateFriendList();
        world.UntilAsked(4);
        Assert.Equal([100, 100, 50], world.Asked.Skip(1).Select(request => request["ids"].Split(',').Length));
    }
}
