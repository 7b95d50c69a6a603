using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Reading and writing a sheet of drawn pictures, as bundles hold them: areas of one colour with soft edges.</summary>
public class Pictures
{
    const int Size = 1024;

    readonly Texture sheet = Draw();
    byte[] file = [];

    static Texture Draw()
    {
        var pixels = new Color32[Size * Size];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (i % Size % 64 - 32, i / Size % 64 - 32);
            var edge = Math.Clamp(30 - MathF.Sqrt(x * x + y * y), 0, 1);
            pixels[i] = new Color32((byte)(i / Size / 64 * 16), (byte)(i % Size / 64 * 16), 90, (byte)(edge * 255));
        }
        return new Texture(Size, Size, pixels);
    }

    [GlobalSetup]
    public void Start() => file = sheet.ToPng();

    [Benchmark]
    public object? Read() => Texture.FromPng(file);

    [Benchmark]
    public byte[] Write() => sheet.ToPng();
}
