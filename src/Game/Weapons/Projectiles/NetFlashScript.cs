using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A flash grenade: it lies for a moment, then blinds whoever it shines on.</summary>
public class NetFlashScript : NetGrenadeScript
{
    const float Fuse = 2, EyeHeight = 1;

    static readonly Collider[] near = new Collider[64];

    /// <summary>What hides one from the flash.</summary>
    public int layer = GameLayerMask.solid;

    protected override void OnStart()
    {
        if (IsMine) Call(nameof(Detonate), Fuse);
    }

    protected override void OnCollisionEnter(Collision collision) { }

    public override void Detonate()
    {
        if (detonated || !IsMine) return;
        var place = Transform.Position;
        var blinded = new HashSet<PlayerScript>();
        foreach (var collider in near.AsSpan(0, Physics.Overlap(place, explosionRadius, near, GameLayerMask.player | GameLayerMask.this_player)))
            if (collider.Object.GetAbove<PlayerScript>() is { dead: false } player && blinded.Add(player)
                && !Physics.Blocked(place, player.Transform.Position + new Vector3(0, EyeHeight, 0), layer))
                player.Object.Send(Messages.Flash, place);
        dm = null;                       // it only blinds
        Burst(BlastRules.Effect);
    }
}
