namespace Vantor.Content;

/// <summary>One kind of block: its number in map files, the atlas it is drawn from, and the tile on its faces.</summary>
/// <param name="Tile">A tile shown on every face, or a row of <see cref="Vantor.Game.WorldCubes.cubesSidesTex"/> as a negative number.</param>
/// <param name="Colour">How it looks from high above, on the map's picture.</param>
public sealed record Block(int Type, string Name, int Atlas, int Tile, uint Colour);
