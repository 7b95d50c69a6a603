/*
 * Packs a map into one zlib stream: a six-byte header, the cells as CubeGrid.save writes them,
 * then the counted item records. Fields carry no names, so the order of the writes is the format.
 */
using System.IO.Compression;

namespace Vantor.Game;

/// <summary>Writes maps in the newest compressed format.</summary>
public static class MapWriter
{
    public static byte[] Write(int sizeX, int sizeY, int sizeZ, CubeGrid cells, IReadOnlyCollection<MapItem> items, int skybox = 0)
    {
        var bytes = new MemoryStream();
        // Disposing the writer ends the zlib stream, so the bytes are taken after this block.
        using (var file = new BinaryWriter(new ZLibStream(bytes, CompressionLevel.SmallestSize, leaveOpen: true)))
        {
            file.Write((ushort)WorldCubes.SkyboxVersion);
            // checked throws above 255, where a plain cast would store 256 as 0.
            file.Write(checked((byte)sizeX));
            file.Write(checked((byte)sizeY));
            file.Write(checked((byte)sizeZ));
            file.Write(checked((byte)skybox));
            cells.save(file);
            file.Write(items.Count);
            foreach (var item in items) Write(file, item);
            file.Write(0);               // items without a cell
        }
        return bytes.ToArray();
    }

    /// <summary>
    /// Takes 7 bytes plus the state, so 10 for a state of 3 bytes; a null state is stored as length
    /// 0.
    /// </summary>
    static void Write(BinaryWriter file, MapItem item)
    {
        file.Write((ushort)item.Number);
        file.Write(checked((byte)item.X));
        file.Write(checked((byte)item.Y));
        file.Write(checked((byte)item.Z));
        file.Write((byte)item.Rotation);
        var state = item.State ?? [];
        file.Write(checked((byte)state.Length));
        file.Write(state);
    }
}
