namespace Vantor.Engine;

/// <summary>What paths are built from: a grid of columns, each one unit wide around a whole number.</summary>
public interface IWalkableWorld
{
    int SizeX { get; }
    int SizeZ { get; }

    /// <summary>Adds the floors of a column, the lowest first.</summary>
    void Floors(int x, int z, List<Floor> floors);
}
