namespace Vantor.Game;

/// <summary>How many players a battle needs before its last seconds are counted down, and how many seconds these are.</summary>
public readonly record struct LobbyWait(int Players, float Seconds)
{
    const int UsualPlayers = 2;
    const float UsualSeconds = 30;

    public static LobbyWait For(GameType type, bool isClosed, GameParamsScript profile) =>
        isClosed ? new(UsualPlayers, 0)
        : GameRules.Of(type).Wait is { } wait ? wait(profile)
        : profile.waitTimeToStart < 1 ? new(UsualPlayers, UsualSeconds)
        : new(profile.minPlayersToStart, profile.waitTimeToStart);
}
