using System.Buffers.Binary;

namespace Vantor.Content.Build;

/// <summary>Writes 16-bit sound files of one channel.</summary>
static class Wav
{
    public static byte[] Write(float[] samples)
    {
        var file = new byte[44 + samples.Length * 2];
        "RIFF"u8.CopyTo(file);
        Number(4, file.Length - 8);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        Number(16, 16);
        Number(20, 1 | 1 << 16);                 // plain samples, one channel
        Number(24, Take.Rate);
        Number(28, Take.Rate * 2);
        Number(32, 2 | 16 << 16);
        "data"u8.CopyTo(file.AsSpan(36));
        Number(40, samples.Length * 2);
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + i * 2), sample);
        }
        return file;

        void Number(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
    }
}
