using Vantor.Engine;

namespace Vantor.Game;

// What a dead player sees: where he fell and where he will return; where nobody returns, a friend, or whoever killed him if there are no sides.
partial class PlayerScript
{
    const float LowestWatched = -10;

    PlayerScript? _folow;

    void DeadUpdate(BattleControllerScript battle)
    {
        LeaveGround();
        var canReturn = delayRespawned || battle.gameTypeController is null or { canRespawn: true };
        if (!canReturn) Watch(battle);
        if (battle.hud?.respawnBanner is not { } banner) return;
        var line = canReturn ? string.Format(Localize.bcs_respawn_in, MathF.Ceiling(SecondsToReturn)) : WhomHeWatches(battle.gameTypeController);
        banner.Object.ActiveSelf = line.Length > 0;
        if (line.Length > 0) banner.value = line;
    }

    string WhomHeWatches(GameTypeControllerBase? mode) => mode is null ? ""
        : _folow is { } watched ? Localize.Format(mode.WatchingText, watched.playerName)
        : mode.WatchingNobodyText is { Length: > 0 } text ? Localize.T(text)
        : "";

    void Watch(BattleControllerScript battle)
    {
        if (!IsWatchable(_folow)) _folow = MayWatch(targetKiller, battle) ? targetKiller : FindTeamMateToFollow(battle);
        else if (ZoltInput.GetKeyDown(BattleKeys.NextWatched)) _folow = FindTeamMateToFollow(battle) ?? _folow;
        if (_folow is { } watched) myTransform.Position = Blend.Lerp(myTransform.Position, watched.Transform.Position, playerConfig.folowSpeed * Time.Delta);
    }

    static bool IsWatchable(PlayerScript? other) => other is { IsAlive: true, isUp: true } && other.Transform.Position.Y > LowestWatched;

    /// <summary>Nobody sees for his friends what the other side does.</summary>
    bool MayWatch(PlayerScript? other, BattleControllerScript battle) =>
        IsWatchable(other) && (battle.gameMode == GameMode.shooter || other!.team == team);

    /// <summary>Another living player to watch.</summary>
    PlayerScript? FindTeamMateToFollow(BattleControllerScript battle)
    {
        var others = battle.playersInfo.Select(entry => entry.ps)
            .Where(other => other != this && other != _folow && MayWatch(other, battle)).ToArray();
        return others.Length > 0 ? others[Random.Shared.Next(others.Length)] : null;
    }
}
