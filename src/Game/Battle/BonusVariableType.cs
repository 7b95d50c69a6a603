namespace Vantor.Game;

/// <summary>What a battle counts for its bonuses.</summary>
public enum BonusVariableType
{
    none = -1, kills, headshots, saves, nearFights, selfKill, explosions, grenades, winnerTeam, firstPlace, secondPlace, thirdPlace,
    capturedTheFlag, missionComplited, placedItem, transportKilled, survivalWave, zombieKill, zombieExplosion, demonKilled, cubesPlaced,
    mecanismPlaced, killhelp, dominating,
}
