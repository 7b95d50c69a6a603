using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Whatever can be hurt: avatars, monsters, turrets, corpses.</summary>
public abstract partial class Pawn : Component
{
    public const int Local = 0, Remote = 1, MonsterTeam = 99;

    /// <summary>0 if this machine's player is it; 1 for everybody else, also for the bots that this machine runs.</summary>
    public int type = -1;

    /// <summary>The number of its view in the room.</summary>
    public int onlineId;

    public bool dead;

    /// <summary>What a hit shows: blood for 0, sparks for anything else.</summary>
    public int bloodType;

    Collider? _col;

    public NetView? view => Object.Get<NetView>();

    public virtual int getTeam() => MonsterTeam;
    public virtual bool isOnGround() => false;

    /// <summary>Tells the attacker that he has hurt somebody.</summary>
    public virtual void DamageOther(Pawn other) { }

    public virtual Vector3 getVelocity() => Vector3.Zero;
    public virtual Collider? getCollider() => _col ??= Object.Get<Collider>();

    /// <summary>A part of its body, or of the vehicle that carries it: what it shoots or throws begins there and passes.</summary>
    public virtual bool IsOwn(SceneObject thing) => thing.IsPartOf(Object);

    /// <summary>The colliders of its body, or of the vehicle that carries it.</summary>
    protected virtual IEnumerable<Collider> Body => getCollider() is { } own ? [own] : [];

    /// <summary>Lets something that flies by itself pass through the body that throws it; returns the colliders that it passes.</summary>
    public Collider[] Release(Collider projectile)
    {
        Collider[] passed = [.. Body];
        foreach (var own in passed) Physics.Ignore(projectile, own);
        return passed;
    }

    /// <summary>The point of it that is nearest to a place.</summary>
    public Vector3 ClosestPoint(Vector3 position) => getCollider()?.ClosestPoint(position) ?? Transform.Position;

    /// <summary>Calls one of its room messages; outside a room it runs here alone.</summary>
    protected void Tell(string method, Receivers to, params object?[] arguments) => RoomThing.Tell(this, method, to, arguments);
}
