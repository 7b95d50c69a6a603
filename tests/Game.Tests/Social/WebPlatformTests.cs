using System.Net;
using System.Text.Json.Nodes;
using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>The game within the page of a social network, which a server on this machine plays.</summary>
public sealed class WebPlatformTests : IDisposable
{
    const string Secret = "0123456789abcdef0123456789abcdef";

    sealed class Loader : LoadParamsScript
    {
        protected override void OnCreate() { }
        protected override void OnStart() { }
        public override void LoadDataFromNetwork() => Zolt.SS!.LoadPlayersParams(Object, nameof(Answered));
        void Answered() { }
    }

    sealed class Listener : Component
    {
        public FriendRecord[]? Friends;
        public int Pictures;
        void GotFriends(FriendRecord[] friends) => Friends = friends;
        void PictureThere() => Pictures++;
    }

    readonly HostingPage page = new();
    readonly PlatformWeb platform = new();
    readonly Listener listener = new();
    readonly GameParamsScript profile = new();

    public WebPlatformTests()
    {
        Runtime.Start(headless: true);
        Zolt.OH = null;
        NetworkPlace place = new() { Api = $"{page.Address}api/", Site = "https://people.example/", Group = "https://group.example/", Key = Secret };
        Settings.Current = new Settings
        {
            PassPhrase = "phrase",
            Networks = new()
            {
                HostPage = page.PageAddress, Vk = place, Ok = place, Fb = place, Mm = place,
                VkWall = new() { rank = ["r0", "r1", "r2"], weapon = ["w0"], spec = ["s0", "s1"], hat = ["h0", ""], mission_passed = "m", inviteImage = "i", group_url = "https://vk.example/" },
            },
        };
    }

    public void Dispose()
    {
        Runtime.Stop();
        page.Dispose();
        Settings.Current = new();
    }

    static string PageOf(string network, string text) => network switch
    {
        "vk" => """{"sn":"vk","viewer_id":7,"access_token":"tok&en","auth_key":"proof",""",
        "ok" => """{"sn":"ok","api_server":"HOST/api/","logged_user_id":"7","application_key":"app","session_key":"ses=sion","auth_sig":"proof",""",
        "fb" => """{"sn":"fb","uid":"7","access_token":"tok&en",""",
        _ => """{"sn":"mm","vid":"7","app_id":"12","session_key":"session",""",
    } + text + "\"server\":\"HOST/\",\"assets\":\"HOST/$platform/\"}";

