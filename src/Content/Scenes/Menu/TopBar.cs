using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The bar above all pages of the menu: its tabs, the player's money, and the way to everything else or back.</summary>
static class TopBar
{
    const string Group = "head";
    const int LogoWidth = 150, ButtonSide = 32;

    /// <summary>From left to right. A page that isn't there has no tab.</summary>
    static readonly (string Page, string Text)[] tabs =
    [
        (WeaponsMenu.PageName, "ui_tab_arsenal"), (CharMenu.PageName, "ui_tab_hero"), (EpicShopMenu.PageName, "ui_tab_shop"),
        (MissionsMenu.PageName, "ui_tab_missions"),
    ];

    /// <summary>What the home page doesn't lead to, behind the button at the right.</summary>
    static readonly (string Page, string Text)[] others =
    [
        (ProfileMenu.OwnPage, "ui_profile"), (FriendsMenu.PageName, "ui_friends"), (FindClanMenu.PageName, "ui_tab_clan"),
        ("options_menu", "ui_options"), (ExitMenu.ObjectName, "ui_quit"),
    ];

    static Theme Theme => Theme.Current;

    /// <param name="pages">All pages and dialogs of the scene.</param>
    public static SceneObject Build(HeadPanel head, IReadOnlyCollection<SceneObject> pages)
    {
        var row = Kit.At("tabs", Pivot.TopLeft, LogoWidth + 2 * Page.Margin, -Page.BarHeight / 2);
        var play = WordTab.Build("tab_play", "ui_tab_play", Group, on: true);
        row.Add(play);
        head.homeTab = play.Part<Toggle>();
        foreach (var (page, text) in tabs)
        {
            if (pages.FirstOrDefault(one => one.Name == page) is not { } opened) continue;
            var tab = WordTab.Build("to_" + page, text, Group);
            NewMark.AddToTab(tab, page);
            row.Add(tab);
            head.btn = [.. head.btn, tab.Part<Toggle>()];
            head.tab = [.. head.tab, opened];
        }
        var clan = WordTab.Build("to_clan", "ui_tab_clan", Group);
        NewMark.AddToTab(clan, MyClanMenu.PageName);
        row.Add(clan);
        head.clanTab = clan.Part<Toggle>();
        head.clanPages = [.. pages.Where(static page => page.GetBelow<FindClanMenu>(inactiveToo: true) is not null || page.GetBelow<ClanMenu>(inactiveToo: true) is not null)];
        var burger = Kit.Button("burger", "", 0, 0, ButtonSide, ButtonSide, click: new Callback(head, nameof(HeadPanel.onBurgerClick)));
        for (var line = -1; line <= 1; line++) burger.Add(Kit.Box("line", 0, 1 + line * 6, 16, 3, Theme.Text, depth: 2, sprite: "pill"));
        NewMark.Add(burger, FriendsMenu.PageName);
        var close = Kit.IconButton("close", "left", 0, 0, ButtonSide, click: new Callback(head, nameof(HeadPanel.CloseAll)));
        close.Add(new Hint { Text = "ui_back" });
        (head.BurgerButton, head.close) = (burger, close);
        var money = Kit.Text("sum", "", 54, 1, pivot: Pivot.Right, width: 90);
        var counter = new MoneyCounter { label = money.Part<Label>() };
        var earn = new Button { Style = Theme.QuietButton(Theme.Raised) };
        earn.Clicked.Add(counter, nameof(MoneyCounter.onVideoAd));
        var ticket = Kit.Text("time", "", 0, 0, Theme.SmallText, Theme.Accent);
        return new SceneObject("head")
        {
            Parts =
            {
                head, new Panel { Depth = 5 },
                Kit.Cover("bar", Theme.Panel, Pivot.Top, Page.BarHeight).With(new HitBox()),
                Kit.At("left", Pivot.TopLeft, Page.Margin, -Page.BarHeight / 2,
                    Kit.Text("logo", "VANTOR", 0, 0, Theme.TitleText, Theme.Accent, Pivot.Left)),
                row.With(new WordTabRow()),
                Kit.At("money", Pivot.TopRight, -134, -Page.BarHeight / 2,
                    Kit.Box("box", 0, 0, 132, ButtonSide, Theme.Raised, depth: 1).With(new HitBox(), earn, new ClickSound(), new Hint { Text = "ui_money_more" }),
                    Kit.Icon("coin", "circle", -48, 1, 18, 18, Theme.Accent),
                    money.With(counter)),
                Kit.At("ticket", Pivot.TopRight, -250, -Page.BarHeight / 2, ticket.With(new HitBox(), new Hint { Text = "ui_ticket" }, new TicketScript { ticketLabel = ticket.Part<Label>() })),
                Kit.At("right", Pivot.TopRight, -Page.Margin - ButtonSide / 2, -Page.BarHeight / 2, burger, close),
            },
        };
    }

    public static SceneObject Popup(IReadOnlyCollection<SceneObject> pages)
    {
        const int width = 200, rowHeight = 46;
        var popup = new BurgerPopup();
        var rows = others.Where(one => pages.Any(page => page.Name == one.Page)).ToArray();
        var height = rows.Length * rowHeight + 8;
        var box = Kit.Box("box", 0, 0, width, height, Theme.Panel.WithAlpha(1)).With(new HitBox());
        foreach (var (number, (page, text)) in rows.Index())
        {
            var method = page == FindClanMenu.PageName ? nameof(BurgerPopup.onClanClick)
                : page.StartsWith("dialog_", StringComparison.Ordinal) ? nameof(BurgerPopup.onDialogClick) : nameof(BurgerPopup.onPageClick);
            var row = Kit.Button("to_" + page, text, 0, height / 2f - 4 - rowHeight / 2f - number * rowHeight, width - 12, rowHeight - 6, Theme.Raised,
                new Callback(popup, method, page));
            NewMark.Add(row, page);
            box.Add(row);
        }
        var edge = Kit.Box("edge", 0, 0, width, height, Theme.QuietText, depth: 3, sprite: "frame");          // it opens over buttons that look like its own
        var shadow = Kit.Box("shadow", 0, 0, width + 60, height + 60, Color.Black.WithAlpha(0.6f), depth: -1, sprite: "soft");
        var corner = Kit.At("corner", Pivot.TopRight, -width / 2 - Page.Margin + 6, -Page.BarHeight - height / 2 - 6, shadow, box, edge);
        return new SceneObject(BurgerPopup.ObjectName) { ActiveSelf = false, Parts = { popup, new Panel { Depth = 50 }, corner } };
    }
}
