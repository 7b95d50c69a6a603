using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

partial class WholeGameTests
{
    static T Page<T>(string name) where T : class => TeskMenu.instance?.head.currentTab is { } page && page.Name == name
        ? page.GetBelow<T>() ?? throw new InvalidOperationException($"'{name}' has no {typeof(T).Name}.") : throw new InvalidOperationException($"'{name}' is not open.");

    static bool IsOpen(string name) => TeskMenu.instance?.head.currentTab?.Name == name;

    [Fact]
    public async Task A_long_list_of_clans_grows_where_it_is_scrolled_to()
    {
        const int clans = 250;
        await using var servers = await Servers.Start(new ServerOptions(TestServer.Settings, serverFolder) { Clock = clock, Log = _ => { } });
        using (var file = new SqliteConnection($"Data Source={Path.Combine(serverFolder, "players.db")}"))
        {
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = $"""
                WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {clans})
                INSERT INTO player (uid, secret, belongings) SELECT 'p' || i, '', '{"{}"}' FROM n;
                INSERT INTO clan (name, nameKey, tag, tagKey, home, type, owner, rating) SELECT uid, uid, uid, uid, '', 1, id, id FROM player;
                INSERT INTO member (player, clan, since) SELECT owner, id, 0 FROM clan;
                """;
            command.ExecuteNonQuery();
        }
        Play(servers);
        Until(() => TeskMenu.instance?.head.currentTab is not null);
        TeskMenu.OpenTab<Top10Tab>(Top10Tab.PageName)!.ShowClans();
        var list = Page<TopClansTab>(Top10Tab.PageName).list;
        foreach (var rows in (int[])[100, 200, clans, clans])
        {
            Until(() => list.Rows.Children.Count(static row => row.ActiveSelf) == rows);
            Assert.Equal($"1. p{clans}", list.Rows.Children[0].Part<ClanItem>().titleLabel.Text);
            list.View.VerticalBar!.Value = 1;
            Runtime.Frame(0.02f);
        }
    }

    /// <summary>He finds a clan, asks, is let in and talks; the servers are away for a while, and what he says then is heard once.</summary>
    [Fact]
    public async Task A_player_is_let_into_a_clan_and_talks_there_while_the_servers_come_and_go()
    {
        var options = new ServerOptions(TestServer.Settings, serverFolder) { Catalogue = ServerOptions.Tables with { ClanPrice = 1, ClanLevel = 0 }, Clock = clock, Log = _ => { } };
        var servers = await Servers.Start(options);
        var owner = new TestPlayer(() => servers.Addresses, TestServer.Settings, "owner");
        await owner.SignInAs("Owner");
        await owner.Ask(ClanCreate, ("name", "Wolves"), ("sname", "WLF"), ("type", "0"));
        Play(servers);
        Until(() => TeskMenu.instance?.head.currentTab is not null);
        Profile.playerLevelToJoinClan = 0;

        MainMenu.OpenClanMenu();
        Page<FindClanMenu>(FindClanMenu.PageName).typeFilter.index = 0;
        var list = Page<ClansListTab>(FindClanMenu.PageName).list;
        Until(() => list.Rows.GetBelow<ClanItem>() is not null);
        list.Rows.GetBelow<ClanItem>()!.Object.Get<Button>()!.Click();
        var page = Page<ClanMenu>(ClanMenu.PageName);
        Until(() => page.submitButton!.Object.Active);
        page.submitButton!.Click();
        Until(() => page.clanBlockLabel!.Text == Localize.T("ui_clansubmitoklabel"));
        await owner.Ask(ClanChangeMember, ("other", $"{Profile.playerId}"), ("t", "1"));
        MainMenu.OpenClanMenu();
        Until(() => IsOpen(MyClanMenu.PageName));
        Assert.Equal("Wolves", Profile.clan?.name);
        TeskMenu.instance!.head.CloseAll();
        Assert.False(IsOpen(FindClanMenu.PageName));
        MainMenu.OpenClanMenu();

        // A player who is let in while the page is open appears on it.
        var members = Page<MyClanMenu>(MyClanMenu.PageName).tabs[0].Part<MemberTab>().list.Rows;
        Until(() => Layout.ActiveChildren(members).Count() == 2);
        var third = new TestPlayer(() => servers.Addresses, TestServer.Settings, "third");
        await third.SignInAs("Third");
        await third.Ask(ClanJoin, ("cid", $"{Profile.clanId}"));
        await owner.Ask(ClanChangeMember, ("other", $"{third.Id}"), ("t", "1"));
        Until(() => Layout.ActiveChildren(members).Count() == 3);

        Page<MyClanMenu>(MyClanMenu.PageName).filters[1].Value = true;
        Runtime.Frame(0.02f);
        var chat = Page<ChatTab>(MyClanMenu.PageName);
        Say("one");
        // What else was asked on the way here ends on the error page if its answer is lost.
        Until(() => Heard(owner).Result == "one" && Zolt.SS is { waitingForAnswer: false } && !Page<MyClanMenu>(MyClanMenu.PageName).loadingGO.ActiveSelf);
        await servers.DisposeAsync();
        Say("two");
        Say("two");
        for (var frame = 0; frame < 200; frame++) Runtime.Frame(0.02f);
        servers = await Servers.Start(options);                  // somebody else may have the old port by now
        Zolt.SS!.phpServer = servers.Addresses.Game;
        await using var last = servers;
        Until(() => Heard(owner).Result == "one two two");
        Until(() => string.Join(' ', Lines(chat)) == "one two two");
        Assert.True(IsOpen(MyClanMenu.PageName));

        void Say(string text)
        {
            chat.inputField.Value = text;
            chat.onSubmitClick();
        }

        static List<string> Lines(ChatTab chat) => [.. chat.list.Rows.AllBelow<Label>().Select(static line => Markup.Strip(line.Text).Split(": ")[1])];
        static async Task<string> Heard(TestPlayer who) =>
            string.Join(' ', ((JsonArray)JsonNode.Parse(await who.Ask(ClanChatLoad, ("mid", "0")))!["data"]!).Select(static line => line!["text"]));
    }
}
