using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class TaskTests : IDisposable
{
    sealed class Calendar : TimeProvider
    {
        public DateTimeOffset Now = new(2030, 5, 10, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
        public TimeZoneInfo Zone = TimeZoneInfo.Utc;
        public override TimeZoneInfo LocalTimeZone => Zone;
    }

    readonly Calendar clock = new();

    public TaskTests()
    {
        Runtime.Start(headless: true);
        Time.Clock = clock;
    }

    public void Dispose()
    {
        TaskBox.tasks = [];
        Runtime.Stop();
    }

    static void Parse(params string[] tasks) => TaskBox.parse((JsonArray)JsonNode.Parse($"[{string.Join(',', tasks)}]")!);

    static string Story(int id, int group, int score, string more = "") =>
        $$"""{"id":{{id}},"grp_id":{{group}},"score":{{score}},"type":3,"params":"5","ico":"x","money":0,"gold":0,"dt":null,"daily":null,"bonus":null{{more}}}""";

    static string Daily(int id, string date, int score = 0) =>
        $$"""{"id":{{id}},"grp_id":99,"score":{{score}},"type":10,"params":"10;g3;1","progress":"4;0;0","dt":"{{date}}","daily":1,"bonus":"w12;1;i3;5;$;500"}""";

    [Fact]
    public void Tasks_are_read_in_their_order_and_the_broken_ones_left_out()
    {
        Parse(Story(1, 1, 0, ",\"order\":\"x\""), """{"id":"none"}""", "7", Story(2, 2, 0, ",\"order\":-1,\"name\":\"Second\""), Daily(3, "2030-05-01"));
        Assert.Equal([2, 1, 3], TaskBox.tasks.Select(task => task.id));
        Assert.Equal("Second", TaskBox.tasks[0].title);
        var daily = TaskBox.tasks[2];
        Assert.Equal([10, "g3", 1, null, null, null], daily.config);
        Assert.Equal("4;0;0;;;", TaskBox.EncodeProgress(daily.progress));
        Assert.Equal("w12 1, i3 5, $2 500", string.Join(", ", daily.bonusFic.Select(gift => $"{gift.fi} {gift.cnt}")));
    }

    [Fact]
    public void A_story_goes_on_where_it_stopped()
    {
        Parse(Story(1, 1, 597), Story(2, 1, 0), Story(3, 2, 0));
        Assert.Equal([2], TaskBox.selectTasks().Select(task => task.id));
        Assert.False(TaskBox.tasks[1].isFinished);
        TaskBox.updateTask(2, 597);
        Assert.Equal([3], TaskBox.selectTasks().Select(task => task.id));

        Parse(Story(1, 1, 0), Story(2, 1, 597));         // whoever did the second has done what the first asks
        Assert.True(TaskBox.tasks[0] is { isFinished: true, isCompleted: false });
    }

    [Fact]
    public void There_is_one_task_for_each_day()
    {
        Parse(Daily(1, "2030-05-01", 7), Daily(2, "2030-05-02", 7));
        var first = Assert.Single(TaskBox.selectTasks());
        Assert.Equal("0;0;0;0", TaskBox.EncodeProgress(first.progress));
        Assert.False(first.isCompleted);
        clock.Now = clock.Now.AddHours(11);              // late in the evening it is done
        TaskBox.updateTask(first.id, 7);
        Assert.Same(first, Assert.Single(TaskBox.selectTasks()));
        Assert.True(first.isCompleted);

        clock.Now = clock.Now.AddHours(3);
        Assert.NotSame(first, Assert.Single(TaskBox.selectTasks()));
        Assert.True(first.isCompleted);                  // it rests as it is
        first.score = 5;
        Assert.False(first.isCompleted);                 // one of its three parts is not paid
    }

    /// <summary>A server's noon is the middle of somebody's night.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(10)]
    public void The_day_ends_at_the_players_own_midnight(int hours)
    {
        clock.Zone = TimeZoneInfo.CreateCustomTimeZone("his", TimeSpan.FromHours(hours), "his", "his");
        clock.Now = new DateTimeOffset(2030, 5, 10, 23, 0, 0, TimeSpan.FromHours(hours)).ToUniversalTime();
        Parse(Daily(1, $"{clock.Now.AddMinutes(-30).UtcDateTime:yyyy-MM-ddTHH:mm:ssZ}"), Daily(2, "2030-05-02T00:00:00Z"));
        Assert.Equal(1, Assert.Single(TaskBox.selectTasks()).id);
        clock.Now = clock.Now.AddMinutes(50);
        Assert.Equal(1, Assert.Single(TaskBox.selectTasks()).id);
        clock.Now = clock.Now.AddMinutes(20);                    // ten past midnight
        Assert.Equal(2, Assert.Single(TaskBox.selectTasks()).id);
    }
}
