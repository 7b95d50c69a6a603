using System.IO.Compression;

namespace Vantor.Engine.Tests;

public class PngTests
{
    static Texture Noise(int width, int height)
    {
        var random = new Random(3);
        var pixels = new Color32[width * height];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = new Color32((byte)random.Next(256), (byte)random.Next(256), (byte)random.Next(256), (byte)random.Next(4));
        return new Texture(width, height, pixels);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(37, 21)]
    public void A_picture_comes_back_with_its_four_channels_exactly(int width, int height)
    {
        var picture = Noise(width, height);
        var read = Texture.FromPng(picture.ToPng());
        Assert.NotNull(read);
        Assert.Equal((width, height), (read.Width, read.Height));
        Assert.Equal(picture.Pixels, read.Pixels);
    }

    [Fact]
    public void The_lower_left_pixel_comes_first()
    {
        // Two rows of RGB: red above, then blue.
        var file = File(1, 2, 8, 2, 0, [0, 255, 0, 0, 0, 0, 0, 255]);
        Assert.Equal([new Color32(0, 0, 255), new Color32(255, 0, 0)], Texture.FromPng(file)!.Pixels);
    }

    public static TheoryData<string, byte[], Color32[]> Kinds => new()
    {
        { "gray of 1 bit", File(3, 1, 1, 0, 0, [0, 0b1010_0000]), [Gray(255), Gray(0), Gray(255)] },
        { "gray of 4 bits", File(2, 1, 4, 0, 0, [0, 0x3F]), [Gray(51), Gray(255)] },
        { "gray of 16 bits, one of them clear", File(2, 1, 16, 0, 0, [0, 0x80, 0x80, 1, 2], ("tRNS", [1, 2])), [Gray(128), Gray(1) with { A = 0 }] },
        { "gray with alpha", File(1, 1, 8, 4, 0, [0, 7, 9]), [Gray(7) with { A = 9 }] },
        { "palette of 2 bits", File(2, 1, 2, 3, 0, [0, 0b0110_0000], ("PLTE", [1, 2, 3, 4, 5, 6, 7, 8, 9]), ("tRNS", [255, 77])),
            [new(4, 5, 6, 77), new(7, 8, 9)] },
        { "colours of 16 bits", File(1, 1, 16, 6, 0, [0, 255, 255, 0, 0, 128, 128, 1, 1]), [new(255, 0, 128, 1)] },
        { "one colour clear", File(2, 1, 8, 2, 0, [0, 1, 2, 3, 1, 2, 4], ("tRNS", [0, 1, 0, 2, 0, 3])), [new(1, 2, 3, 0), new(1, 2, 4)] },
        { "each row guessed from its neighbours", File(2, 3, 8, 0, 0, [1, 10, 5, 2, 1, 1, 3, 4, 5]),
            [Gray(9), Gray(17), Gray(11), Gray(16), Gray(10), Gray(15)] },
        { "interlaced", File(3, 3, 8, 0, 1, [0, 1, 0, 3, 0, 7, 9, 0, 2, 0, 8, 0, 4, 5, 6]),
            [Gray(7), Gray(8), Gray(9), Gray(4), Gray(5), Gray(6), Gray(1), Gray(2), Gray(3)] },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Every_kind_of_file_is_read(string kind, byte[] file, Color32[] expected)
    {
        Assert.True(expected.SequenceEqual(Texture.FromPng(file)?.Pixels ?? []), kind);
    }

    [Fact]
    public void A_damaged_file_gives_no_picture()
    {
        var whole = Noise(20, 20).ToPng();
        Assert.Null(Texture.FromPng([]));
        Assert.Null(Texture.FromPng("not a picture at all"u8.ToArray()));
        for (var length = 0; length < whole.Length; length += 13) Assert.Null(Texture.FromPng(whole[..length]));
        for (var at = 0; at < whole.Length; at += 7)
        {
            var broken = whole.ToArray();
            broken[at] ^= 0x55;
            Assert.Null(Texture.FromPng(broken));
        }
        Assert.Null(Texture.FromPng([.. whole[..8], .. whole[^12..]]));          // an end without a beginning
        Assert.Null(Texture.FromPng(File(100_000, 100_000, 8, 6, 0, [0])));
        Assert.Null(Texture.FromPng(File(2, 2, 8, 2, 0, [0, 1, 2, 3])));
        Assert.Null(Texture.FromPng(File(1, 1, 8, 3, 0, [0, 5], ("PLTE", [1, 2, 3]))));
    }

    static Color32 Gray(byte value) => new(value, value, value);

    /// <summary>A file as another program may write it.</summary>
    static byte[] File(int width, int height, byte depth, byte colorType, byte interlace, byte[] rows, params (string Kind, byte[] Data)[] chunks)
    {
        var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) zlib.Write(rows);
        var file = new MemoryStream();
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        Write("IHDR", [.. Big(width), .. Big(height), depth, colorType, 0, 0, interlace]);
        foreach (var (kind, data) in chunks) Write(kind, data);
        Write("IDAT", packed.ToArray());
        Write("IEND", []);
        return file.ToArray();

        void Write(string kind, byte[] data)
        {
            byte[] body = [.. System.Text.Encoding.ASCII.GetBytes(kind), .. data];
            file.Write([.. Big(data.Length), .. body, .. Big((int)Crc(body))]);
        }
    }

    static byte[] Big(int value) => [(byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value];

    static uint Crc(byte[] bytes)
    {
        var crc = uint.MaxValue;
        foreach (var b in bytes)
        {
            crc ^= b;
            for (var bit = 0; bit < 8; bit++) crc = (crc & 1) == 0 ? crc >> 1 : crc >> 1 ^ 0xEDB88320;
        }
        return ~crc;
    }
}
