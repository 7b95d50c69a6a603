namespace Vantor.Game;

public enum TaskType
{
    gainBonus = 1,
    holdNSeconds,
    killNMonsters,
    killNPlayers,
    endBattle,
    killNMonstersInMSeconds,
    buyWeapon,
    buyItem,

    /// <summary>Three small ones, each paid by itself.</summary>
    daily3 = 10,
}
