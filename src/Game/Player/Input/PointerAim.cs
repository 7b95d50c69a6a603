using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the mouse means to an avatar: a place on its own ground, or somebody.</summary>
public static class PointerAim
{
    const float AimHeight = 0.9f;                // above the feet
    const int People = 1 << Layers.Player | GameLayerMask.bones | GameLayerMask.shootable;

    /// <summary>From the avatar to what is pointed at, as its camera sees it; always 1 long.</summary>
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
        var (origin, direction) = eye.ScreenRay(Input.Pointer);
        if (Pointed(origin, direction, out _) is { } somebody) return somebody.Transform.Position + new Vector3(0, AimHeight, 0);
        var height = avatar.Transform.Position.Y + AimHeight;
        if (direction.Y >= 0 || origin.Y <= height) return null;
        return origin + direction * ((height - origin.Y) / direction.Y);
    }

    /// <summary>How far above his feet the pointer meets somebody; 0 if it is beside him.</summary>
    public static float HeightOn(PlayerScript avatar, Pawn somebody)
    {
        if (avatar.cameraComp is not { Running: true } eye) return 0;
        var (origin, direction) = eye.ScreenRay(Input.Pointer);
        return Physics.Ray(origin, direction, out var hit, mask: GameLayerMask.bones | GameLayerMask.shootable | GameLayerMask.solid)
            && hit.Collider.Object.GetAbove<Pawn>() == somebody ? hit.Point.Y - somebody.Transform.Position.Y : 0;
    }

    /// <summary>Who stands higher or lower is not where the plane would have him.</summary>
    static Pawn? Pointed(Vector3 origin, Vector3 direction, out Vector3 place)
    {
        var isMet = Physics.Ray(origin, direction, out var hit, mask: People | GameLayerMask.solid);
        place = hit.Point;
        return isMet && hit.Collider.Object.GetAbove<Pawn>() is { dead: false } somebody ? somebody : null;
    }
}
