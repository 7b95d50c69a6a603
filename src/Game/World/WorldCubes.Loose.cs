using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    /// <summary>
    /// Takes the blocks of a box out of the world and gives what draws them, around a place and in full sun light. For map items, which
    /// read their records before the world is lit and drawn.
    /// </summary>
    public List<MeshRenderer> TakeOut(MapBox box, Vector3 place)
    {
        var (drawing, taken, sun) = (new GeometryGenerator(), new List<MeshRenderer>(), SunColour);
        drawing.CollectBox(this, box);
        for (var atlas = 0; atlas < BlockAssets.Atlases; atlas++)
        {
            var drawn = atlas == BlockAssets.TransparentAtlas ? CubeDrawTypes.transparent : CubeDrawTypes.solid;
            if (drawing.RefreshMesh(this, place, drawn, atlas) is not { } mesh) continue;
            mesh.Colors = [.. Enumerable.Repeat<Color32>(new Color(sun.X, sun.Y, sun.Z), mesh.Vertices.Length)];
            taken.Add(new MeshRenderer { Mesh = mesh, Material = BlockWorld.ASS?.cubesMat[atlas] });
        }
        foreach (var (x, y, z) in box.Cells)
        {
            if (!IsInWorld(x, y, z)) continue;
            _cubegrid.set(x, y, z, 0, 0);
            cubes[x, y, z] = CubePhys.air;
        }
        return taken;
    }
}
