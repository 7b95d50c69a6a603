namespace Vantor.Game;

/// <summary>How many players a battle needs before its last seconds are counted down, and how many seconds these are.</summary>
public readonly record struct LobbyWait(int Players, float Seconds)
{
    const int UsualPlayers = 2;
    const float UsualSeconds = 30;

    public static LobbyWait For(GameType type, bool isClosed, GameParamsScript profile) => type switch
    {
        _ when isClosed => new(UsualPlayers, 0),
        GameType.survival => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartSurvival),
        GameType.battleRoyale => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartBattleRoyale),
        _ when profile.waitTimeToStart < 1 => new(UsualPlayers, UsualSeconds),
        _ => new(profile.minPlayersToStart, profile.waitTimeToStart),
    };
}
