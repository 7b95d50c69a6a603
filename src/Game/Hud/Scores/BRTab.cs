using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Everybody in the order of his place, which is known once he has fallen. The list is long and scrolls to the player.</summary>
public class BRTab : DmTab
{
    bool hasScrolled;

    public required CenterOnChild scroll;

    protected override void OnEnable()
    {
        base.OnEnable();
        hasScrolled = false;
    }

    protected override void Fill(BattleControllerScript battle)
    {
        base.Fill(battle);
        if (hasScrolled) return;
        hasScrolled = true;
        foreach (var row in container.AllBelow<TabRow>())
            if (row.isCurrent) scroll.CenterOn(row.Object);
        scroll.Object.GetAbove<ScrollView>()?.RestrictWithinBounds(atOnce: false);
    }

    protected override (string First, string Second) Numbers(PlayerInfo player, BattleControllerScript battle)
    {
        var isOver = battle.playersInfo.Count(static other => other.ps is { dead: false }) < 2;
        return ($"{player.Frags}", isOver || player.ps is { dead: true } ? $"{player.deadTime}" : "??");
    }
}
