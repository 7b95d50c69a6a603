using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What shows the own player where a throw would come down.</summary>
static class AimAid
{
    const int Corners = 40;
    const float RingWidth = 0.08f;

    static readonly Material
        way = new(MaterialKind.Transparent) { Name = "throw", Color = Color.Hex(0xFFE9A8, 0.75f) },
        sector = new(MaterialKind.Transparent) { Name = "aim", Color = Color.Hex(0xFF8A1E, 0.3f) },
        ring = new(MaterialKind.Transparent) { Name = "blast ring", Color = Color.Hex(0xFFB02E, 0.8f) };

    public static ShootingSectorController Build(SceneObject avatar)
    {
        var line = new MeshRenderer { Enabled = false };
        var circle = new SceneObject("blast ring") { ActiveSelf = false, Parts = { new MeshRenderer { Material = ring, Mesh = Ring() } } };
        var aid = new ShootingSectorController { VisionMeshFilter = line, defeatRadius = circle, matShootingSector = sector, matThrow = way };
        avatar.Add(new SceneObject("aim aid") { Parts = { aid, new SceneObject("way") { Parts = { line } }, circle } });
        return aid;
    }

    /// <summary>Flat, with a radius of 1.</summary>
    static Mesh Ring()
    {
        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        for (var corner = 0; corner < Corners; corner++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * corner / Corners);
            var outward = new Vector3(sine, 0, cosine);
            vertices.AddRange([outward * (1 - RingWidth), outward]);
            int inner = 2 * corner, next = 2 * ((corner + 1) % Corners);
            triangles.AddRange([inner, inner + 1, next + 1, inner, next + 1, next]);
        }
        var mesh = new Mesh { Name = "ring", Vertices = [.. vertices], Triangles = [.. triangles] };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }
}
