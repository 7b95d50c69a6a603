using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On an explosion: it freezes the monsters around, by the word of the client that judges it.</summary>
public class MagicFreezeScript : Component
{
    static readonly Collider[] near = new Collider[64];

    /// <summary>Blocks, and seconds.</summary>
    public float explosionRadius = 2, freezeTime = 3;

    DamageMessage? dm;

    [Hears(Messages.Charge)] public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();

    protected override void OnStart()
    {
        if (dm is not { } blast) return;
        dm = null;
        var frozen = new HashSet<Pawn>();
        foreach (var collider in near.AsSpan(0, Physics.Overlap(Transform.Position, explosionRadius, near)))
            if (collider.Object.GetAbove<Pawn>() is { } pawn && pawn.onlineId != blast.id_killer && frozen.Add(pawn))
                pawn.Object.Send(Messages.Freeze, new FreezeStruct(blast.team, freezeTime));
    }
}
