using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"play_menu": a tile for each way to play.</summary>
static class OnlineScreen
{
    const int Columns = 4, TileWidth = 222, TileHeight = 196, Gap = 14;

    /// <summary>With its picture; the first two are proposed in turns.</summary>
    static readonly (GameType Mode, string Picture)[] all =
    [
        (GameType.shooter, "Marks/target"),
        (GameType.teams, "Marks/close-combat"),
        (GameType.captureTheFlag, "Marks/flag"),
        (GameType.battleRoyale, "Marks/cup"),
        (GameType.dominating, "Marks/star"),
        (GameType.bomb, "Items/tnt"),
        (GameType.gungame, "Marks/gun"),
        (GameType.survival, "Marks/monsters"),
    ];

    /// <summary>The ways that can be played.</summary>
    public static readonly (GameType Mode, string Picture)[] Modes = [.. all.Where(one => GameRules.Of(one.Mode).Controller is not null)];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var online = Kit.Text("online", "", 0, 0, Theme.NormalText, pivot: Pivot.Left).Outlined();
        var region = Kit.Button("region", "", 0, 0, 150, 50);
        var menu = new OnlineMenu { onlineLabel = online.Part<Label>(), regionLabel = region.Child("text")!.Part<Label>() };
        var tiles = Kit.At("tiles", 0, 10 - Page.BarHeight / 2);
        var columns = Math.Min(Columns, Modes.Length);
        var rows = (Modes.Length + columns - 1) / columns;
        foreach (var (number, (mode, picture)) in Modes.Index())
        {
            var tile = Tile(mode, picture, new Callback(menu, nameof(OnlineMenu.onGameTypeClick)));
            tile.Transform.LocalPosition = new((number % columns - (columns - 1) / 2f) * (TileWidth + Gap), ((rows - 1) / 2f - number / columns) * (TileHeight + Gap) + 20, 0);
            menu.Gamemodes = [.. menu.Gamemodes, tile.Part<OnlineModePlay>()];
            tiles.Add(tile);
        }
        const float y = -228, end = (Columns * (TileWidth + Gap) - Gap) / 2f;
        online.Transform.LocalPosition = new(-end, y, 0);
        region.Transform.LocalPosition = new(end - 75, y, 0);
        region.Part<Button>().Clicked.Add(menu, nameof(OnlineMenu.onSelectRegion));
        tiles.Parts.Add([
            online,
            Kit.Button("friends_rooms", "ui_friends_rooms", -226, y, 196, 50, click: new Callback(menu, nameof(OnlineMenu.onFriedsGame))),
            Kit.Button("any", "ui_any_mode", 0, y, 228, 50, Theme.Go, new Callback(menu, nameof(OnlineMenu.onMatchMake))),
            Kit.Button("own_room", "ui_own_room", 216, y, 176, 50, click: new Callback(menu, nameof(OnlineMenu.onCreateServer))),
            region,
        ]);
        return Page.Build(OnlineMenu.PageName, tiles).With(menu);
    }

    static SceneObject Tile(GameType mode, string picture, Callback start)
    {
        const int side = 84;
        var tile = Kit.Box($"{mode}", 0, 0, TileWidth, TileHeight, Theme.Panel, depth: 1);
        var icon = Entries.Picture("icon", 0, TileHeight / 2f - side / 2 - 14, side);
        icon.Part<EntryPicture>().file = $"Icons/{picture}.png";
        var note = Kit.Text("note", GameRules.Of(mode).Aim, 0, -50, Theme.SmallText - 1, Theme.QuietText, width: TileWidth - 20);
        note.Part<Label>().Height = 2 * Theme.SmallText;
        var maps = Kit.Text("maps", "", 0, -TileHeight / 2f + 16, Theme.SmallText - 2, Theme.QuietText);
        tile.Parts.Add([
            icon,
            Kit.Text("name", $"gameTypeStr[{(int)mode}]", 0, -18, Theme.LargeText, width: TileWidth - 20),
            note,
            maps,
        ]);
        var button = new Button { Style = Theme.QuietButton(Theme.Raised) };
        button.Clicked.Add(start);
        tile.With(new HitBox(), button, new ClickSound());
        if (!IsRated(mode)) return tile.With(new OnlineModePlay { mode = mode, maps = maps.Part<Label>() });
        var league = Kit.At("league", 26 - TileWidth / 2f, TileHeight / 2f - 26).With(new Picture { Width = 34, Height = 34, Depth = 3, KeepsAspect = true });
        return tile.Holding(league).With(new CompetitiveModePlay { mode = mode, maps = maps.Part<Label>(), icon = league.Part<Picture>() });
    }

    static bool IsRated(GameType mode) => Table.Read("modes").Rows.Any(row => row.Name<GameType>("type") == mode && row.Int("rating") > 0);
}
