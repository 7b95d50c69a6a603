using Vantor.Game;

namespace Vantor.Content;

/// <summary>The maps for battles; a map's number is its place here, and rooms name it by that.</summary>
public static class BuiltInMaps
{
    static readonly GameType[]
        everybody = [GameType.shooter, GameType.gungame],
        sides = [GameType.teams, GameType.captureTheFlag, GameType.dominating, GameType.bomb, GameType.clanwar];

    public static ObjectsHolderScript.BuiltInMap[] All() =>
    [
        Map("Arena", 10, 12, [.. everybody, .. sides, GameType.survival]),
        Map("Town", 12, 16, [.. everybody, .. sides, GameType.survival], small: false),
        Map("Island", 16, 20, [GameType.battleRoyale]),
        Map("Oasis", 10, 12, [.. everybody, .. sides, GameType.survival]),
    ];

    static ObjectsHolderScript.BuiltInMap Map(string name, int players, int playersInAll, GameType[] types, bool small = true) => new()
    {
        name = name,
        sceneName = name,
        playersMax = players,
        playersTotalMax = playersInAll,
        gameTypesFlags = types.Sum(type => 1 << (int)type),
        bot = small,
    };
}
