namespace Vantor.Rooms;

/// <summary>Who sent a message, when, and through which object.</summary>
/// <param name="Time">The room's clock in ms when it was sent.</param>
public readonly record struct MessageInfo(Player? Sender, int Time, IRoomView? View)
{
    public double Seconds => Time / 1000.0;
}
