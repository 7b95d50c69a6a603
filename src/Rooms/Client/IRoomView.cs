namespace Vantor.Rooms;

/// <summary>An object that the clients of a room know by the same number.</summary>
public interface IRoomView
{
    int ViewId { get; }
}
