using System.Diagnostics;
using System.Numerics;

namespace Vantor.Rooms.Tests;

/// <summary>A client with its stage, and everything that it was told.</summary>
sealed class TestClient : IDisposable
{
    /// <param name="pace">How fast the client's own clock goes. Its packets and streams keep their rate.</param>
    public TestClient(string id, double pace = 1)
    {
        var watch = Stopwatch.StartNew();
        Client = new RoomClient(Stage, () => watch.Elapsed.TotalSeconds * pace)
        {
            SendRate = (int)(200 / pace), StreamRate = (int)(20 / pace), Log = Log.Add,
        };
        Client.LocalPlayer.Name = id;
        Client.Told += (notice, argument) => Told.Add((notice, argument));
        Client.EventRaised += Events.Add;
    }

    public TestStage Stage { get; } = new();
    public RoomClient Client { get; }
    public List<(Notice Notice, object? Argument)> Told { get; } = [];
    public List<RoomEvent> Events { get; } = [];
    public List<string> Log { get; } = [];

    public Player Me => Client.LocalPlayer;
    public Room Room => Client.Room ?? throw new InvalidOperationException($"{Me} is in no room.");

    public int Count(Notice notice) => Told.Count(told => told.Notice == notice);
    public IEnumerable<T> Arguments<T>(Notice notice) => Told.Where(told => told.Notice == notice).Select(told => told.Argument).OfType<T>();

    public TestView Make(string template, byte group = 0, params object?[] data) =>
        Client.Instantiate(template, new Vector3(1, 2, 3), Quaternion.Identity, group, data) as TestView
        ?? throw new InvalidOperationException(string.Join('\n', Log));

    public void Dispose() => Client.Dispose();
}
