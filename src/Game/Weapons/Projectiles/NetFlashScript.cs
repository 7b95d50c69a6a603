using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A flash grenade: it lies for a moment, then blinds whoever it shines on.</summary>
public class NetFlashScript : NetGrenadeScript
{
    const float Fuse = 2, EyeHeight = 1;

    static readonly int eyes = Layers.Mask(Layers.Player, Layers.ThisPlayer, Layers.Vehicle);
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
        var reached = new HashSet<SceneObject>();
        foreach (var collider in near.AsSpan(0, Physics.Overlap(place, explosionRadius, near, eyes)))
            if (Blinded(collider) is { } somebody && reached.Add(somebody) && !Physics.Blocked(place, somebody.Transform.Position + new Vector3(0, EyeHeight, 0), layer))
                somebody.Send(Messages.Flash, place);
        dm = null;                       // it only blinds
        Burst(BlastRules.Effect);
    }

    /// <summary>An avatar, or the vehicle that tells those who sit in it.</summary>
    static SceneObject? Blinded(Collider collider) =>
        collider.Object.GetAbove<TransportScript>()?.Object ?? (collider.Object.GetAbove<PlayerScript>() is { dead: false } avatar ? avatar.Object : null);
}
