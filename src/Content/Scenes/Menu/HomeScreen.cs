using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The first page of the menu: over the yard, the player's name and the ways to play at the left, the rest at the right.</summary>
static class HomeScreen
{
    const int ColumnWidth = 300, CardHeight = 56, CardStep = 62, FirstCard = 100, BadgeSide = 46, NameY = 220;
    const int FigureX = 165, FigureWidth = 300, FigureHeight = 460;

    /// <summary>How many ways to play stand here; the others stand on their own page.</summary>
    const int MostModes = 4;

    /// <summary>The pages that the buttons at the right lead to, as far as they are there.</summary>
    static readonly (string Page, string Text)[] others =
    [
        (EquipMenu.PageName, "ui_equipment"), (DailyBonusMenu.PageName, "ui_daily"), (RatingTab.PageName, "ui_career"), (Top10Tab.PageName, "ui_leaders"),
        (FindClanMenu.PageName, "ui_tab_clan"), (TasksMenu.PageName, "ui_tasks"), (NewsDialog.ObjectName, "ui_news"),
    ];

    static Theme Theme => Theme.Current;

    /// <param name="pages">All pages and dialogs of the scene.</param>
    public static SceneObject Build(SceneObject figure, Camera camera, IReadOnlyCollection<SceneObject> pages)
    {
        var badge = Kit.At("league", BadgeSide / 2, NameY).With(new Picture { Width = BadgeSide, Height = BadgeSide });
        var name = Kit.Input("nickname", "ui_guest", (ColumnWidth + BadgeSide + 8) / 2f, NameY, ColumnWidth - BadgeSide - 8, 40);
        name.Part<Sprite>().Alpha = 0.45f;
        name.Part<TextInput>().Label!.Size = Theme.TitleText;
        name.Part<TextInput>().Limit = 20;
        name.Add(new Nickname());
        name.Add(new Hint { Text = "ui_rename" });
        var title = Kit.Text("title", "", 0, NameY - 37, Theme.SmallText, pivot: Pivot.Left, width: ColumnWidth).Outlined();
        var experience = Rows.Quantity("experience", "BCS_exp", ColumnWidth / 2f, NameY - 66, ColumnWidth);
        var progress = experience.Part<NamedBar>();
        foreach (var text in (Label[])[progress.title, progress.value]) text.Effect = TextEffect.Outline;
        var rank = new Rank { label = title.Part<Label>(), tx = badge.Part<Picture>(), progress = progress.bar, progressLabel = progress.value };
        experience.Add(new HitBox { Size = new(ColumnWidth, 34) });
        experience.Add(rank);
        var version = Kit.Text("version", "", 0, 0, 12, pivot: Pivot.Right).Outlined();
        var online = Kit.Text("online", "", 0, -242, Theme.SmallText, Theme.QuietText, Pivot.Left, ColumnWidth).Outlined();
        var play = pages.First(page => page.Name == OnlineMenu.PageName).Part<OnlineMenu>();
        var home = new HomeMenu { rank = rank, version = version.Part<Label>(), online = online.Part<Label>(), play = play };
        var stats = new Button();
        stats.Clicked.Add(home, nameof(HomeMenu.onDialogClick), StatsDialog.ObjectName);
        badge.With(new HitBox(), stats, new ClickSound(), new Hint { Text = "ui_stats" });
        var column = Kit.At("column", Pivot.Left, Page.Margin, -Page.BarHeight / 2, badge, name, title, experience, Modes(home));
        var below = FirstCard - Math.Min(OnlineScreen.Modes.Length, MostModes) * CardStep;
        column.Add(Kit.Button("all_modes", "ui_all_modes", ColumnWidth / 2, below + 4, ColumnWidth, 34, Theme.Raised,
            new Callback(home, nameof(HomeMenu.onPageClick), OnlineMenu.PageName)));
        column.Add(Kit.Button("play", "ui_play", ColumnWidth / 2, below - 56, ColumnWidth, 68, Theme.Go, new Callback(home, nameof(HomeMenu.onPlayClick)))
            .With(new Shortcut { Quiet = 1 }));
        online.Transform.LocalPosition = new(0, below - 106, 0);
        column.Add(online);
        home.viral = Kit.Button("viral", "viral_title", 0, 0, 200, 38, Theme.Raised, new Callback(home, nameof(HomeMenu.onViral)));
        return new SceneObject("home")
        {
            Parts =
            {
                new MenuPage { camera = camera }, home, Shade(), Figure(figure, home, pages), column, Others(home, pages), Next(home), LobbyChat.Build(),
                Kit.At("above_chat", Pivot.BottomRight, -100 - Page.Margin, 96, home.viral),
                Kit.At("foot", Pivot.BottomRight, -12, 12, version),
            },
        };
    }

