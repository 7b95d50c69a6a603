namespace Vantor.Rooms;

/// <summary>One signed-in client as the relay sees it: over a socket, or inside the same process.</summary>
abstract class Session(string userId, string version)
{
    public string UserId => userId;
    public string Version => version;
    public RoomHost? Room { get; set; }
    public Seat? Seat { get; set; }

    /// <summary>Counts that he comes into a room; false if he has done so too often of late.</summary>
    /// <param name="returns">He comes back to his seat.</param>
    public virtual bool MayEnter(bool returns, long now) => true;

    /// <summary>Reliable and in order.</summary>
    public abstract void Send(ReadOnlySpan<byte> frame);

    /// <summary>May be lost or overtaken.</summary>
    public abstract void SendLoose(ReadOnlySpan<byte> frame);

    public abstract void End(LossCause cause);
}
