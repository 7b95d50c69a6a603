using System.Buffers.Binary;

namespace Vantor.Engine;

/// <summary>Reads WAV files of whole or floating-point samples and mixes their channels into one.</summary>
static class WavReader
{
    const int WholeNumbers = 1, FloatingPoint = 3, Extended = 0xFFFE;

    /// <summary>The sound, or none if the file is damaged or of another kind.</summary>
    public static SoundClip? Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8)) return null;
        int kind = 0, channels = 0, rate = 0, bits = 0;
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            var data = rest.Slice(8, length);
            if (rest.StartsWith("fmt "u8))
            {
                if (length < 16) return null;
                kind = BinaryPrimitives.ReadUInt16LittleEndian(data);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(data[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(data[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(data[14..]);
                if (kind == Extended && length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(data[24..]);
            }
            if (rest.StartsWith("data"u8)) return Decode(name, data, kind, channels, rate, bits);
            rest = rest[Math.Min(rest.Length, 8 + length + length % 2)..];
        }
        return null;
    }

    static SoundClip? Decode(string name, ReadOnlySpan<byte> data, int kind, int channels, int rate, int bits)
    {
        var known = kind == WholeNumbers && bits is 8 or 16 or 24 or 32 || kind == FloatingPoint && bits == 32;
        if (!known || channels == 0 || rate <= 0) return null;
        var size = bits / 8;
        var samples = new float[data.Length / (size * channels)];
        for (var i = 0; i < samples.Length; i++)
        {
            for (var channel = 0; channel < channels; channel++)
                samples[i] += Sample(data[((i * channels + channel) * size)..], kind, bits) / channels;
        }
        return new SoundClip(name, rate, samples);
    }

    static float Sample(ReadOnlySpan<byte> at, int kind, int bits) => bits switch
    {
        8 => (at[0] - 128) / 128f,
        16 => BinaryPrimitives.ReadInt16LittleEndian(at) / 32768f,
        24 => (at[0] << 8 | at[1] << 16 | at[2] << 24) / 2147483648f,
        _ => kind == FloatingPoint ? Possible(BinaryPrimitives.ReadSingleLittleEndian(at)) : BinaryPrimitives.ReadInt32LittleEndian(at) / 2147483648f,
    };

    /// <summary>A sample that is a number: any other would silence the mixer for good.</summary>
    static float Possible(float sample) => float.IsNaN(sample) ? 0 : Math.Clamp(sample, -1, 1);
}
