using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The player's own side in one column, the other in the next.</summary>
public class TeamTab : Tab
{
    const int Sides = 2;

    /// <summary>The others', and the own.</summary>
    public required SceneObject[] containers;

    public required TabHead[] _headrows;

    /// <summary>By team.</summary>
    public required Color[] colors;

    protected override void Fill(BattleControllerScript battle)
    {
        rows.Keep(battle.playersInfo);
        var own = battle.ps is { team: >= 0 and < Sides } avatar ? avatar.team : Sides - 1;
        for (var column = 0; column < Sides; column++)
        {
            var side = column == 1 ? own : Sides - 1 - own;
            var head = _headrows[column];
            head.bg.Color = colors[side];
            head.title.Text = battle.gameTypeController?.TeamName(side);
            head.info.Text = $"{battle.teamScore[side]}";
            FillColumn(containers[column], battle.playersInfo.Where(player => player.Team == side), battle);
        }
    }
}
