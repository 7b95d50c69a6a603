using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"EndBattleMenu": what the battle brought. Return leads from page to page and out.</summary>
static class EndMenu
{
    public const int Width = 800, Height = 552;

    const int TabHeight = 46, ButtonWidth = 280, ButtonHeight = 52;

    static readonly string[] titles = ["ui_end_gain", "ui_end_scores", "ui_end_own", "ui_end_prizes"];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var prizes = PrizePage.Build();
        var menu = new EndBattleMenu
        {
            pages = [], pagesButtons = [], okButton = new Button(), cardsButton = new Button(), exitButton = new Button(), rewardButton = new Button(), rewardLabel = new Label(),
            spins = prizes.Part<EndBattlePageSpins>(),
        };
        SceneObject[] pages = [GainPage.Build(menu), ScoresPage.Build(menu), OwnPage.Build(menu), prizes];
        var tabs = titles.Index().Select(title => Tab(menu, title.Index, title.Item)).ToArray();
        var next = Foot("next", "ui_end_next", Theme.Go, nameof(EndBattleMenu.onNext));
        var cards = Foot("cards", "ui_end_turn", Theme.Accent, nameof(EndBattleMenu.onCardsButtonClick));
        var exit = Foot("exit", "ui_end_leave", Theme.Go, nameof(EndBattleMenu.onExit));
        var reward = Kit.Button("reward", "", 0, 102 - Height / 2, 440, 44, Theme.Accent, new Callback(menu, nameof(EndBattleMenu.onReward)));
        (menu.rewardButton, menu.rewardLabel) = (reward.Part<Button>(), reward.Children[0].Part<Label>());
        foreach (var page in pages[1..]) page.ActiveSelf = false;
        (menu.pages, menu.pagesButtons) = (pages, [.. tabs.Select(tab => tab.Part<Toggle>())]);
        (menu.okButton, menu.cardsButton, menu.exitButton) = (next.Part<Button>(), cards.Part<Button>(), exit.Part<Button>());
        return BattleMenus.Screen("EndBattleMenu", menu, [Kit.Box("box", 0, 0, Width, Height, Theme.Panel.WithAlpha(0.98f), depth: -10), .. tabs, .. pages, next, cards, exit, reward]);

        SceneObject Foot(string name, string text, Color color, string method) =>
            Kit.Button(name, text, 0, 42 - Height / 2, ButtonWidth, ButtonHeight, color, new Callback(menu, method)).With(new Shortcut());
    }

    static SceneObject Tab(EndBattleMenu menu, int number, string title)
    {
        const int width = 180;
        var x = (number - (titles.Length - 1) / 2f) * width;
        var tab = Kit.Tab(title, title, "end pages", x, Height / 2 - TabHeight / 2 - 6, width, TabHeight, on: number == 0);
        tab.Part<Toggle>().Changed.Add(menu, nameof(EndBattleMenu.onToggle), number);
        return tab;
    }

    /// <summary>"EndScreen": one word over the whole window.</summary>
    public static SceneObject Word()
    {
        var (win, lose) = (Banner("win", "ui_endbattlewin", Theme.Accent), Banner("lose", "ui_endbattlelose", Theme.Danger));
        var screen = new SceneObject("EndScreen") { ActiveSelf = false };
        var why = Kit.Text("why", "", 0, 0, Theme.TitleText, width: Width, depth: 1).Outlined();
        return screen.With(new Panel { Depth = 60 }, new EndScreen { winScreen = win, loseScreen = lose, why = why.Part<Label>() }).Holding(win, lose, why);

        static SceneObject Banner(string name, string text, Color color)
        {
            var word = Kit.Text("word", text, 0, 70, 90, color).Outlined();
            var tune = new SoundSource { Clip = Assets.Load<SoundClip>($"Sounds/{name}"), Spatial = false, PlaysOnWake = true };
            var banner = Kit.At(name, 0, 0).Holding(Kit.Cover("strip", GameTheme.Night.WithAlpha(0.45f)), word).With(tune);
            banner.ActiveSelf = false;       // only the one that is shown is heard
            return banner;
        }
    }
}
