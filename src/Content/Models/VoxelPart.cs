using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>One rigid piece of a drawn model: a grid of coloured cells that hangs on a joint.</summary>
/// <param name="Parent">The part it hangs on; none for the model itself.</param>
/// <param name="Joint">Where it turns, in cells from the parent's joint.</param>
/// <param name="Corner">The lowest corner of its grid, in cells from its own joint.</param>
/// <param name="Cells">By x, y, z; alpha 0 is empty.</param>
public sealed record VoxelPart(string Name, string? Parent, Vector3 Joint, Vector3 Corner, Color32[,,] Cells)
{
    public Color32 At(int x, int y, int z) =>
        x < 0 || y < 0 || z < 0 || x >= Cells.GetLength(0) || y >= Cells.GetLength(1) || z >= Cells.GetLength(2) ? default : Cells[x, y, z];

    /// <summary>The visible faces.</summary>
    public Mesh Mesh(float cell)
    {
        var mesh = new VoxelMesh(this, cell);
        for (var axis = 0; axis < 3; axis++)
            foreach (var outward in new[] { 1, -1 }) mesh.AddSides(axis, outward);
        return mesh.Finish();
    }
}
