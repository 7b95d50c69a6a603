namespace Vantor.Game;

/// <summary>Counts monsters.</summary>
public class SurvTab : DmTab
{
    protected override (string First, string Second) Numbers(PlayerInfo player, BattleControllerScript battle) => ($"{player.Kills}", $"{player.Deaths}");
}
