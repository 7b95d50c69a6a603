namespace Vantor.Rooms;

/// <summary>What went out last for an object, or came in.</summary>
sealed class StreamRecord
{
    public byte[] Bytes { get; set; } = [];
    public double SentAt { get; set; } = double.NegativeInfinity;
    public int Sender { get; set; }
    public ushort Number { get; set; }
}
