using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A monster's death, and what it leaves.
partial class MonsterScript
{
    const int TornApart = -10;           // the health that is left, at most, when a heavy weapon tears a monster apart
    const float BeforeItGoes = 2;
    const string PerkOfDeath = "DiePerk";

    /// <summary>Limbs on joints, named as its bones are.</summary>
    public Template? ragdoll;

    void Die(int killerId, short weaponType) => Tell(nameof(_Die), Receivers.All, killerId, weaponType);

    [RoomMessage(From.Owner)]
    void _Die(int killerId, short weaponType)
    {
        if (dead || Zolt.BCS is not { } battle) return;
        dead = true;
        Thaw();
        Credit(killerId, battle);
        if (deadSound.Length > 0) Zolt.PlayClipAtPoint(Chance.OneOf(deadSound), Transform.Position);
        foreach (var perk in Object.AllBelow<MonsterPerk>()) perk.Object.Send(PerkOfDeath);
        if (isOwn) Leave(battle);
        mover.Slave();
        DropWeapon();
        LeaveBody(weaponType);
    }

    void Credit(int killerId, BattleControllerScript battle)
    {
        if (battle.FindPlayerById(killerId) is { } killer)
        {
            killer.YouKilledMonster(this);
            if (killer.isLocal) battle.bonusCounters.zombieKill++;
            if (killer.isLocal && monsterNum == Demon) battle.bonusCounters.demonKilled++;
        }
        if (battle.gameMode == GameMode.cooperative) battle.Object.Send(Messages.MonsterDied, this);
    }

    void Leave(BattleControllerScript battle)
    {
        if (createdFromRespawnNum != NoRespawn) battle.NO.MonsterDead(createdFromRespawnNum);
        battle.lostMonsters[onlineId] = (Transform.Position, 0);
        Call(nameof(DestroyRelayView), BeforeItGoes);
    }

    /// <summary>It had died here before the link was mended: the others may not have heard of that, nor the room that it is gone.</summary>
    void StayDead()
    {
        Tell(nameof(_Die), Receivers.Others, DamageMessage.NoKiller, (short)WeaponType.Melee);
        DestroyRelayView();
    }

    void DestroyRelayView() => Net.Destroy(Object);

    void LeaveBody(short weaponType)
    {
        if (health < TornApart && IsTornBy(weaponType) && Zolt.GPS is not { child: true }) Zolt.ASS3?.bloodGibs?.Spawn(Transform.Position);
        else if (ragdoll is not null)
        {
            var fallen = Remains.Take(ragdoll, Object);
            Scenes.Add(fallen);
            PopRigidDamageForce(fallen);
        }
        foreach (var part in Object.Children) part.ActiveSelf = false;
        getCollider()?.Destroy();
    }

    void DropWeapon()
    {
        const float lies = 1;
        if (weaponGO is not { } weapon) return;
        weapon.Transform.SetParent(null);
        weapon.SetLayerBelow(Layers.Default);
        weapon.Add(new SphereCollider { Radius = 0.15f });
        weapon.Add(new Body());
        weapon.Add(new AutoDestroyScript { timeToDestroy = lies });
    }

    static bool IsTornBy(short weaponType) =>
        weaponType == (short)WeaponType.Grenade || Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType) is { gibs: true };
}
