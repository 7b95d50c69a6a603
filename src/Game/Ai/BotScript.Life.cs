using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What a bot makes of hits, deaths and kills. Health, death and return are its avatar's own, as a player's are.
partial class BotScript
{
    bool wasDead;

    /// <summary>Whoever takes health from it has its attention.</summary>
    public virtual void HurtBy(Pawn? attacker)
    {
        if (attacker is not PlayerScript foe || foe == avatar) return;
        if (foe != _target) nextShootTime = Time.Now + Chance.Between(0.1f, 0.3f);
        (_target, _nextTarget) = (foe, Time.Now + Chance.Between(1, 3));
    }

    public virtual void YouKilledPlayerFull(PlayerScript victim, short weaponType, int points, bool headshot)
    {
        if (Zolt.BCS is { } battle) TakeStock(battle);
    }

    void NoticeDeath(BattleControllerScript battle)
    {
        if (wasDead == avatar.dead) return;
        wasDead = avatar.dead;
        if (avatar.dead) TakeStock(battle);
    }

    /// <summary>Writes its score into the room, where players who come late read it.</summary>
    void TakeStock(BattleControllerScript battle)
    {
        RecalcAccuracy();
        if (avatar.owner is not RelayBotPlayer record) return;
        record.Write(new PropertyTable { [RoomKeys.Frags] = avatar.frags, [RoomKeys.Kills] = avatar.kills, [RoomKeys.Deaths] = avatar.deadTimes });
        battle.SyncBot(record);
    }
}
