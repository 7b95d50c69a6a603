namespace Vantor.Game;

/// <summary>A map item as a map file names it.</summary>
/// <param name="Number">Which template it is made from.</param>
/// <param name="Rotation">Its forward axis: 0 +z, 1 +x, 2 -x, 3 -z, 4 up, 5 down.</param>
/// <param name="State">The record that the item itself reads, at most 255 bytes.</param>
public sealed record MapItem(int Number, int X, int Y, int Z, int Rotation = 0, byte[]? State = null);
