using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// "otherclan_menu" and "myclan_menu": what the clan is at the left, its people at the right. In his own a player also finds its talk
/// and its wars, and its owner the requests and the settings.
/// </summary>
static class ClanScreen
{
    const int Width = 290, Inner = Width - 40, Top = Page.Height / 2;
    const int PeopleWidth = 650, ListWidth = PeopleWidth - 40, ListHeight = Page.Height - 76;
    const int ButtonHeight = 44;

    static Theme Theme => Theme.Current;

    public static SceneObject Other()
    {
        var apply = Kit.Button("apply", "ui_clan_apply", 0, 44 - Top, Inner, 52, Theme.Go);
        var join = Kit.Button("join", "ui_clan_join", 0, 44 - Top, Inner, 52, Theme.Go);
        var war = Kit.Button("war", "ui_clanwar_declare", 0, 44 - Top, Inner, 52, Theme.Danger);
        apply.ActiveSelf = join.ActiveSelf = war.ActiveSelf = false;
        var block = Kit.Paragraph("block", "", 0, 44 - Top, Inner, Theme.SmallText + 1, pivot: Pivot.Center);
        var members = Members("members", withButtons: false);
        var about = new About();
        var popup = MemberPopup.Build();
        var menu = new ClanMenu
        {
            clanname = about.Name, clanTypeLabel = about.Type, clanInfo = about.Home, rating = about.Rating, wins = about.Wins, loses = about.Loses,
            winPercent = about.Share, loadingGO = Spinner.Sign(), clanMemberPopup = popup.Part<UIPopupClanMember>(),
            submitButton = apply.Part<Button>(), submitOpenButton = join.Part<Button>(), clanBlockLabel = block.Part<Label>(), tabs = [members],
            warButton = war.Part<Button>(),
        };
        menu.warButton.Clicked.Add(menu, nameof(ClanMenu.onWar));
        foreach (var button in (Button[])[menu.submitButton, menu.submitOpenButton]) button.Clicked.Add(menu, nameof(ClanMenu.onSubmitClick));
        return Build(menu, ClanMenu.PageName, about, popup, [apply, join, war, block], [Kit.Text("title", "ui_clan_members", 20 - PeopleWidth / 2f, Top - 30, Theme.LargeText, pivot: Pivot.Left), members]);
    }

    public static SceneObject Own()
    {
        var (about, popup) = (new About(), MemberPopup.Build());
        var (members, talk, requests) = (Members("members", withButtons: false), ClanChat.Build(ListWidth, ListHeight), Members("requests", withButtons: true));
        SceneObject[] tabs = [members, talk, requests], filters = [Tab("ui_clan_members", on: true), Tab("ui_clan_chat"), Tab("ui_clan_requests")];
        foreach (var tab in tabs[1..]) tab.ActiveSelf = false;
        NewMark.AddToTab(filters[2], Clans.RequestsPath);
        var settings = Kit.At("settings", 0, 88 - Top);
        var menu = new MyClanMenu
        {
            clanname = about.Name, clanTypeLabel = about.Type, clanInfo = about.Home, rating = about.Rating, wins = about.Wins, loses = about.Loses,
            winPercent = about.Share, loadingGO = Spinner.Sign(), clanMemberPopup = popup.Part<UIPopupClanMember>(),
            settings = settings, tabs = tabs, filters = [.. filters.Select(static filter => filter.Part<Toggle>())],
        };
        const int half = Inner / 2 - 4;
        settings.Holding(
            Kit.Button("edit", "ui_clan_edit", -half / 2f - 4, 0, half, ButtonHeight, click: new Callback(menu, nameof(ClanMenu.onEdit))),
            Kit.Button("end", "ui_clan_end", half / 2f + 4, 0, half, ButtonHeight, click: new Callback(menu, nameof(ClanMenu.onDelete))));
        var leave = Kit.Button("leave", "ui_clan_leave", 0, 38 - Top, Inner, ButtonHeight, click: new Callback(menu, nameof(MyClanMenu.onLeaveClick)));
        var foes = Kit.Button("foes", "ui_clanwar_foes", 0, Top - 290, Inner, ButtonHeight, Theme.Danger, new Callback(menu, nameof(MyClanMenu.onOpenWar)));
        foes.ActiveSelf = false;
        menu.clanWarBtn = foes.Part<Button>();
        return Build(menu, MyClanMenu.PageName, about, popup, [WarTimer(), foes, settings, leave],
            [Kit.At("filters", 6 - PeopleWidth / 2f, Top - 28).With(new WordTabRow()).Holding(filters), .. tabs]);
    }

