using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Helpers for trees of scene objects, and what walls leave of an explosion.</summary>
public static class GameUtils
{
    /// <summary>Shared by all rays, which are asked one after the other.</summary>
    static readonly Hit[] hits = new Hit[64];

    const float GrazingAngle = 80, ObliqueAngle = 50, CloseToBlast = 1;

    // ---- trees ----

    public static void SetLayersRecursively(Transform trans, int lid) => trans.Object.SetLayerBelow(lid);
    public static void SetLayersRecursively(Transform trans, string name) => SetLayersRecursively(trans, Layers.Named(name));
    public static void ChangeLayersRecursively(Transform trans, string name) => SetLayersRecursively(trans, name);

    /// <summary>Everything below, but not the object itself.</summary>
    public static void SetChildLayersRecursively(Transform trans, string name)
    {
        foreach (var child in trans.Object.Children) SetLayersRecursively(child.Transform, name);
    }

    /// <summary>Moves from one layer to another what is on it.</summary>
    public static void ChangeLayersRecursively(Transform trans, string src, string dst)
    {
        if (trans.Object.Layer == Layers.Named(src)) trans.Object.Layer = Layers.Named(dst);
        foreach (var child in trans.Object.Children) ChangeLayersRecursively(child.Transform, src, dst);
    }

    /// <summary>Itself first, then depth first; inactive ones too.</summary>
    public static Transform? FindChildRecursively(Transform trans, string name) => FindGORecursively(trans, name)?.Transform;

    public static SceneObject? FindGORecursively(Transform transform, string v) => transform.Object.Find(v);

    public static Transform? FindLayerRecursively(Transform trans, int lid)
    {
        if (trans.Object.Layer == lid) return trans;
        foreach (var child in trans.Object.Children)
            if (FindLayerRecursively(child.Transform, lid) is { } found) return found;
        return null;
    }

    public static Transform? FindLayersRecursively(Transform trans, string name) => FindLayerRecursively(trans, Layers.Named(name));

    public static void HideRenderer(SceneObject go, bool b)
    {
        foreach (var component in go.AllBelow<Component>())
            if (component is MeshRenderer or QuadRenderer) component.Enabled = !b;
    }

    // ---- rays ----

    /// <summary>The first hit that is not on the caster.</summary>
    public static bool RaycastOther(Pawn caster, Vector3 origin, Vector3 direction, out Hit hitInfo, float maxDistance, int layerMask)
    {
        foreach (var hit in hits.AsSpan(0, Physics.Rays(origin, direction, hits, maxDistance, layerMask)))
        {
            if (caster.IsOwn(hit.Collider.Object)) continue;
            hitInfo = hit;
            return true;
        }
        hitInfo = default;
        return false;
    }

    /// <summary>The distance of a place from a line whose direction has the length 1.</summary>
    public static float DistanceToLine(Vector3 origin, Vector3 direction, Vector3 point) => Vector3.Cross(direction, point - origin).Length();

    /// <summary>
    /// What the walls between a blast and its target leave of its damage: nothing behind one that stands across, half behind an
    /// oblique one; those that are only grazed don't count.
    /// </summary>
    public static float ExplosionRaycast(Vector3 pos, Vector3 dst, float normalDamage)
    {
        var way = dst - pos;
        var length = way.Length();
        if (length == 0) return normalDamage;
        foreach (var wall in hits.AsSpan(0, Physics.Rays(pos, way, hits, length, Layers.Mask(Layers.World))))
        {
            var angle = Angles.Between(way, -wall.Normal);
            if (angle >= GrazingAngle) continue;
            if (angle <= ObliqueAngle || wall.Distance <= CloseToBlast) return 0;
            normalDamage /= 2;
        }
        return normalDamage;
    }

    /// <summary>RRGGBB, as the codes in labels take it.</summary>
    public static string HexColor(Color color)
    {
        Color32 bytes = color;
        return $"{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}";
    }
}
