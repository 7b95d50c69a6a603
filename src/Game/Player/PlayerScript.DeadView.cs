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
        var line = canReturn ? string.Format(Localize.bcs_respawn_in, MathF.Ceiling(SecondsToReturn)) : WhomHeWatches(battle);
        banner.Object.ActiveSelf = line.Length > 0;
        if (line.Length > 0) banner.value = line;
    }

    string WhomHeWatches(BattleControllerScript battle)
    {
        if (battle.gameTypeController is not { } mode) return "";
        if (_folow is not { } watched) return mode.WatchingNobodyText is { Length: > 0 } nobody ? Localize.T(nobody) : "";
        var text = Localize.Format(mode.WatchingText, watched.playerName);
        return OthersToFollow(battle).Any() ? Localize.Format("ui_watching_next", text) : text;
    }

    /// <summary>Forgets whom the player watched after an earlier death.</summary>
    void WatchNobody() => _folow = null;

    void Watch(BattleControllerScript battle)
    {
        var before = _folow;
        if (!IsWatchable(_folow)) _folow = MayWatch(targetKiller, battle) ? targetKiller : FindTeamMateToFollow(battle);
        else if (ZoltInput.GetKeyDown(BattleKeys.NextWatched)) _folow = FindTeamMateToFollow(battle) ?? _folow;
        if (before is not null && _folow != before) battle.hud?.deadTab?.PutCardAway();
        if (_folow is { } watched) myTransform.Position = Blend.Lerp(myTransform.Position, watched.Transform.Position, playerConfig.folowSpeed * Time.Delta);
    }

    static bool IsWatchable(PlayerScript? other) => other is { IsAlive: true, isUp: true } && other.Transform.Position.Y > LowestWatched;

    /// <summary>Nobody sees for his friends what the other side does.</summary>
    bool MayWatch(PlayerScript? other, BattleControllerScript battle) =>
        IsWatchable(other) && (battle.gameMode == GameMode.shooter || other!.team == team);

    /// <summary>Another living player to watch.</summary>
    PlayerScript? FindTeamMateToFollow(BattleControllerScript battle)
    {
        var others = OthersToFollow(battle).ToArray();
        return others.Length > 0 ? Chance.OneOf(others) : null;
    }

    /// <summary>Who may be watched in place of the present one. Bots that wait out of the world are not among them.</summary>
    IEnumerable<PlayerScript?> OthersToFollow(BattleControllerScript battle) =>
        battle.playersInfo.Select(static entry => entry.ps).Where(other => other != this && other != _folow && MayWatch(other, battle));
}
