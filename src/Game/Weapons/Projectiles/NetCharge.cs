using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// An explosive that the room knows: its owner flies it and decides when it bursts; the others see it go the same way and burst where he
/// says.
/// </summary>
public abstract class NetCharge : RoomThing, IStreamed
{
    const float MostAstray = 1;                  // blocks by which a copy may leave its original's way

    public Template? explosion;

    /// <summary>Blocks.</summary>
    public float explosionRadius = 4;

    protected DamageMessage? dm;                 // none on all clients but the owner's
    protected bool detonated;
    bool hasBurst;                               // as everybody has seen it
    Collider[] passed = [];                      // the colliders of the body that threw it

    [Hears(Messages.Charge)] public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();

    /// <summary>Lets the charge pass through the body that throws it.</summary>
    public void IgnoreCollision(Pawn owner)
    {
        if (Object.Get<Collider>() is { } own) passed = owner.Release(own);
    }

    protected override void OnDisable()
    {
        if (Object.Get<Collider>() is not { } own) return;
        foreach (var thrower in passed) Physics.Ignore(own, thrower, false);
        passed = [];
    }

    // ---- the end ----

    /// <summary>Hurts, and tells everybody where.</summary>
    protected void Burst(BlastRules rules)
    {
        if (detonated || !IsMine) return;
        detonated = true;
        if (dm is not null) Blast.Hurt(Transform.Position, explosionRadius, dm, rules);
        Tell(nameof(_Explode), Receivers.All, Transform.Position);
    }

    [RoomMessage(From.Owner)]
    public void _Explode(Vector3 place)
    {
        if (hasBurst) return;
        hasBurst = true;
        Blast.Show(explosion, place, dm);
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }

    // ---- the way ----

    public void WriteState(StateWriter state)
    {
        state.Write(Transform.Position);
        state.Write(Transform.Rotation);
    }

    /// <summary>The copy flies by itself and only returns to the way when it has left it.</summary>
    public virtual void ReadState(StateReader state, MessageInfo info)
    {
        var place = state.ReadVector();
        var turn = state.ReadQuaternion();
        if (Vector3.Distance(place, Transform.Position) > MostAstray) Transform.SetPose(place, turn);
    }
}
