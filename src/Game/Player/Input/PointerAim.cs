using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the mouse means to an avatar: a place on its own ground, or somebody.</summary>
public static class PointerAim
{
    const int People = 1 << Layers.Player | GameLayerMask.bones | GameLayerMask.shootable;
    const int Parts = 1 << Layers.Item | GameLayerMask.bones | GameLayerMask.shootable;
    const float Roof = 8;                        // blocks above the avatar: a higher one leaves his place in sight
    const float MostRise = 3;                    // to the ground that is meant; what rises higher only hides it, unless it is a hillside

    static readonly Hit[] met = new Hit[4];

    /// <summary>The direction from the avatar to what is pointed at, as its camera sees it; always 1 long.</summary>
    public static Vector2? Way(PlayerScript avatar)
    {
        if (Target(avatar) is not { } target) return null;
        var way = target - avatar.Transform.Position;
        var seen = new Vector2(way.X, way.Z) * (avatar.team == 0 ? 1 : -1);
        return seen.LengthSquared() < 1e-6f ? null : Vector2.Normalize(seen);
    }

    /// <summary>The pointer's ray cut with the plane in which the avatar shoots.</summary>
    public static Vector3? Target(PlayerScript avatar)
    {
        if (avatar.cameraComp is not { Running: true } eye) return null;
        if (Somebody(Meet(avatar, People)) is { } somebody) return somebody.Transform.Position + new Vector3(0, PlayerScript.AimHeight, 0);
        var (origin, direction) = eye.ScreenRay(Input.Pointer);
        var height = avatar.Transform.Position.Y + PlayerScript.AimHeight;
        if (direction.Y >= 0 || origin.Y <= height) return null;
        return origin + direction * ((height - origin.Y) / direction.Y);
    }

    /// <summary>The ground that the pointer meets, be it higher or lower than the avatar's; none under a roof, which the camera would see.</summary>
    public static Vector3? Ground(PlayerScript avatar)
    {
        var feet = avatar.Transform.Position;
        if (Meet(avatar, People) is not { } met || Somebody(met) is not null || Slopes.TopOf(met) is not { } place) return null;
        if (place.Y > feet.Y + MostRise && !Slopes.LeadTo(place, feet)) return null;
        return Physics.Ray(feet + Vector3.UnitY, Vector3.UnitY, out _, Roof, GameLayerMask.solid) ? null : place;
    }

    /// <summary>
    /// Where the pointer meets a part of somebody, something that lies about, or the world. A low monster's body counts as higher than it
    /// looks: its head is met behind that, too.
    /// </summary>
    public static Hit? Part(PlayerScript avatar)
    {
        if (Meet(avatar, Parts) is not { } first) return null;
        if (first.Collider.Object.GetAbove<MonsterScript>() is not { head: { } head }) return first;
        foreach (var behind in met)
            if (behind.Collider?.Object.IsPartOf(head) == true) return behind;
        return first;
    }

    /// <summary>The first thing that the pointer meets; all of them are in the list.</summary>
    static Hit? Meet(PlayerScript avatar, int things)
    {
        if (avatar.cameraComp is not { Running: true } eye) return null;
        var (origin, direction) = eye.ScreenRay(Input.Pointer);
        return Physics.Rays(origin, direction, met, mask: things | GameLayerMask.solid) > 0 ? met[0] : null;
    }

    /// <summary>The living figure that the pointer has met. It may stand higher or lower than the plane on which the pointer aims otherwise.</summary>
    static Pawn? Somebody(Hit? met) => met?.Collider.Object.GetAbove<Pawn>() is { dead: false } somebody ? somebody : null;
}
