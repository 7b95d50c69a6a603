using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Reads PNG files of every colour type, depth and interlacing into straight 8-bit channels, the bottom row first.</summary>
sealed class PngReader
{
    const long MostPixels = 1 << 26;     // a small file can claim to be a huge picture

    static readonly (int X, int Y, int StepX, int StepY)[] wholePicture = [(0, 0, 1, 1)];
    static readonly (int X, int Y, int StepX, int StepY)[] interlacedPasses =
        [(0, 0, 8, 8), (4, 0, 8, 8), (0, 4, 4, 8), (2, 0, 4, 4), (0, 2, 2, 4), (1, 0, 2, 2), (0, 1, 1, 2)];

    readonly MemoryStream packed = new();
    int width, height, depth, colorType, channels;
    bool interlaced;
    Color32[] palette = [];
    int[]? transparent;                  // the one gray or colour that counts as clear
    Color32[] pixels = [];

    /// <summary>The picture, or none if the file is damaged or no PNG at all.</summary>
    public static Texture? Read(byte[] file)
    {
        try { return new PngReader().Decode(file); }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException or ArgumentException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    Texture Decode(ReadOnlySpan<byte> file)
    {
        Require(file.StartsWith(PngFormat.Signature));
        ReadChunks(file[PngFormat.Signature.Length..]);
        Require(width > 0);              // there was a header
        packed.Position = 0;
        using var data = new ZLibStream(packed, CompressionMode.Decompress);
        pixels = new Color32[width * height];
        foreach (var pass in interlaced ? interlacedPasses : wholePicture) ReadPass(data, pass);
        return new Texture(width, height, pixels);
    }

    static void Require(bool condition)
    {
        if (!condition) throw new InvalidDataException();
    }

    void ReadChunks(ReadOnlySpan<byte> rest)
    {
        while (true)
        {
            var length = PngFormat.Int(rest);
            Require(length >= 0 && length <= rest.Length - 12);
            Require(PngFormat.Check(rest[4..(8 + length)]) == (uint)PngFormat.Int(rest[(8 + length)..]));
            var kind = rest[4..8];
            var data = rest[8..(8 + length)];
            rest = rest[(12 + length)..];
            if (kind.SequenceEqual("IHDR"u8)) ReadHeader(data);
            else if (kind.SequenceEqual("PLTE"u8)) ReadPalette(data);
            else if (kind.SequenceEqual("tRNS"u8)) ReadTransparency(data);
            else if (kind.SequenceEqual("IDAT"u8)) packed.Write(data);
            else if (kind.SequenceEqual("IEND"u8)) return;
        }
    }

    void ReadHeader(ReadOnlySpan<byte> data)
    {
        (width, height, depth, colorType) = (PngFormat.Int(data), PngFormat.Int(data[4..]), data[8], data[9]);
        Require(width > 0 && height > 0 && (long)width * height <= MostPixels);
        Require(data[10] == 0 && data[11] == 0 && data[12] <= 1);
        interlaced = data[12] == 1;
        channels = colorType switch
        {
            PngFormat.Gray or PngFormat.Palette => 1,
            PngFormat.GrayAlpha => 2,
            PngFormat.Rgb => 3,
            PngFormat.Rgba => 4,
            _ => throw new InvalidDataException(),
        };
        Require(depth is 8 || depth is 16 && colorType != PngFormat.Palette || depth is 1 or 2 or 4 && channels == 1);
    }

    void ReadPalette(ReadOnlySpan<byte> data)
    {
        palette = new Color32[data.Length / 3];
        for (var i = 0; i < palette.Length; i++) palette[i] = new Color32(data[i * 3], data[i * 3 + 1], data[i * 3 + 2]);
    }

    void ReadTransparency(ReadOnlySpan<byte> data)
    {
        if (colorType == PngFormat.Palette)
        {
            for (var i = 0; i < Math.Min(data.Length, palette.Length); i++) palette[i] = palette[i] with { A = data[i] };
            return;
        }
        if (colorType is not (PngFormat.Gray or PngFormat.Rgb)) return;
        transparent = new int[channels];
        for (var i = 0; i < channels; i++) transparent[i] = data[i * 2] << 8 | data[i * 2 + 1];
    }

    void ReadPass(Stream data, (int X, int Y, int StepX, int StepY) pass)
    {
        var columns = (width - pass.X + pass.StepX - 1) / pass.StepX;
        var rows = (height - pass.Y + pass.StepY - 1) / pass.StepY;
        if (columns <= 0 || rows <= 0) return;
        var isStoredAsKept = colorType == PngFormat.Rgba && depth == 8 && !interlaced;
        var pixelSize = Math.Max(1, channels * depth / 8);
        var row = new byte[(columns * channels * depth + 7) / 8];
        var above = new byte[row.Length];
        for (var y = 0; y < rows; y++)
        {
            var filter = data.ReadByte();
            data.ReadExactly(row);
            Unfilter(filter, row, above, pixelSize);
            var line = (height - 1 - (pass.Y + y * pass.StepY)) * width + pass.X;
            if (isStoredAsKept) MemoryMarshal.Cast<byte, Color32>(row).CopyTo(pixels.AsSpan(line));
            else for (var x = 0; x < columns; x++) pixels[line + x * pass.StepX] = Pixel(row, x);
            (row, above) = (above, row);
        }
    }

    /// <summary>
    /// Adds to each byte what was guessed from its neighbours: the left one, the upper one, their mean or the best of three.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]           // else the first pictures cost a page a frame or two
    static void Unfilter(int filter, byte[] row, byte[] above, int pixelSize)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                for (var i = pixelSize; i < row.Length; i++) row[i] += row[i - pixelSize];
                break;
            case 2:
                for (var i = 0; i < row.Length; i++) row[i] += above[i];
                break;
            case 3:
                for (var i = 0; i < pixelSize; i++) row[i] += (byte)(above[i] / 2);
                for (var i = pixelSize; i < row.Length; i++) row[i] += (byte)((row[i - pixelSize] + above[i]) / 2);
                break;
            case 4:
                for (var i = 0; i < pixelSize; i++) row[i] += above[i];
                for (var i = pixelSize; i < row.Length; i++)
                    row[i] += (byte)PngFormat.Paeth(row[i - pixelSize], above[i], above[i - pixelSize]);
                break;
            default:
                throw new InvalidDataException();
        }
    }

    Color32 Pixel(byte[] row, int x)
    {
        var first = Sample(row, x * channels);
        if (colorType == PngFormat.Palette) return palette[first];
        if (colorType is PngFormat.Gray or PngFormat.GrayAlpha)
        {
            var gray = Byte(first);
            var alpha = colorType == PngFormat.GrayAlpha ? Byte(Sample(row, x * channels + 1)) : transparent?[0] == first ? 0 : 255;
            return new Color32((byte)gray, (byte)gray, (byte)gray, (byte)alpha);
        }
        var (second, third) = (Sample(row, x * channels + 1), Sample(row, x * channels + 2));
        var opacity = colorType == PngFormat.Rgba ? Byte(Sample(row, x * channels + 3))
            : transparent is [var r, var g, var b] && (r, g, b) == (first, second, third) ? 0 : 255;
        return new Color32((byte)Byte(first), (byte)Byte(second), (byte)Byte(third), (byte)opacity);
    }

    int Sample(byte[] row, int index)
    {
        if (depth == 8) return row[index];
        if (depth == 16) return row[index * 2] << 8 | row[index * 2 + 1];
        var bit = index * depth;
        return row[bit / 8] >> 8 - depth - bit % 8 & (1 << depth) - 1;
    }

    /// <summary>A sample stretched or shrunk to 8 bits.</summary>
    int Byte(int sample) => (sample * 255 + ((1 << depth) - 1) / 2) / ((1 << depth) - 1);
}
