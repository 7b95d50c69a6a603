namespace Vantor.Engine;

/// <summary>
/// A surface that one can stand on in a column of the world: its height in the middle of the column and how much it rises over
/// the column along x and z. Two free cells above it are taken for granted.
/// </summary>
/// <param name="Cost">How much longer a way over it counts: 1 for firm ground.</param>
/// <param name="Ceiling">The height at which the next block hangs, where that is low enough to hit one's head on a step.</param>
public readonly record struct Floor(float Height, float RiseX = 0, float RiseZ = 0, float Cost = 1, float Ceiling = float.PositiveInfinity)
{
    /// <summary>The height at a place given from the middle of the column.</summary>
    public float At(float x, float z) => Height + RiseX * x + RiseZ * z;
}
