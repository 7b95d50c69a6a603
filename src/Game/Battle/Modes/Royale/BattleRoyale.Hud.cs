using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// What the screen tells of it: who is left, what one carries, and the place that one has reached.
partial class BattleRoyale
{
    const float ResultTime = 5;

    /// <summary>The local player falls: this is his place for good.</summary>
    public void ShowScore() =>
        hud?.sm.ShowMessage(Localize.Format("ui_royale_place", RatingPlace() + 1), win ? Theme.Current.Go : Theme.Current.Danger, ResultTime);

    /// <summary>In the order of the panel's cells.</summary>
    void ShowHud(BattleControllerScript battle)
    {
        if (hud?.BattleRoyele.values is not [var alive, var money, var victims]) return;
        (alive.value, money.value, victims.value) = (numberDead, battle.ps is { dead: false } own ? own.Money : 0, battle.ps?.frags ?? 0);
    }
}
