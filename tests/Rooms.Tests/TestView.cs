namespace Vantor.Rooms.Tests;

/// <summary>An object on a <see cref="TestStage"/>: remembers what reached it.</summary>
sealed class TestView(int viewId, RoomObject? what) : IRoomView
{
    public int ViewId => viewId;
    public RoomObject? What => what;

    public List<(string Method, object?[] Arguments, MessageInfo Info)> Heard { get; } = [];
    public List<(int Value, MessageInfo Info)> Streamed { get; } = [];

    public byte Group { get; set; } = what?.Group ?? 0;

    /// <summary>What its owner streams; none while there is nothing to stream.</summary>
    public int? State { get; set; }

    public int Count(string method) => Heard.Count(call => call.Method == method);
}
