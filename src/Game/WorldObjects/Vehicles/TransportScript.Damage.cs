using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Harm and death. Everybody counts the harm, so that the next master knows it; the present one alone declares the death.
partial class TransportScript
{
    const float WreckTime = 2;                   // seconds that the wreck lies there
    const float MapReturn = 60;                  // one that stands in the map itself comes back after so many
    const float Waist = 0.9f;

    public int initMaxHealth = 300;

    /// <summary>The vehicle's damage, divided by this, also strikes those who sit in it.</summary>
    public float defenceRate = 3;

    /// <summary>What the bonus for destroying a vehicle pays, as it is told over the wreck.</summary>
    public int pointsForKillMe = 30;

    /// <summary>What is left of it for a moment; parts of the same names take its pose.</summary>
    public Template? ragDoll;

    public int health { get; private set; }
    public int maxHealth { get; private set; }
    public bool isDead { get; private set; }

    SceneObject? _ragDoll;
    int lastHitBy;
    float diedAt;

    /// <summary>Called by whatever struck it, on the client that judges the hit.</summary>
    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage dm)
    {
        if (isDead) return;
        Tell(nameof(_ApplyDamage), Receivers.All, dm.damage, dm.id_killer, dm.team, dm.weaponType);
        var left = (short)(dm.damage / defenceRate);
        foreach (var occupant in left > 0 ? drivers : [])
        {
            if (!occupant.IsAlive) continue;
            var hit = dm.Clone();
            (hit.damage, hit.damageDir, hit.dist) = (left, dm.damageDir, dm.dist);
            hit.damagePos = occupant.Transform.Position + new Vector3(0, Waist, 0);
            occupant.Object.Send(Messages.Damage, hit);
        }
    }

    /// <summary>Damages the vehicle by nobody's hand, and spares those who sit in it.</summary>
    protected void Wear(int damage) => Tell(nameof(_ApplyDamage), Receivers.All, (short)damage, DamageMessage.Environment, Pawn.MonsterTeam, (short)WeaponType.Melee);

    [RoomMessage(From.Anyone)]
    public void _ApplyDamage(short damage, int id_killer, int team, short weaponType, MessageInfo info)
    {
        if (isDead || damage <= 0 || !PlayerScript.TakesPart(info)) return;
        health -= damage;
        lastHitBy = id_killer;
        if (IsMine) TendDeath();
    }

    /// <summary>A flash blinds those who sit in it.</summary>
    [Hears(Messages.Flash)]
    public void ApplyFlash(Vector3 pos)
    {
        foreach (var occupant in drivers)
            if (occupant.IsAlive) occupant.Object.Send(Messages.Flash, pos);
    }

    /// <summary>Declares the vehicle's death and removes its wreck: the duty of its owner, even if he has only just become it.</summary>
    void TendDeath()
    {
        if (!isDead)
        {
            if (health < 1) Die(lastHitBy, pointsForKillMe);
            return;
        }
        if (IsOfMap)
        {
            if (Time.Now < diedAt + MapReturn) return;
            Tell(nameof(_HereAreMyParams), Receivers.Others, transportId, Net.Client.LocalPlayer.ActorNumber, (float)maxHealth, driversId);
            TakeHealth(maxHealth);
        }
        else if (Time.Now >= diedAt + WreckTime) Net.Destroy(Object);
    }

    /// <summary>The map makes it anew on every client that comes, so the room can't destroy it.</summary>
    bool IsOfMap => view is { ViewId: >= WorldCubes.FirstViewId and <= WorldCubes.LastViewId };

    public void Die(int id_killer, int myPoints)
    {
        if (isDead) return;
        if (transportId >= 0) Zolt.BCS?.NO.TransportDead(transportId);
        Tell(nameof(_Die), Receivers.All, id_killer, myPoints);
    }

    [RoomMessage(From.Master)]
    public void _Die(int id_killer, int myPoints)
    {
        if (isDead) return;
        Blast.Show(null, Transform.Position + new Vector3(0, Waist, 0));
        if (ragDoll is { } wreck)
        {
            _ragDoll = wreck.Spawn(Transform.Position, Transform.Rotation);
            CopyTransformsRecurse(Transform, _ragDoll.Transform);
        }
        if (Zolt.BCS is { ps: { } own } battle && own.onlineId == id_killer)
        {
            battle.bonusCounters.transportKilled++;
            battle.ShowPoints(Transform.Position, myPoints);
        }
        health = 0;
        Perish();
    }

    /// <summary>Everybody gets out, and nothing of it is left to see or to touch.</summary>
    void Perish()
    {
        (isDead, diedAt) = (true, Time.Now);
        if (Zolt.BCS is { } battle) GiveUpSeat(battle);
        ExitAll();
        Show(false);
    }

    void Show(bool shown)
    {
        foreach (var part in Object.Children) part.ActiveSelf = shown;
        foreach (var collider in Object.GetAll<Collider>()) collider.Enabled = shown;
        Object.Get<Body>()?.Kinematic = !shown;
    }

    /// <summary>
    /// What the owner knows of it: a client that comes late finds a wreck gone, and what the map holds comes back to life. A hit may have overtaken his
    /// word.
    /// </summary>
    void TakeHealth(float known)
    {
        health = (int)Math.Clamp(known, 0, isDead ? maxHealth : Math.Max(0, health));
        if (health < 1 && !isDead) Perish();
        else if (health > 0 && isDead)
        {
            isDead = false;
            Show(true);
            if (_ragDoll.IsAlive) _ragDoll.Destroy();
        }
    }

    /// <summary>Lays parts as the ones of the same names lie.</summary>
    public static void CopyTransformsRecurse(Transform src, Transform dst)
    {
        dst.SetPose(src.Position, src.Rotation);
        dst.Object.Get<Body>()?.Sleep();
        foreach (var part in dst.Object.Children)
            if (src.Object.Children.FirstOrDefault(other => other.Name == part.Name) is { } known) CopyTransformsRecurse(known.Transform, part.Transform);
    }
}
