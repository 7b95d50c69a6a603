using Vantor.Game;

namespace Vantor.Content;

/// <summary>The maps for battles; a map's number is its place here, and rooms name it by that.</summary>
public static class BuiltInMaps
{
    const int Everybody = 1 << (int)GameType.shooter | 1 << (int)GameType.gungame;
    const int Sides = 1 << (int)GameType.teams | 1 << (int)GameType.captureTheFlag | 1 << (int)GameType.dominating | 1 << (int)GameType.bomb | 1 << (int)GameType.clanwar;
    const int Large = 1 << (int)GameType.battleRoyale | 1 << (int)GameType.survival;

    public static ObjectsHolderScript.BuiltInMap[] All() =>
    [
        new() { name = "Arena", sceneName = "Arena", playersMax = 10, playersTotalMax = 12, gameTypesFlags = Everybody | Sides, bot = true },
        new() { name = "Town", sceneName = "Town", playersMax = 12, playersTotalMax = 16, gameTypesFlags = Everybody | Sides | 1 << (int)GameType.survival, bot = true },
        new() { name = "Island", sceneName = "Island", playersMax = 16, playersTotalMax = 20, gameTypesFlags = Large, bot = true },
    ];
}
