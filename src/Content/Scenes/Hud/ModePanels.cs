using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Below the clock: what only one game type counts.</summary>
static class ModePanels
{
    const int Height = 30, BelowClock = 78, CellWidth = 118, StarSide = 22, Line = 420;
    const int InPlaceOfClock = BelowClock - HudScene.Edge - ClockPanel.BoxHeight / 2;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes) =>
        HudScene.Corner("modes", Pivot.Top, 0, -BelowClock, new(5 * CellWidth, BelowClock + Height / 2), GunGame(shapes), Stars(shapes), Survival(), Royale(), Mission());

    static SceneObject Strip(string name, int width)
    {
        var strip = Kit.Box(name, 0, 0, width, Height);
        strip.ActiveSelf = false;
        return strip;
    }

    static SceneObject GunGame(Atlas shapes)
    {
        const int width = 380;
        var level = Kit.Text("level", "", 12 - width / 2f, 1, Theme.SmallText, pivot: Pivot.Left, width: 126);
        var place = Kit.Text("place", "", width / 2f - 12, 1, Theme.SmallText, pivot: Pivot.Right, width: 110);
        var (now, next) = (Weapon("now", -24), Weapon("next", 44));
        var half = Kit.Icon("half", "cross", 10, 0, 14, 14, Theme.Accent);
        return Strip("gun game", width).Holding(level, now, half, next, place).With(new HUDGunGame
        {
            levelLabel = level.Part<Label>(), tabLabel = place.Part<Label>(),
            nowWeapon = now.Part<Sprite>(), nextWeapon = next.Part<Sprite>(), killsprite = half.Part<Sprite>(),
        });

        SceneObject Weapon(string name, float x)
        {
            var shape = Kit.Icon(name, "", x, 0, 44, 22);
            shape.Part<Sprite>().Atlas = shapes;
            return shape;
        }
    }

    static SceneObject Stars(Atlas shapes)
    {
        var star = Kit.Icon("star", MapSprites.Star, 0, 0, StarSide, StarSide, Theme.QuietText);
        star.Part<Sprite>().Atlas = shapes;
        var row = new Grid { CellWidth = StarSide + 12, Pivot = Pivot.Center };
        return Strip("stars", 130).Holding(Kit.At("row", 0, 0).With(row)).With(new HudStars
        {
            starTemplate = new Template(star), grid = row, colors = [Theme.QuietText, GameTheme.RedTeam, GameTheme.BlueTeam],
        });
    }

    static SceneObject Survival()
    {
        var cells = Cells("ui_surv_players", "ui_surv_wave", "ui_surv_fallen", "ui_surv_monsters", "ui_surv_car");
        var down = Kit.Text("down", "ps_survival_dead", 0, -300, Theme.LargeText, width: 600).Outlined();
        var wave = Kit.Text("wave", "", 0, InPlaceOfClock, 52, Theme.Accent).Outlined();
        var held = Kit.Text("held", "ui_surv_held", 0, InPlaceOfClock, 52, Theme.Go).Outlined();
        foreach (var hidden in new[] { down, wave, held }) hidden.ActiveSelf = false;
        return Strip("survival", cells.Length * CellWidth).Holding([.. cells, down, wave, held]).With(new HUDSurvival
        {
            values = [.. cells.Select(cell => cell.Part<HUDValue>())],
            deadTabSurvival = down.Part<Label>(), newWaveScreen = wave, endWaveScreen = held, waveLabel = wave.Part<Label>(),
        });
    }

    static SceneObject Royale()
    {
        var cells = Cells("ui_royale_alive", "money", "ui_tab_kills");
        var strip = Strip("royale", cells.Length * CellWidth).Holding(cells).With(new HUDStatus { values = [.. cells.Select(cell => cell.Part<HUDValue>())] });
        strip.Transform.LocalPosition = new(0, InPlaceOfClock, 0);
        return strip;
    }

    /// <summary>The aim of a mission, in one line that stays.</summary>
    static SceneObject Mission()
    {
        var text = Kit.Text("aim", "", 0, 1, width: Line - 24);
        return Strip("mission", Line).Holding(text.With(new HUDValue { lable = text.Part<Label>() })).With(new HUDStatus { values = [text.Part<HUDValue>()] });
    }

    static SceneObject[] Cells(params string[] titles) =>
    [
        .. titles.Index().Select(title =>
        {
            var value = Kit.Text("value", "", 35, 1, pivot: Pivot.Center, width: 40);
            var name = Kit.Text("name", title.Item, -20, 0, Theme.SmallText - 2, Theme.QuietText, width: 70);
            var cell = Kit.At($"{title.Index}", (title.Index - (titles.Length - 1) / 2f) * CellWidth, 0);
            return cell.Holding(name, value).With(new HUDValue { lable = value.Part<Label>() });
        }),
    ];
}
