namespace Vantor.Game;

public enum MissionType
{
    reachTheExit = 1,
    holdNSeconds,
    killNMonsters,
    findNitems,
    findNitemsInMSeconds,
    killNMonstersInMSeconds,
    reachTheExitInTime,
    survival,
}
