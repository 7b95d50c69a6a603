using System.Buffers.Binary;
using System.IO.Compression;

namespace Vantor.Engine;

/// <summary>Writes pictures as PNG files with four straight 8-bit channels.</summary>
static class PngWriter
{
    const int Channels = 4;

    public static byte[] Write(Texture picture)
    {
        var file = new MemoryStream();
        file.Write(PngFormat.Signature);
        Span<byte> header = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header[4..], picture.Height);
        header[8] = 8;
        header[9] = PngFormat.Rgba;
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Pack(picture));
        WriteChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        var chunk = new byte[12 + data.Length];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        kind.CopyTo(chunk.AsSpan(4));
        data.CopyTo(chunk.AsSpan(8));
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(8 + data.Length), PngFormat.Check(chunk.AsSpan(4, 4 + data.Length)));
        file.Write(chunk);
    }

    /// <summary>Each byte as its difference from the guess that suits drawings and photographs alike.</summary>
    static ReadOnlySpan<byte> Pack(Texture picture)
    {
        const byte paethFilter = 4;
        var packed = new MemoryStream();
        using (var data = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            var above = new byte[picture.Width * Channels];
            var row = new byte[above.Length];
            var line = new byte[above.Length + 1];
            line[0] = paethFilter;
            for (var y = picture.Height - 1; y >= 0; y--)
            {
                System.Runtime.InteropServices.MemoryMarshal.AsBytes(picture.Pixels.AsSpan(y * picture.Width, picture.Width)).CopyTo(row);
                for (var i = 0; i < row.Length; i++)
                {
                    var (left, upLeft) = i < Channels ? (0, 0) : (row[i - Channels], above[i - Channels]);
                    line[i + 1] = (byte)(row[i] - PngFormat.Paeth(left, above[i], upLeft));
                }
                data.Write(line);
                (row, above) = (above, row);
            }
        }
        return packed.GetBuffer().AsSpan(0, (int)packed.Length);
    }
}
