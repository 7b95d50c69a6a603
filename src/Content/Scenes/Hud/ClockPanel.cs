using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Top middle: the time that is left, and at its sides the teams' scores or the player's own.</summary>
static class ClockPanel
{
    public const int BoxHeight = 40;

    const int CellWidth = 66, Distance = 77, ClockWidth = 84;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes)
    {
        return HudScene.Corner("top", Pivot.Top, 0, -HudScene.Edge - BoxHeight / 2, new(4 * Distance + CellWidth, HudScene.Edge + BoxHeight),
            Clock("clock", Theme.Text), Clock("wave clock", Theme.Accent), Teams(), Kills(shapes), Place());
    }

    static SceneObject Clock(string name, Color color)
    {
        var time = Kit.Text("time", "", 0, 1, Theme.LargeText, color);
        var clock = Kit.Box(name, 0, 0, ClockWidth, BoxHeight).Holding(time).With(new HUDTimer { label = time.Part<Label>() });
        clock.ActiveSelf = false;
        return clock;
    }

    static SceneObject Teams()
    {
        var cells = new[] { Cell("red", GameTheme.RedTeam), Cell("blue", GameTheme.BlueTeam) };
        var teams = Kit.At("teams", 0, 0).With(new HUDTeams { teams = [.. cells.Select(cell => cell.Part<HUDTeamScore>())], distance = Distance });
        teams.ActiveSelf = false;
        teams.Parts.Add(cells);
        return teams;
    }

    static SceneObject Cell(string name, Color color)
    {
        var score = Kit.Text("score", "0", 0, 1, Theme.LargeText);
        var own = Kit.Box("own", 0, 0, CellWidth + 6, BoxHeight, Theme.Text, depth: 0, sprite: "flat");
        var cell = Kit.Box(name, 0, 0, CellWidth, BoxHeight - 6, color, depth: 1, sprite: "flat");
        cell.Parts.Add([own, score]);
        return cell.With(new HUDTeamScore { lable = score.Part<Label>(), bg = own.Part<Sprite>() });
    }

    static SceneObject Kills(Atlas shapes)
    {
        var sign = Kit.Icon("sign", HudShapes.Skull, -17, 0, 22, 22);
        sign.Part<Sprite>().Atlas = shapes;
        return Kit.Box("own kills", -Distance, 0, CellWidth, BoxHeight).Holding(sign, Kit.Text("frags", "0", 13, 1, Theme.LargeText));
    }

    static SceneObject Place() => Kit.Box("own place", Distance, 0, CellWidth, BoxHeight).Holding(Kit.Text("place", "", 0, 1, Theme.LargeText));
}
