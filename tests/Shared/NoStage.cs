using Vantor.Rooms;

namespace Vantor;

/// <summary>A room client's place for objects, where none ever stand.</summary>
sealed class NoStage : IRoomStage
{
    public bool Knows(string template) => false;
    public IRoomView? Create(RoomObject what) => null;
    public void Remove(int viewId) { }
    public IRoomView? Find(int viewId) => null;
    public void SetGroup(int viewId, byte group) { }
    public void Receive(IRoomView view, string method, object?[] arguments, MessageInfo info) { }
    public void Read(IRoomView view, StateReader state, MessageInfo info) { }
    public void WriteStreams(RoomClient client) { }
}
