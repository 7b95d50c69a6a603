using Vantor.Rooms;

namespace Vantor.Engine.Tests;

/// <summary>The other client's stage: it keeps what it hears, and has no scene.</summary>
sealed class Peer : IRoomStage
{
    public readonly Dictionary<int, RoomObject> Objects = [];
    public readonly List<int> Removed = [];
    public readonly List<string> Heard = [];
    public int Health;

    sealed record View(int ViewId) : IRoomView;

    public bool Knows(string template) => true;

    public IRoomView Create(RoomObject what)
    {
        Objects[what.ViewId] = what;
        return new View(what.ViewId);
    }

    public void Remove(int viewId)
    {
        Objects.Remove(viewId);
        Removed.Add(viewId);
    }

    public IRoomView? Find(int viewId) => viewId < 1000 || Objects.ContainsKey(viewId) ? new View(viewId) : null;
    public void SetGroup(int viewId, byte group) => Heard.Add($"group {group}");
    public void Receive(IRoomView view, string method, object?[] arguments, MessageInfo info) => Heard.Add(method);

    public void Read(IRoomView view, StateReader stream, MessageInfo info)
    {
        if (stream.NextPart()) Health = stream.ReadInt();
    }

    public void WriteStreams(RoomClient client) { }
}
