namespace Vantor.Rooms;

/// <summary>
/// Where the objects of a room stand: the game's scene, or a list in a test. The client says what comes, goes and is said;
/// the stage knows the objects that were placed in a scene by hand, too.
/// </summary>
public interface IRoomStage
{
    bool Knows(string template);
    IRoomView? Create(RoomObject what);
    void Remove(int viewId);
    IRoomView? Find(int viewId);
    void SetGroup(int viewId, byte group);

    /// <summary>Runs the method on every component that has it; what does not fit is logged.</summary>
    void Receive(IRoomView view, string method, object?[] arguments, MessageInfo info);
    void Read(IRoomView view, StateReader state, MessageInfo info);

    /// <summary>Once each stream interval: hands a record of every own object to <see cref="RoomClient.SendStream"/>.</summary>
    void WriteStreams(RoomClient client);
}
