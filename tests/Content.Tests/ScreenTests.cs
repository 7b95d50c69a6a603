using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>What a player could not read: text that leaves the window or lies on another.</summary>
public sealed class ScreenTests : IDisposable
{
    static readonly (int Width, int Height)[] sizes = [(800, 600), (1024, 768), (1280, 720), (1920, 1080), (2560, 1080)];

    public ScreenTests()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
    }

    public void Dispose()
    {
        Runtime.Stop();
        LocalizeUtils.load(Texts.Read(LocaleTypes.EN));
    }

    [Fact]
    public void The_gallery_can_be_read_at_every_window_size()
    {
        Open("gallery");
        var tabs = Scenes.All<Toggle>().Where(toggle => toggle.Group == "pages").ToArray();
        Assert.Equal(5, tabs.Length);
        foreach (var tab in tabs)
        {
            tab.Value = true;
            CheckAllSizes();
        }
    }

    [Theory]
    [InlineData("MainMenu", "dialog_exit")]
    [InlineData("MainMenu", "dialog_message")]
    [InlineData("HUDMob", "dialog_message")]
    [InlineData("HUDMob", "score")]
    [InlineData("HUDMob", "gun game")]
    [InlineData("HUDMob", "survival")]
    [InlineData("HUDMob", "royale")]
    [InlineData("HUDMob", "game_menu")]
    [InlineData("HUDMob", "EXIT_MENU")]
    [InlineData("HUDMob", "start_teams")]
    [InlineData("HUDMob", "dialog_disconnect")]
    [InlineData("HUDMob", "mission_end")]
    [InlineData("HUDMob", "popup_revive")]
    [InlineData("HUDMob", "EndBattleMenu")]
    [InlineData("HUDMob", "EndRoundPVP")]
    [InlineData("HUDMob", "konec_raunda_COMPETITIVE")]
    [InlineData("HUDMob", "konec_raunda_NEW")]
    [InlineData("Empty", "Loading")]
    public void Every_screen_can_be_read_at_every_window_size_in_both_languages(string scene, string window)
    {
        foreach (var language in Texts.Installed)
        {
            LocalizeUtils.load(Texts.Read(language));
            Open(scene);
            TeskUI.instance?.hud?.isVisible = true;
            CheckAllSizes();
            var opened = TeskUI.instance?.Object.Find(window);
            Assert.NotNull(opened);
            opened.ActiveSelf = true;
            CheckAllSizes();
        }
    }

    [Fact]
    public void Every_page_and_dialog_of_the_menu_can_be_read_in_both_languages()
    {
        var catalogue = CatalogueContent.Build();
        var profile = ProfileContent.Build(catalogue);
        Scenes.Add(new SceneObject("managers") { Parts = { new ObjectsHolderScript { builtInMaps = BuiltInMaps.All() }, profile, catalogue } });
        Runtime.Frame(0.02f);
        (profile.playerName, profile.bonusDay, profile.playerRating) = ("WWWWWWWWWWWWWWWWWWWW", 20, 1300);
        (profile.playerLevelIndex, profile.playerExp) = (49, 987654);
        foreach (var language in Texts.Installed)
        {
            LocalizeUtils.load(Texts.Read(language));
            Open("MainMenu");
            var head = TeskMenu.instance!.head;
            foreach (var page in head.tab)
            {
                TeskMenu.OpenTab(page.Name);
                CheckAllSizes();
            }
            head.OnHomeClick();
            CheckAllSizes();
            foreach (var dialog in TeskMenu.instance.Object.AllBelow<ModalChild>(inactiveToo: true))
            {
                dialog.Object.ActiveSelf = true;
                CheckAllSizes();
                dialog.Object.ActiveSelf = false;
            }
        }
    }

    /// <summary>In the smallest letters, as a label uses them before it breaks a word.</summary>
    [Fact]
    public void Names_in_narrow_cells_break_between_words_only()
    {
        Scenes.Add(Entries.Cell(parts => new UIInventoryItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count }, Shelf.CellWidth(hasTabs: true)));
        var label = new Label { Size = 11 };
        var width = Scenes.First<UIInventoryItem>()!.title.Width;
        var broken = new List<string>();
        foreach (var language in Texts.Installed)
        {
            LocalizeUtils.load(Texts.Read(language));
            string[] names = [.. Localize.weaponNames, .. Localize.weaponSkinNames, .. Localize.gameItemsNames, .. Localize.specItemsName, .. Localize.skinName, .. Localize.clothesName];
            broken.AddRange(names.Where(name => string.Join(' ', label.Wrap(name, width)).Replace("- ", "-") != name));
        }
        Assert.Empty(broken);
    }

    [Fact]
    public void What_a_task_asks_for_fits_into_one_line_on_the_home_page()
    {
        Open("MainMenu");
        var width = TeskMenu.instance!.Object.AllBelow<UITaskItem>(inactiveToo: true).First().title.Width;
        var label = new Label { Size = 11 };
        var tasks = Table.Read("tasks", row => new TaskDesc { id = row.Int("id"), type = row.Name<TaskType>("kind"), config = TaskBox.parseTaskParams(row["params"]) });
        foreach (var language in Texts.Installed)
        {
            LocalizeUtils.load(Texts.Read(language));
            Assert.DoesNotContain(tasks.Where(task => task.type != TaskType.daily3).Select(TaskBox.GetTaskDesc), words => label.Wrap(words, width).Count > 1);
        }
    }

    [Fact]
    public void A_long_wait_is_explained_until_the_next_one()
    {
        Open("Empty");
        var loading = TeskUI.instance!.Object.Find("Loading")!;
        loading.ActiveSelf = true;
        Runtime.Frame(15);
        Assert.False(loading.Find("warning")!.ActiveSelf);
        Runtime.Frame(15);
        Assert.True(loading.Find("warning")!.ActiveSelf);
        CheckAllSizes();
        loading.ActiveSelf = false;
        loading.ActiveSelf = true;
        Assert.False(loading.Find("warning")!.ActiveSelf);
    }

    [Fact]
    public void A_server_that_never_answers_is_told_while_it_is_asked_again()
    {
        var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var server = new ServerScript { phpServer = $"http://{silent.LocalEndpoint}/" };
        Scenes.Add(new SceneObject("server") { Parts = { server } });
        Open("Empty");
        TeskUI.BeginLoading(null);
        server.Request((int)ServerRequestCode.CollectDaily, null, (ServerCallback?)null, isAsync: true);
        Runtime.Frame(15);
        var warning = TeskUI.instance!.loading!.warning;
        Assert.False(warning.ActiveSelf);
        Runtime.Frame(15);
        Runtime.Frame(0);
        Assert.True(warning.ActiveSelf);
        Assert.Equal(Localize.T("ui_loading_silent"), TeskUI.instance.loading.reason.Text);
        CheckAllSizes();
        silent.Stop();
    }

    [Fact]
    public void The_loading_screen_lies_over_the_next_scenes_until_its_end()
    {
        var application = new ObjectsHolderScript();
        Scenes.Add(new SceneObject("application") { KeepAcrossLoads = true, Parts = { application } });
        Open("Empty");
        application.BeginLoading();
        Open("HUDMob");
        Assert.True(TeskUI.instance!.loading!.Object.Active);
        application.EndLoading();
        Open("Empty");
        Assert.False(TeskUI.instance!.loading!.Object.Active);
    }

    [Fact]
    public void Escape_leads_from_a_walk_through_a_map_to_the_menu()
    {
        GameContent.Register("Arena");
        Open("world");
        Input.Feed.Tap(Key.Escape);
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Assert.Equal(GameContent.FirstScene, Scenes.Current);
    }

    static void Open(string scene)
    {
        Scenes.Load(scene);
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
    }

    static void CheckAllSizes()
    {
        foreach (var (width, height) in sizes)
        {
            Screen.Resize(width, height);
            Runtime.Frame(0.02f);
            Runtime.Frame(0.02f);
            Check($"at {width} x {height}");
        }
    }

    static void Check(string size)
    {
        var half = new Vector3(UiSpace.Width / 2f, UiSpace.Height / 2f, 1);
        var keys = Scenes.All<Label>().Where(label => label.Running && label.Text.Contains('_') && Localize.T(label.Text, def: "").Length > 0);
        Assert.Equal("", string.Join(", ", keys.Select(label => label.Text)));
        var labels = Scenes.All<Label>().Where(label => label is { Running: true, Text.Length: > 0, Panel: not { Clips: true } }).ToArray();
        Assert.NotEmpty(labels);
        for (var i = 0; i < labels.Length; i++)
        {
            var bounds = InWindow(labels[i]);
            Assert.True(labels[i].Size >= 12, $"\"{labels[i].Text}\" is too small to be read {size}.");
            Assert.True(bounds.Min.X >= -half.X && bounds.Max.X <= half.X && bounds.Min.Y >= -half.Y && bounds.Max.Y <= half.Y, $"\"{labels[i].Text}\" leaves the window {size}.");
            // A line is a little higher than its letters.
            var letters = new Bounds(bounds.Min + new Vector3(0, 4, 0), bounds.Max - new Vector3(0, 4, 0));
            for (var k = 0; k < i; k++)
                Assert.False(labels[k].Panel == labels[i].Panel && letters.Touches(InWindow(labels[k])), $"\"{labels[i].Text}\" lies on \"{labels[k].Text}\" {size}.");
        }
        foreach (var box in Scenes.All<WordTabRow>().Select(row => row.Object.Parent?.Get<Sprite>()).OfType<Sprite>())
            foreach (var word in box.Object.AllBelow<WordTabRow>().SelectMany(row => row.Object.AllBelow<Label>()))
                Assert.True(InWindow(word).Max.X <= InWindow(box).Max.X, $"The tab \"{word.Text}\" leaves its box {size}.");
        foreach (var button in Scenes.All<Button>().Where(button => button.Running))
        {
            if (button.Object.Get<Sprite>() is not { } face || button.Object.Get<Toggle>() is not null) continue;
            var room = InWindow(face);
            foreach (var word in button.Object.AllBelow<Label>().Where(word => word is { Running: true, Text.Length: > 0 }))
                Assert.True(InWindow(word) is var letters && letters.Min.X >= room.Min.X + 3 && letters.Max.X <= room.Max.X - 3,
                    $"\"{word.Text}\" touches the edge of its button \"{button.Object.Name}\" {size}.");
        }
    }

    static Bounds InWindow(Widget widget) => widget.Bounds.Moved(widget.Transform.ToWorld);
}
