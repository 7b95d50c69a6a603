using System.Text.Json.Nodes;
using Vantor.Samples;

namespace Vantor.Game.Tests;

public sealed class ClanTests : IDisposable
{
    readonly SampleServer web = new();

    public void Dispose() => web.Dispose();

    [Fact]
    public void Whoever_asks_for_the_own_clan_gets_one_answer_until_it_has_changed()
    {
        Clans.ClearCache();
        var told = new List<string>();
        web.AnswerText("first", "second", "third");
        Clans.Refresh(told.Add, force: false);
        Clans.Refresh(told.Add, force: false);                 // the answer is on its way
        ContentServer.Until(() => told.Count == 2);
        Clans.Refresh(told.Add, force: false);
        Assert.Equal(["first", "first", "first"], told);
        Clans.Refresh(told.Add, force: true);
        Clans.ClearCache();                                    // he has left it meanwhile
        ContentServer.Until(() => told.Count == 4);
        Assert.Equal("third", told[3]);
        Assert.Equal(3, web.Asked.Count);
    }

    [Fact]
    public void The_own_clan_is_read_from_the_servers_page()
    {
        web.Profile.playerId = Exchange.PlayerId;
        Assert.True(Clans.TakeOwn(Exchange.Of("ClanLoaded").Reply));
        var clan = web.Profile.clan!;
        Assert.Equal(("Волки", "WLF", 1000, true, true), (clan.name, clan.shortName, clan.rating, clan.isMember, clan.isOwnedByCurrentPlayer));
        Assert.Equal(("Кот", 2.5f, 40), (clan.members[0].name, clan.members[0].prc, clan.members[0].rating));
        Assert.Same(clan, Clans.parse(JsonNode.Parse(Exchange.Of("ClanLoadItems").Reply)!["items"])[0]);
        Assert.False(Clans.TakeOwn("""{"price":1,"members":[],"items":[]}"""));           // he was sent out
        Assert.Null(web.Profile.clan);
    }

    [Fact]
    public void Members_and_tags_are_read_as_the_server_tells_them()
    {
        var members = Clans.parseMembers(JsonNode.Parse("""
            [{"player":1,"type":0,"name":"[b]Cat[/b]","uid":"c","kills":7,"dead":2,"rating":40}, {"player":2,"name":null}, {"player":3,"name":"Dog","uid":"d","kills":7,"dead":0,"rating":0}]
            """));
        Assert.Equal([("Cat", 0, 3.5f), ("Dog", ClanMember.Member, 0f)], members.Select(static member => (member.name, member.memberType, member.prc)));
        Clans.parse(JsonNode.Parse("""[{"id":901,"name":"Wolves","sname":"ABC","type":"1.9"}]"""));
        Assert.Equal((false, true), (Clans.checkShortName("abc"), Clans.checkShortName("abd")));
        Assert.Throws<FormatException>(() => Clans.parseClan([]));
    }

    /// <summary>Minutes of a cycle and of its war, the time of day, and what the clock says.</summary>
    [Theory]
    [InlineData(360, 30, "06:10:00", true, "00:20:00")]
    [InlineData(360, 30, "06:30:00", false, "05:30:00")]
    [InlineData(360, 30, "23:59:59", false, "00:00:01")]
    [InlineData(420, 30, "22:00:00", false, "06:00:00")]
    [InlineData(10, 10, "12:34:00", true, "00:06:00")]
    [InlineData(0, 30, "06:10:00", false, "00:00:00")]
    public void Wars_come_by_the_clock(int loop, int battle, string time, bool isOpen, string left)
    {
        var now = (int)new DateTimeOffset(2026, 3, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds() + (int)TimeSpan.Parse(time).TotalSeconds;
        Assert.Equal(isOpen, MyClanMenu.isClanWar(now, new ClanWarConfig(3, 30, loop, battle), out var span));
        Assert.Equal(TimeSpan.Parse(left), span);
    }
}
