using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Death: one client decides it, everybody carries it out, once a life.
partial class PlayerScript
{
    const float ReviveVip = 10, Revive = 30;     // seconds that a dead player of a cooperative battle waits for help
    const float VoteTime = 2;
    const float BotsDelay = 5;                   // seconds at most by which bots return later, so that they don't all come at once

    readonly List<Player> _votemask = [];
    float _lastVoteTime;

    /// <summary>It has fallen, and the other side's point for it is still to come.</summary>
    bool isPointDue;

    /// <summary>Where a camera may look afterwards.</summary>
    public PlayerScript? targetKiller { get; private set; }

    /// <summary>Kills the avatar for everybody.</summary>
    public void Die(int killer, int pointsForKiller, bool headshot, short weaponType, short damage)
    {
        view?.Group = 0;
        Tell(nameof(_Die), Receivers.All, killer, pointsForKiller, headshot, weaponType, damage);
    }

    /// <summary>
    /// Tells the room how the last avatar fell on a dead link: where nobody returns by himself, a broken link saves nobody. Who fell in an
    /// earlier round lives all the same.
    /// </summary>
    void TellFall(PlayerScript last, BattleControllerScript battle)
    {
        if (battle.gameTypeController is not { canRespawn: false } mode) return;
        NoteFall(last.diedAt);                           // the link may break again before the room hears of it
        mode.PlayerBecomeDead(last);
        LookWhetherDead(battle);
        if (!dead) return;
        view?.Group = 0;
        Tell(nameof(_Die), Receivers.Others, DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, (short)0);
    }

    [RoomMessage(From.Anyone)]
    public void _Die(int killerId, int pointsForKiller, bool headshot, short weaponType, short damage, MessageInfo info)
    {
        isPointDue = true;                       // also if it hasn't come back here yet since it fell last
        if (dead || Zolt.BCS is not { } battle) return;
        if (battle.tutorialGO.IsAlive)
        {
            vitals.Refill();                            // nobody fails his first lesson
            return;
        }
        var killer = battle.FindPlayerById(killerId);
        if (!FromOwner(info) && !IsVotedDead(info)) return;
        targetKiller = killer;
        Reward(killer, pointsForKiller, weaponType, headshot, battle);
        var hasDropped = viewType == Local && battle.gameTypeController?.DropStuff(this) == true;
        if (battle.rules.LivesByFinds) DropInventory();
        else if (!hasDropped) DropWeapon(currentWeapon, battle);
        Fall(damage, headshot, weaponType, info.Seconds);
        TakeAlong();
        CountDeath();
        battle.gameTypeController?.PlayerBecomeDead(this);
        Announce(killer, killerId, weaponType, battle);
        if (isLocal)
        {
            LoseBelongings(battle);
            WatchNobody();
        }
        LieFor(Wait(battle) + (bot ? Chance.Between(0, BotsDelay) : 0));
    }

    /// <summary>True once for each fall.</summary>
    public bool BringsPoint()
    {
        var isDue = isPointDue;
        isPointDue = false;
        return isDue;
    }

    // ---- whose word counts ----

    /// <summary>
    /// True once half of the room has said within a moment that the avatar is dead: a player who has lost his link doesn't live for ever.
    /// In a room of two the other one alone is not believed.
    /// </summary>
    bool IsVotedDead(MessageInfo info)
    {
        if (info.Sender is not { } voter) return false;
        var players = Net.Client.Players.Count;
        if (Time.Now - _lastVoteTime > VoteTime) _votemask.Clear();
        _lastVoteTime = Time.Now;
        if (players is 1 or 2) return false;
        if (!_votemask.Exists(earlier => IsSame(earlier, voter))) _votemask.Add(voter);
        if (_votemask.Count < (players + 1) / 2) return false;
        Log.Info($"Players {_votemask.Count}/{players} voted to die {playerName}");
        return true;
    }

    /// <summary>Both are the same player, who has one vote, even if he has two links.</summary>
    static bool IsSame(Player one, Player other) => one == other || one.UserId.Length > 0 && one.UserId == other.UserId;

    // ---- what others get for it ----

    void Reward(PlayerScript? killer, int pointsForKiller, short weaponType, bool headshot, BattleControllerScript battle)
    {
        if (battle.ps.IsAlive) CountDeed(killer, weaponType, headshot, battle);
        vitals.CloseAccount();
        _votemask.Clear();
        if (killer is null || killer == this) return;
        killer.YouKilledPlayerFull(this, weaponType, pointsForKiller, headshot, battle);
        if (viewType == Local && killer.team != team) battle.gameTypeController?.TeamKillOther(killer.team, 1);
    }

    void Announce(PlayerScript? killer, int killerId, short weaponType, BattleControllerScript battle)
    {
        var cause = killerId < DamageMessage.Environment ? (short)WeaponType.Bot : weaponType;
        battle.ShowFrag(killer, this, killer == this || killerId is DamageMessage.NoKiller or DamageMessage.Environment ? (short)WeaponType.Melee : cause);
        battle.hud?.deadTab?.KilledPlayerFull(killer, this, cause, battle);
    }

    // ---- the body ----

    void Fall(short damage, bool headshot, short weaponType, double at)
    {
        vitals.Hurt(Math.Max(health, 0));
        Thaw();
        ChangeWeapon(WeaponScript.emptySetupCode);
        LeaveBody(damage, headshot, weaponType);
        LieDead(at);
    }

    const float ReachOfTalent = 4, Waist = 0.9f;

    /// <summary>Lets the avatar burst as it dies, if its character does that.</summary>
    void TakeAlong()
    {
        if (Zolt.IS?.chars.ElementAtOrDefault(_playerChar) is not { setPerk: CharDescObj.CharPerk.explosion }) return;
        var blast = new DamageMessage(this, (short)playerConfig.explosionDamage, WeaponType.Grenade) { attacker = this, team = team };
        Explosion.Create(myTransform.Position + new Vector3(0, Waist, 0), ReachOfTalent, blast, null);
    }

    // ---- what the own player loses ----

    void LoseBelongings(BattleControllerScript battle)
    {
        slots.ForgetFound();
        LoseFlag(FlagState.dropped);
        Zolt.IS?.resetInventory();
        TellBattle(battle, Messages.Died);
        transportToDriveScript?.ExitDrive(onlineId);
        if (battle.gameMode == GameMode.cooperative) return;
        foreach (var device in Scenes.WithTag(MagicItem.DeviceTag)) device.Send(Messages.OwnerDied);
    }

    float Wait(BattleControllerScript battle)
    {
        if (battle.gameMode != GameMode.cooperative) return playerConfig.respawnTime;
        return Zolt.GPS?.isVIP == true ? ReviveVip : Revive;
    }
}