    static SceneObject Modes(HomeMenu home)
    {
        var list = Kit.At("modes", ColumnWidth / 2f, FirstCard).With(new ChoiceKeys());
        foreach (var (number, (mode, _)) in OnlineScreen.Modes.Take(MostModes).Index())
        {
            var card = Kit.Choice($"{mode}", $"gameTypeStr[{(int)mode}]", GameRules.Of(mode).Aim, "modes", 0, -number * CardStep, ColumnWidth, CardHeight);
            card.Add(new IndexItem { index = (int)mode });
            home.modes = [.. home.modes, card.Part<IndexItem>()];
            list.Add(card);
        }
        return list;
    }

    /// <summary>Drags across the figure turn it; a click leads to its clothes.</summary>
    static SceneObject Figure(SceneObject figure, HomeMenu home, IReadOnlyCollection<SceneObject> pages)
    {
        var area = Kit.At("figure", FigureX, -30).With(new HitBox { Size = new(FigureWidth, FigureHeight) }, new Turntable { target = figure });
        if (!pages.Any(page => page.Name == CharMenu.PageName)) return area;
        var dress = new Button();
        dress.Clicked.Add(home, nameof(HomeMenu.onPageClick), CharMenu.PageName);
        return area.With(dress);
    }

    static SceneObject Others(HomeMenu home, IReadOnlyCollection<SceneObject> pages)
    {
        const int width = 150, height = 38, step = 46;
        var there = others.Where(one => pages.Any(page => page.Name == one.Page)).ToArray();
        var column = Kit.At("others", Pivot.TopRight, -width / 2 - Page.Margin, -Page.BarHeight - Page.Margin - height / 2);
        foreach (var (number, (page, text)) in there.Index())
        {
            var method = page == FindClanMenu.PageName ? nameof(HomeMenu.onClanClick)
                : page.StartsWith("dialog_", StringComparison.Ordinal) ? nameof(HomeMenu.onDialogClick) : nameof(HomeMenu.onPageClick);
            var button = Kit.Button("to_" + page, text, 0, -number * step, width, height, Theme.Raised, new Callback(home, method, page));
            NewMark.Add(button, page);
            column.Add(button);
        }
        SceneObject sale = OfferDialogs.Badge("offer", "sale_title", width), pay = OfferDialogs.Badge("double_pay", "ui_double_pay", width);
        (home.offer, home.doublePay) = (sale.Part<UIOfferItem>(), pay.Part<UIOfferItem>());
        var offers = Kit.At("offers", 0, -there.Length * step - 4).With(new Grid { CellHeight = OfferDialogs.BadgeHeight + 6, Arrangement = Arrangement.Columns });
        return column.Holding(offers.Holding(sale, pay));
    }

    /// <summary>The tasks that wait, at the foot of the window between the column at the left and the chat.</summary>
    static SceneObject Next(HomeMenu home)
    {
        const int width = 180, height = 46, tasks = 2;           // between the column and the chat there is no more room
        var row = Kit.At("next", Pivot.Bottom, 10, 30 + height / 2);
        for (var number = 0; number < tasks; number++)
        {
            var picture = Entries.Picture("picture", 22 - width / 2f, 0, 34, 2);
            var title = Kit.Text("title", "", 44 - width / 2f, 9, 13, pivot: Pivot.Left, width: width - 50);
            var note = Kit.Text("note", "", 44 - width / 2f, -10, 13, Theme.QuietText, Pivot.Left, width - 50);
            var dot = Kit.Icon("new", "circle", width / 2f - 4, height / 2f - 4, 14, 14, Theme.Danger, 6);
            var item = new UITaskItem { tx = picture.Part<EntryPicture>(), title = title.Part<Label>(), note = note.Part<Label>(), newone = dot };
            var button = new Button { Style = Theme.QuietButton(Theme.Panel.WithAlpha(1)) };
            button.Clicked.Add(home, nameof(HomeMenu.ShowTask), item);
            row.Add(Kit.Box($"next {number}", (number - (tasks - 1) / 2f) * (width + 6), 0, width, height)
                .Holding(picture, title, note, dot).With(new HitBox(), button, new ClickSound(), item));
            home.taskItems = [.. home.taskItems, item];
        }
        return row;
    }

    /// <summary>Darkens the left side, so that words can be read before any wall.</summary>
    static SceneObject Shade()
    {
        const int steps = 64;
        var pixels = Enumerable.Range(0, steps).Select(step => (Color32)GameTheme.Night.WithAlpha(Strength(step / (steps - 1f))));
        var texture = new Texture(steps, 1, [.. pixels]) { Name = "shade", Smooth = true };
        var left = new SceneObject("left")
        {
            Parts =
            {
                new Picture { Texture = texture, Width = 620, Pivot = Pivot.Left },
                new Anchor { Side = Pivot.Left, FillsHeight = true },
            },
        };
        return new SceneObject("shade") { Parts = { new Panel { Depth = -5 }, left } };

        static float Strength(float way) => 0.75f * MathF.Pow(1 - way, 1.4f);
    }
}
