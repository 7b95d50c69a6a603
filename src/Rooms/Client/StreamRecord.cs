namespace Vantor.Rooms;

/// <summary>What went out last for an object, or came in.</summary>
sealed class StreamRecord
{
    byte[] buffer = [];
    int length;

    public ReadOnlySpan<byte> Bytes => buffer.AsSpan(0, length);
    public double SentAt { get; set; } = double.NegativeInfinity;
    public int Sender { get; set; }
    public ushort Number { get; set; }

    public void Remember(ReadOnlySpan<byte> sent)
    {
        if (sent.Length > buffer.Length) buffer = new byte[sent.Length];
        sent.CopyTo(buffer);
        length = sent.Length;
    }
}
