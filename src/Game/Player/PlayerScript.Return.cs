using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The way back: the client that steers the avatar picks the place, and all clients bring it to life there after the same delay.
partial class PlayerScript
{
    /// <summary>The effect at the place where the avatar is about to appear.</summary>
    public Template? doRespawnedFX;

    void AwaitReturn(BattleControllerScript battle)
    {
        if (delayRespawned || Time.Now < nextRespawnTime) return;
        if (battle.gameTypeController is null or { canRespawn: true }) Respawn();
    }

    /// <summary>Brings the avatar back, on the client that steers it; without a place to one that the mode chooses.</summary>
    public void Respawn(Vector3? place = null)
    {
        if (delayRespawned || Zolt.BCS is not { } battle) return;
        SynhronizePlayer();                              // the others read its deaths anew as it comes back
        LoseFlag(FlagState.onBase);
        var places = battle.gameTypeController;
        place ??= battle.gameMode == GameMode.teams ? places?.respawnPlaceForTeam(team) : places?.respawnPlace();
        Tell(nameof(_Respawn), Receivers.All, place ?? myTransform.Position);
    }

    [RoomMessage(From.Owner)]
    public void _Respawn(Vector3 place, MessageInfo info)
    {
        if (delayRespawned || Zolt.BCS is not { } battle) return;
        if (!bot) _ReadSynhronizePlayer(null);           // while his link was broken others may have taken him for dead: his own counts are newer
        var age = (float)(Net.Client.ServerTime - info.Seconds);                 // a message that comes late must not delay the avatar
        var delay = playerConfig.delayRespawn;
        Run(ComeBack(place, battle, delay - Math.Clamp(age, 0, delay), info.Seconds + delay));
    }

    /// <param name="at">The room's time at which it lives again: the game's own stands nearly still here while much is loaded.</param>
    IEnumerator ComeBack(Vector3 place, BattleControllerScript battle, float delay, double at)
    {
        BeginReturn(delay);
        MoveTo(place);
        ShowArrival(place);
        while (Time.Now < returnsAt && (viewType == Local || Net.Client.ServerTime < at))
        {
            yield return null;
            if (!delayRespawned) yield break;            // it was alive all the time, and has really died now
        }
        Live();
        MoveTo(place);
        Object.Layer = isLocal ? Layers.ThisPlayer : Layers.Player;
        ShowBody(true);
        Spawn(battle);
        if (isLocal) TellBattle(battle, Messages.Returned);
    }

    public void ShowArrival(Vector3 place)
    {
        if (doRespawnedFX is { } effect) CachedObject.Instantiate(effect, place, effect.Prototype.Transform.LocalRotation);
    }

    /// <summary>How far from where it fell others may help it up.</summary>
    const float Nearby = 3;

    /// <summary>The template that lies where an avatar fell in a survival battle.</summary>
    public Template? survivalRespawnPrefab;

    /// <summary>
    /// Brings the avatar back there if it is dead: whoever helps it up in a cooperative battle, else the master as a round begins. Only the
    /// client that steers it knows for sure whether it is.
    /// </summary>
    public void SurvivalRespawn(Vector3 place) => Tell(nameof(_SurvivalRespawn), Receivers.Owner, place);

    [RoomMessage(From.Anyone)]
    public void _SurvivalRespawn(Vector3 place, MessageInfo info)
    {
        if (!dead || delayRespawned || Zolt.BCS is not { } battle) return;
        var isMeant = battle.gameMode != GameMode.cooperative ? battle.NO.IsOrder(info)
            : !IsHearsay(info) || owner?.TryGet(RoomKeys.Fallen, out Vector3 fallen) == true && Vector3.Distance(place, fallen) < Nearby;
        if (isMeant) Respawn(place);
    }
}