    /// <summary>Plays until the game's server is asked to let the player in; gives what it was told.</summary>
    Dictionary<string, string> SignIn(string network, string user = "{}", string more = "")
    {
        page.Says[HostPage.SendSettings] = (nameof(PlatformWeb.PageVars), PageOf(network, more));
        page.Says[HostPage.GetUserInfo] = (nameof(PlatformWeb.OnUserInfo), user);
        Component[] managers = [profile, new ServerScript(), new Loader(), listener, platform];
        foreach (var manager in managers) Scenes.Add(new SceneObject(manager.GetType().Name) { Parts = { manager } });
        string? login = null;
        Until(() => (login = page.Asked.FirstOrDefault(asked => asked.StartsWith("/mainScript.php"))) is not null, "for the login");
        Frames(3);
        return login!.Split(' ')[1].Split('&').Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => WebUtility.UrlDecode(pair[1]));
    }

    [Theory]
    [InlineData("vk", """{"sex":2,"bdate":"3.12.1990"}""", "proof", "", 2, 1990)]
    [InlineData("vk", """{"sex":1,"bdate":"3.12"}""", "proof", "", 1, null)]
    [InlineData("ok", "{}", "proof", "ses=sion", 0, null)]
    [InlineData("mm", "{}", "", "", 0, null)]
    [InlineData("fb", """{"gender":"female","birthday":"03/15/1990","locale":"../../mainScript.php?x="}""", "", "", 1, 1990)]
    [InlineData("fb", """{"gender":"male","birthday":"03/15","age_range":{"min":13}}""", "", "", 2, null)]
    public void The_game_server_hears_who_the_network_says_he_is(string network, string user, string secret, string session, int sex, int? born)
    {
        var told = SignIn(network, user, """ "ref":"x&api_server=HOST/evil/&session_key=theirs%26", """);
        Assert.Equal(("7", "web", secret, $"{sex}"), (told["uid"], told["sn"], told["secret"], told["sex"]));
        Assert.Equal((session, $"{(born is { } year ? Time.Local.Year - year : 0)}"), (told.GetValueOrDefault("session_key", ""), told["age"]));
        Assert.Equal($"x&api_server={page.Address}evil/&session_key=theirs%26", told["ref"]);
        Assert.False(told.ContainsKey("newname"));
        Assert.Equal([$"{page.Address}wgl/"], Zolt.SS!.assetPaths);
        platform.FillFriendsRating(listener.Object, "GotFriends");
        Until(() => page.Asked.Any(asked => asked.StartsWith("/api/")));
        Assert.DoesNotContain(page.Asked, asked => asked.Contains("evil") && !asked.StartsWith("/mainScript.php") || asked.Contains("mainScript.php?x="));
    }

    [Theory]
    [InlineData("""{"sn":"none"}""")]
    [InlineData("""{"sn":99}""")]
    [InlineData("[]")]
    [InlineData("{ broken")]
    public void A_page_that_names_no_network_signs_nobody_in(string vars)
    {
        platform.PageVars(vars);
        Assert.Equal(("", 0), (platform.playerUID, (int)platform.sn));
    }

    [Fact]
    public void Signatures_are_made_over_the_values_as_they_are()
    {
        Assert.Equal($"a=x%20y&b=2&sig={AuxFunc.GetMD5("a=x yb=2" + Secret)}", SignedNetwork.Sign([("b", "2"), ("a", "x y")], "", Secret));
        Assert.Equal($"a=1&b=2&sig={AuxFunc.GetMD5("7a=1b=2" + Secret)}", SignedNetwork.Sign([("b", "2"), ("a", "1")], "7", Secret));
    }

    [Theory]
    [InlineData("vk", "friends.getAppUsers", """{"response":[1,2,3]}""", "getProfiles",
        """{"response":[{"first_name":"A","last_name":"B","photo":"HOST/picture"},{"first_name":"C","last_name":"D","photo":"HOST/none"},{}]}""", "1 A B,2 C D,3  ", true)]
    [InlineData("vk", "friends.getAppUsers", """[1,2]""", "getProfiles", """{"error":{}}""", "1 ,2 ", false)]
    [InlineData("vk", "friends.getAppUsers", """{"error":{}}""", "", "", null, false)]
    [InlineData("ok", "friends.getAppUsers", "<a xmlns:n='n'><0><uid>1</uid></0><n:1><uid>2</uid></n:1></a>", "", "", null, false)]
    [InlineData("ok", "friends.getAppUsers", "<a><0><uid>1</uid></0><1><uid>2</uid></1><2><uid>3</uid></2></a>", "users.getInfo",
        """[{"name":"A","pic_2":"HOST/picture"},{"name":"B"}]""", "1 A,2 B,3 ", true)]
    [InlineData("ok", "friends.getAppUsers", "<a/>", "", "", "7 ", false)]
    [InlineData("ok", "friends.getAppUsers", "{ broken", "", "", null, false)]
    [InlineData("mm", "friends.getAppUsers", """["1","2"]""", "users.getInfo", """[{"nick":"A","pic_40":"HOST/picture"},{"nick":"B","pic_40":""}]""", "1 A,2 B", false)]
    [InlineData("mm", "friends.getAppUsers", "[]", "", "", "7 ", false)]
    [InlineData("mm", "friends.getAppUsers", """{"error":{}}""", "", "", null, false)]
    [InlineData("fb", "me/friends", """{"data":[{"id":"1"},{"id":"2","installed":true},{"id":"3","installed":true},{"id":"4","installed":true}]}""", "", "", "2 ,3 ,4 ", true)]
    [InlineData("fb", "me/friends", "{}", "", "", null, false)]
    public void Friends_who_play_are_told_with_names_and_pictures(string network, string list, string ids, string cards, string people, string? expected, bool isMissionDone)
    {
        SignIn(network);
        page.Picture = new Texture(2, 1, new Color32[2]).ToPng();
        page.Network[list] = ids;
        if (cards.Length > 0) page.Network[cards] = people;
        platform.FillFriendsRating(listener.Object, "GotFriends");
        var isPictured = people.Contains("HOST/picture");
        Until(() => page.Asked.Any(asked => asked.Contains(list)) && (expected is null || Told() == expected && (!isPictured || listener.Friends![0].tx is { Width: 2 })), $"{Told()}");
        Frames(expected is null ? 20 : 3);
        Assert.Equal(expected, Told());
        Assert.Equal(isMissionDone, platform.isMissionDone(2));

        string? Told() => listener.Friends is { } friends ? string.Join(',', friends.Select(friend => $"{friend.uid} {friend.name}")) : null;
    }

    [Fact]
    public void Many_friends_are_asked_for_in_hundreds()
    {
        SignIn("vk");
        page.Network["friends.getAppUsers"] = $"[{string.Join(',', Enumerable.Range(1, 250))}]";
        page.Network["getProfiles"] = """{"response":[]}""";
        platform.FillFriendsRating(listener.Object, "GotFriends");
        string[] Asked() => [.. page.Asked.Where(asked => asked.Contains("getProfiles"))];
        Until(() => Asked().Length == 3);
        Assert.Equal([100, 100, 50], Asked().Select(asked => WebUtility.UrlDecode(asked).Split("uids=")[1].Split('&')[0].Split(',').Length));
        Assert.Equal(250, listener.Friends!.Length);
    }

    [Theory]
    [InlineData("vk", "ZoltPostOnWall|У меня новый уровень - 2!|r2 ZoltPostOnWall||w0 ZoltPostOnWall|Миссия пройдена|m")]
    [InlineData("ok", "ZoltPostOnWall|У меня новый уровень - 99!|ok/l/99.png ZoltPostOnWall|Я купил новое оружие - Rifle!|ok/w/1.png ZoltPostOnWall|Миссия пройдена!|img/50x50.jpg ZoltPostOnWall|Я получил награду!|img/50x50.jpg")]
    [InlineData("mm", "ZoltPostOnWall|У меня новый уровень - 99!|img/50x50.jpg ZoltPostOnWall|Я купил новое оружие - Rifle!|img/50x50.jpg ZoltPostOnWall|Миссия пройдена!|img/50x50.jpg ZoltPostOnWall|Я получил награду!|img/50x50.jpg")]
    [InlineData("fb", "ZoltPostStory|gain|level|level99 ZoltPostStory|complete|mission|mission4 ZoltPostStory|complete|quest|quest ZoltPostStory|buy|map|map3")]
    public void Each_network_has_its_own_posts(string network, string expected)
    {
        SignIn(network);
        LocalizeUtils.load("the texts\nweaponNames[1];Rifle"u8.ToArray());
        Screen.FullScreen = true;
        platform.PostLevelUpOnWall(99);
        platform.PostWeaponOnWall(1);
        Assert.True(Screen.FullScreen);
        platform.PostMissionOnWall(4);
        Assert.False(Screen.FullScreen);
        platform.PostBonusOnWall();
        platform.PostItemOnWall(0);                      // there are no pictures of items
        platform.PostMapSlot(3);
        ((IPlatform)platform).PostSpecOnWall(1);
        var posts = expected.Split(" Zolt").Select((post, i) => i > 0 ? $"Zolt{post}" : post).Order().ToArray();
        string[] Posted() => [.. page.Called.Where(call => call.StartsWith("ZoltPost")).Order()];
        Until(() => Posted().Length >= posts.Length);
        Frames(3);
        Assert.Equal(posts, Posted());
    }

    [Fact]
    public void Vk_shows_the_last_picture_for_what_lies_beyond_its_list_and_posts_nothing_without_one()
    {
        SignIn("vk");
        var network = new PlatformVK(platform);
        network.PostSpecOnWall(8);
        network.PostClothesOnWall(1);
        network.PostSkinOnWall(0);
        network.gotoMission(4);
        Until(() => page.Called.Contains("OpenUrl|https://vk.example/") && page.Called.Contains("ZoltPostOnWall||s1"));
        Assert.Single(page.Called, call => call.StartsWith("ZoltPost"));
    }

    [Theory]
    [InlineData("vk", "OpenUrl|https://people.example/id5%261 PostInvite|i InstallMenu InviteFrends OpenUrl|https://vk.example/")]
    [InlineData("ok", "OpenUrl|https://people.example/profile/5%261 OpenUrl|https://group.example/ ZoltPostOnWall|Вступай!|img/50x50.jpg InviteFrends OpenUrl|https://group.example/")]
    [InlineData("fb", "OpenUrl|https://people.example/profile.php?id=5%261 OpenUrl|https://group.example/ ZoltPostOnWall|Вступай!|img/50x50.jpg InviteFrends OpenUrl|https://group.example/")]
    [InlineData("mm", "GotoUserByUID|5&1 OpenUrl|https://group.example/ ZoltPostOnWall|Вступай!|img/50x50.jpg InviteFrends OpenUrl|https://group.example/")]
    public void People_and_missions_lead_to_pages(string network, string expected)
    {
        SignIn(network);
        var before = page.Called.Count;
        platform.gotoUserByUID("");
        platform.gotoUserByUID("5&1");
        for (var mission = 1; mission <= 4; mission++) platform.gotoMission(mission);
        platform.openURL("ui_sn_url");
        platform.openURL("javascript:alert(1)");
        platform.openURL("file:///etc/passwd");
        var calls = expected.Split(' ').Append("OpenUrl|ui_sn_url").Order().ToArray();
        Until(() => page.Called.Count - before >= calls.Length);
        Frames(3);
        Assert.Equal(calls, page.Called.Skip(before).Order());
    }

    [Theory]
    [InlineData("vk", "PostOnWallLevelUp|7|photo5", "photo=%5B%22a%20b%22%5D&server=3&hash=h", 0)]
    [InlineData("ok", "PostOnWallLevelUp|7|88", "photo_id=5&session_key=ses%3Dsion&token=t%3D1", 1)]
    [InlineData("fb", null, "me/photos?access_token=tok%26en", 1)]
    [InlineData("mm", null, "aid=1&app_id=12&format=JSON&method=photos.upload", 1)]
    public void A_picture_of_the_game_is_uploaded(string network, string? posted, string asked, int told)
    {
        SignIn(network);
        Screen.SetSize(4, 3);
        page.Network["photos.getWallUploadServer"] = """{"response":{"upload_url":"HOST/upload"}}""";
        page.Network["photosV2.getUploadUrl"] = """{"photo_ids":["5"],"upload_url":"HOST/upload"}""";
        page.Network["/upload"] = network == "vk" ? """{"server":3,"photo":"[\"a b\"]","hash":"h"}""" : """{"photos":{"5":{"token":"t=1"}}}""";
        page.Network["photos.saveWallPhoto"] = """{"response":[{"id":"photo5"}]}""";
        page.Network["photosV2.commit"] = """{"photos":[{"assigned_photo_id":88}]}""";
        using var log = new LogLines();
        platform.TakeScreenshot(listener.Object, "PictureThere");
        Until(() => listener.Pictures == told && (posted is null || page.Called.Contains(posted)), string.Join('\n', page.Asked));
        Assert.Contains(page.Asked, line => line.Contains(asked));
        Assert.Contains(page.Asked, line => line.Contains("PNG"));
        Assert.DoesNotContain(log.All, line => line.Contains("upload\"") || line.Contains("t=1") || line.Contains("tok"));
    }

    [Fact]
    public void Missions_and_events_are_kept_as_the_server_holds_them()
    {
        SignIn("mm");
        using var log = new LogLines(LogKind.Warning);
        platform.missionsFromServer(new JsonObject { ["m"] = 5 });
        platform.missionsFromServer(new JsonObject { ["m"] = 0 });
        foreach (var number in (string[])["2", "0", "33", "-1", "x"]) platform.OnMissionDone(number);
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 32).Where(platform.isMissionDone));
        Assert.Equal(4, log.All.Count);

        Assert.False(platform.isViralEventDone(0, null));
        platform.gotoViralTask(0, 2);                    // no network has a post for it
        Assert.False(platform.isViralTaskDone(0, 2));
        var taken = false;
        page.Network["mainScript.php"] = """{"value":3}""";
        platform.EventDone(0, () => taken = true);
        Until(() => platform.getViralEvent(0).state == 3);
        page.Network["mainScript.php"] = "{}";
        var before = page.Asked.Count;
        platform.isViralEventDone(0, _ => taken = true);
        Until(() => page.Asked.Count > before && Zolt.SS is { waitingForAnswer: false });
        Assert.Equal((3, false), (platform.getViralEvent(0).state, taken));
    }
}
