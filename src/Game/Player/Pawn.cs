using System.Numerics;
using Vantor.Engine;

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

    /// <summary>Frost holds it.</summary>
    public bool freezed;

    /// <summary>0 bleeds, anything else gives off sparks.</summary>
    public int bloodType;

    Collider? _col;

    public NetView? view => Object.Get<NetView>();

    public virtual int getTeam() => MonsterTeam;
    public virtual bool isOnGround() => false;

    /// <summary>It has hurt somebody.</summary>
    public virtual void DamageOther(Pawn other) { }

    public virtual Vector3 getVelocity() => Vector3.Zero;
    public virtual Collider? getCollider() => _col ??= Object.Get<Collider>();
}
