using Vantor.Engine;

namespace Vantor.Game;

/// <summary>All players in one column.</summary>
public class DmTab : Tab
{
    const int Watches = -2;

    public required SceneObject container;

    protected override void Fill(BattleControllerScript battle)
    {
        var players = Array.FindAll(battle.playersInfo, static player => player.Team != Watches);
        rows.Keep(players);
        FillColumn(container, players, battle);
    }
}