    static SceneObject Tab(string text, bool on = false) => WordTab.Build(text, text, "clan", on);

    static SceneObject Build(ClanMenu menu, string name, About about, SceneObject popup, SceneObject[] below, SceneObject[] people) =>
        Page.Build(name, Page.Side("who", Pivot.Left, Width, [.. about.Parts, .. below]), Page.Side("people", Pivot.Right, PeopleWidth, people), menu.loadingGO, popup).With(menu);

    /// <summary>What every clan has: its name, the way in, its group, and its wars.</summary>
    sealed class About
    {
        public About()
        {
            Name = Add("name", Top - 32, Theme.TitleText, Theme.Text);
            Type = Add("type", Top - 58, Theme.SmallText, Theme.QuietText);
            Home = Add("home", Top - 80, Theme.SmallText, Theme.Accent);
            Rating = Add("rating", Top - 116, Theme.NormalText, Theme.Text);
            Wins = Add("wins", Top - 142, Theme.NormalText, Theme.Text);
            Loses = Add("loses", Top - 168, Theme.NormalText, Theme.Text);
            var share = Rows.Quantity("share", "ui_statacompet_percentwins", 0, Top - 206, Inner, Theme.Go);
            Share = share.Part<NamedBar>();
            Parts.Add(share);
        }

        public List<SceneObject> Parts { get; } = [];
        public Label Name { get; }
        public Label Type { get; }
        public Label Home { get; }
        public Label Rating { get; }
        public Label Wins { get; }
        public Label Loses { get; }
        public NamedBar Share { get; }

        Label Add(string name, float y, int size, Color color)
        {
            Parts.Add(Kit.Text(name, "", -Inner / 2f, y, size, color, Pivot.Left, Inner));
            return Parts[^1].Part<Label>();
        }
    }

    static SceneObject WarTimer()
    {
        SceneObject[] labels = [.. ((string[])["clan", "on", "off"]).Select(static name => Kit.Text(name, name == "clan" ? "ui_clanwar_noclan" : "", 0, 0, Theme.SmallText, width: Inner))];
        labels[1].Part<Label>().Color = Theme.Go;
        labels[2].Part<Label>().Color = Theme.QuietText;
        return Kit.At("war", 0, Top - 250).Holding(labels).With(new ClanWarTimer
        {
            clanLabel = labels[0].Part<Label>(), timerClanWarOn = labels[1].Part<Label>(), timerClanWarOff = labels[2].Part<Label>(),
        });
    }

    static SceneObject Members(string name, bool withButtons)
    {
        const int rowHeight = 46;
        var list = Kit.List(name, Page.ListBar / 2, -24, ListWidth + Page.ListBar, ListHeight, rowHeight, emptyText: withButtons ? "ui_clan_norequests" : "");
        return list.With(new MemberTab { list = list.Part<RowList>(), itemPrefab = new Template(Member(rowHeight - 4, withButtons)) });
    }

    static SceneObject Member(int height, bool withButtons)
    {
        const int side = 36;
        var width = ListWidth - (withButtons ? 2 * side + 16 : 0);
        var person = Rows.Person(width, height);
        person.Transform.LocalPosition = new((width - ListWidth) / 2f, 0, 0);
        var online = Kit.Icon("online", "circle", width / 2f - 76, 0, 10, 10, Theme.Go);
        var no = Kit.IconButton("no", "cross", (ListWidth - side) / 2f, 0, side, Theme.Danger);
        var yes = Kit.IconButton("yes", "check", (ListWidth - side) / 2f - side - 8, 0, side, Theme.Go);
        var item = new MemberItem { person = person.Part<PersonRow>(), yes = yes.Part<Button>(), no = no.Part<Button>(), onlineMark = online };
        person.Part<Button>().Clicked.Add(item, nameof(MemberItem.OnClickItem));
        item.yes.Clicked.Add(item, nameof(MemberItem.OnClickYes));
        item.no.Clicked.Add(item, nameof(MemberItem.OnClickNo));
        return Kit.At("member", 0, 0).Holding(person.Holding(online), yes, no).With(item);
    }
}
