using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Draws on the ground where a shot or a throw would go: a fan that ends at walls, a line, or the flight of a grenade with the ring of its
/// blast. It shows the last one until it is cleared.
/// </summary>
public class ShootingSectorController : Component
{
    const float Gravity = 9.81f;
    const float LeastWidth = 0.1f, MarkHeight = 0.1f;
    const float EdgeThreshold = 0.5f;            // blocks between two rays that make an edge
    const int EdgePrecision = 3;

    /// <summary>The layers that end a ray.</summary>
    public int ObstacleMask = GameLayerMask.solid;

    /// <summary>Carries the mesh; rays begin where it stands.</summary>
    public required MeshRenderer VisionMeshFilter { get; init; }

    public Material? matShootingSector, matThrow;

    /// <summary>The ring of a blast, drawn for a radius of 1.</summary>
    public required SceneObject defeatRadius { get; init; }

    readonly List<Vector3> points = [];
    readonly List<int> triangles = [];
    [Fresh] Mesh? _visionMesh;

    readonly record struct RaycastData(bool Hit, Vector3 Point, float Distance, float Angle);

    public int GetMeshCountTriangles() => _visionMesh?.Triangles.Length ?? 0;

    public void ClearMesh()
    {
        if (VisionMeshFilter.Enabled) VisionMeshFilter.Enabled = false;
        if (defeatRadius.ActiveSelf) defeatRadius.ActiveSelf = false;
        if (_visionMesh is { Triangles.Length: > 0 } mesh) mesh.Triangles = [];
    }

    // ---- a shot that spreads ----

    /// <param name="MeshDensityNew">rays for each degree</param>
    /// <param name="position">where the shot begins, in the avatar's own space</param>
    public void DrawShootingSector(float VisionAngleNew, float maxDistance, float MeshDensityNew, Vector3 position, Vector3 offset)
    {
        PutAt(position);
        points.Clear();
        points.Add(Vector3.Zero);
        var steps = Math.Max(1, (int)MathF.Round(VisionAngleNew * MeshDensityNew));
        RaycastData last = default;
        for (var i = 0; i <= steps; i++)
        {
            var ray = RaycastAtAngle(VisionAngleNew * ((float)i / steps - 0.5f), maxDistance);
            if (i > 0 && (last.Hit != ray.Hit || ray.Hit && MathF.Abs(last.Distance - ray.Distance) > EdgeThreshold)) AddEdge(last, ray, maxDistance);
            AddPoint(ray.Point);
            last = ray;
        }
        triangles.Clear();
        for (var i = 1; i + 1 < points.Count; i++) triangles.AddRange([0, i, i + 1]);
        Finish(matShootingSector);
        PutAt(position + offset);
    }

    RaycastData RaycastAtAngle(float angle, float reach)
    {
        var from = VisionMeshFilter.Transform.Position;
        var way = Vector3.Transform(Transform.Forward, Angles.Rotation(0, angle));
        return Physics.Ray(from, way, out var hit, reach, ObstacleMask)
            ? new(true, hit.Point, hit.Distance, angle)
            : new(false, from + way * reach, reach, angle);
    }

    /// <summary>Halves the gap between two rays until the corner of the wall is found.</summary>
    void AddEdge(RaycastData low, RaycastData high, float reach)
    {
        for (var i = 0; i < EdgePrecision; i++)
        {
            var middle = RaycastAtAngle((low.Angle + high.Angle) / 2, reach);
            if (middle.Hit == low.Hit && MathF.Abs(low.Distance - middle.Distance) <= EdgeThreshold) low = middle;
            else high = middle;
        }
        AddPoint(low.Point);
        AddPoint(high.Point);
    }

    void AddPoint(Vector3 place) => points.Add(VisionMeshFilter.Transform.PointToLocal(place));

    // ---- a shot along a line ----

    public void DrawShootingSectorRectangle(float maxDistance, float displaceAccuracy, Vector3 position, Vector3 offset)
    {
        PutAt(position);
        var half = MathF.Max(displaceAccuracy, LeastWidth) / 2;
        var length = RaycastAtAngle(0, maxDistance).Distance;
        points.Clear();
        points.AddRange([new(-half, 0, 0), new(-half, 0, length), new(half, 0, length), new(half, 0, 0)]);
        triangles.Clear();
        triangles.AddRange([1, 2, 0, 2, 3, 0]);
        Finish(matShootingSector);
        PutAt(position + offset);
    }

    // ---- a throw ----

    /// <summary>Draws the flight of a throw. It ends at the first wall in its way.</summary>
    /// <param name="angle">radians above the ground</param>
    /// <param name="position">where the hand lets go, in the avatar's own space</param>
    /// <param name="offset">its height is that of the ground on which the throw comes down</param>
    public void DrawGranadeTrajectory(int countDivision, float speed, float angle, float widht, Vector3 position, float explosionRadius, Vector3 offset)
    {
        PutAt(position);
        var (sine, cosine) = MathF.SinCos(angle);
        var (rise, ground) = (speed * sine, offset.Y - position.Y);
        var seconds = (rise + MathF.Sqrt(MathF.Max(0, rise * rise - 2 * Gravity * ground))) / Gravity;
        points.Clear();
        triangles.Clear();
        var (at, isStopped) = (new Vector3(0, 0, -position.Z), false);          // the hand may reach into a wall
        for (var i = 0; i <= countDivision && !isStopped; i++)
        {
            var time = seconds * i / countDivision;
            var next = new Vector3(0, rise * time - Gravity * time * time / 2, speed * cosine * time);
            isStopped = IsStopped(at, ref next);
            at = next;
            points.AddRange([at with { X = widht / 2 }, at with { X = -widht / 2 }]);
            var last = 2 * i;
            if (i > 0) triangles.AddRange([last - 1, last + 1, last, last - 1, last, last - 2]);
        }
        Finish(matThrow);
        DoDefeatRadius(explosionRadius > 0, position + at, new Vector3(explosionRadius, 1, explosionRadius));
    }

    bool IsStopped(Vector3 from, ref Vector3 to)
    {
        var place = VisionMeshFilter.Transform;
        var (start, way) = (place.PointToWorld(from), place.PointToWorld(to) - place.PointToWorld(from));
        if (!Physics.Ray(start, way, out var wall, way.Length(), ObstacleMask)) return false;
        to = place.PointToLocal(wall.Point);
        return true;
    }

    public void DoDefeatRadius(bool shown, Vector3 position, Vector3 scale)
    {
        defeatRadius.ActiveSelf = shown;
        if (!shown) return;
        defeatRadius.Transform.LocalPosition = position + new Vector3(0, MarkHeight, 0);
        defeatRadius.Transform.LocalScale = scale;
    }

    // ---- the mesh ----

    void PutAt(Vector3 position) => VisionMeshFilter.Transform.LocalPosition = position;

    void Finish(Material? material)
    {
        _visionMesh ??= new Mesh { Name = "aim" };
        _visionMesh.Triangles = [];
        _visionMesh.Vertices = [.. points];
        _visionMesh.Triangles = [.. triangles];
        _visionMesh.RecalculateNormals();
        _visionMesh.RecalculateBounds();
        (VisionMeshFilter.Mesh, VisionMeshFilter.Material) = (_visionMesh, material);
        VisionMeshFilter.Enabled = true;
    }
}
