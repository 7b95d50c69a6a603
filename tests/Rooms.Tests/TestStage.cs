namespace Vantor.Rooms.Tests;

/// <summary>A world without a scene, on which the objects of a room stand.</summary>
sealed class TestStage : IRoomStage
{
    readonly StateWriter state = new();

    public SortedDictionary<int, TestView> Views { get; } = new() { [7] = new TestView(7, null) };      // 7 was placed by hand

    public TestView this[int viewId] => Views[viewId];

    public bool Knows(string template) => template != "unknown";

    /// <summary>What an object does as soon as it stands there.</summary>
    public Action<TestView>? Created { get; set; }

    /// <summary>What a method does when it is called.</summary>
    public Action<string>? Called { get; set; }

    public IRoomView Create(RoomObject what)
    {
        var view = Views[what.ViewId] = new TestView(what.ViewId, what);
        Created?.Invoke(view);
        return view;
    }

    public void Remove(int viewId) => Views.Remove(viewId);

    public IRoomView? Find(int viewId) => Views.GetValueOrDefault(viewId);

    public void SetGroup(int viewId, byte group) => Views.GetValueOrDefault(viewId)?.Group = group;

    public void Receive(IRoomView view, string method, object?[] arguments, MessageInfo info)
    {
        ((TestView)view).Heard.Add((method, arguments, info));
        Called?.Invoke(method);
    }

    public void Read(IRoomView view, StateReader stream, MessageInfo info)
    {
        Assert.True(stream.NextPart());
        ((TestView)view).Streamed.Add((stream.ReadInt(), info));
        Assert.False(stream.HasMore);
    }

    public void WriteStreams(RoomClient client)
    {
        foreach (var view in Views.Values)
        {
            if (view.State is not { } value || !client.Owns(view.ViewId)) continue;
            state.Clear();
            state.Write(value);
            state.EndPart();
            client.SendStream(view.ViewId, state);
        }
    }
}
