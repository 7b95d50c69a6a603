using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"MainMenu": a yard with the player's figure, and over it who he is and where he can go.</summary>
public static class MainMenuScene
{
    const int ColumnWidth = 300;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var name = Kit.Text("name", "", 0, 160, 34, pivot: Pivot.Left, width: ColumnWidth);
        var level = Kit.Text("level", "", 0, 130, Theme.SmallText, pivot: Pivot.Left, width: ColumnWidth * 2 / 3).Outlined();
        var gained = Kit.Text("gained", "", ColumnWidth, 130, Theme.SmallText, pivot: Pivot.Right, width: ColumnWidth / 3).Outlined();
        var experience = Kit.Bar("experience", 0, 110, ColumnWidth, 8, pivot: Pivot.Left);
        var figure = new SceneObject("roomCharacter");
        var head = new HeadPanel();
        var menu = new MainMenu
        {
            head = head,
            loadingPrefab = new Template(Spinner.Sign()),
            roomCharacter = figure,
            playerName = name.Part<Label>(),
            level = level.Part<Label>(),
            gained = gained.Part<Label>(),
            experience = experience.Part<ProgressBar>(),
        };
        var start = new Callback(menu, nameof(MainMenu.onPlayClick));
        var play = Kit.Button("play", "ui_play", ColumnWidth / 2, -168, ColumnWidth, 64, Theme.Go, start).With(new Shortcut());
        var yard = MenuYard.Build(figure);
        var column = Kit.At("column", Pivot.Left, 32, 0, name, level, gained, experience, Worlds(menu), play);
        head.home = new SceneObject("home") { Parts = { new MenuPage { camera = yard.GetBelow<Camera>() }, Shade(), column } };
        SceneObject[] pages = [.. Pages()], dialogs = [Dialogs.Exit()];
        var page = new SceneObject("menu")
        {
            Parts = { menu, new SceneObject("pages") { Parts = { head.home, pages } }, TopBar.Build(head, pages), dialogs, TopBar.Popup([.. pages, .. dialogs]) },
        };
        var screens = new SceneObject("ui") { Parts = { new TeskUI(), page, Dialogs.Message() } };
        return new SceneObject("MainMenu") { Parts = { yard, screens.Localized() } };
    }

    /// <summary>Every page that <see cref="TeskMenu.OpenTab(string)"/> opens by its name.</summary>
    static IEnumerable<SceneObject> Pages() => [];

    static SceneObject Worlds(MainMenu menu)
    {
        var worlds = Kit.At("worlds", ColumnWidth / 2f, 50).With(new ChoiceKeys());
        foreach (var (number, map) in BuiltInMaps.All().Index())
        {
            var text = $"ui_map_{map.sceneName.ToLowerInvariant()}";
            var isChosen = number == MainMenu.ChosenMap;
            var card = Kit.Choice(map.sceneName, text, text + "_note", "worlds", 0, -number * 66, ColumnWidth, 58, isChosen);
            card.Part<Button>().Clicked.Add(menu, nameof(MainMenu.onMapChosen), number);
            worlds.Add(card);
        }
        return worlds;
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
