using System.Numerics;
using System.Runtime.CompilerServices;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Somebody in a battle's room without a battle: he says what he wants, also in the name of others.</summary>
sealed class Intruder : IRoomStage, IDisposable
{
    public Intruder(Timeline time, string id, string name)
    {
        Client = new RoomClient(this, () => time.Now / 1000) { Log = Log.Add, SendRate = 100 };
        Client.LocalPlayer.Name = name;
        Client.Connect(new Line(time).WayOf(id), "1");
    }

    public RoomClient Client { get; }
    public List<string> Log { get; } = [];

    /// <summary>The calls that other clients have made through any object.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>The room that he makes, and decides on; without it he goes to the one that is there.</summary>
    public string? OwnRoom { get; init; }

    /// <summary>The options with which he makes it.</summary>
    public RoomOptions Options { get; init; } = BattleClient.Options;

    /// <summary>The number of a grenade that the intruder has made.</summary>
    public int Charge { get; set; }

    /// <summary>The place where the intruder's victim stands.</summary>
    public Vector3 Near { get; set; }

    /// <summary>One frame; true while he is in the room.</summary>
    public bool Play()
    {
        if (Client.InLobby && OwnRoom is { } name) Client.JoinOrCreate(name, Options);
        else if (Client.InLobby && Client.Rooms.Count > 0) Client.Join(Client.Rooms[0].Name);
        Client.Update();
        return Client.InRoom;
    }

    /// <summary>Calls a method of any object, whoever owns it.</summary>
    public void Say(int viewId, string method, params object?[] arguments) => Client.Send(new View(viewId), method, Receivers.Others, arguments);

    /// <summary>Says what concerns the battle as a whole.</summary>
    public void Call(string name, params object?[] arguments) => Client.Raise(NetworkObject.RPCEVENT, new object?[] { NumberOf(name), arguments });

    /// <summary>Somebody has said this of the battle as a whole.</summary>
    public static bool IsCall(RoomEvent raised, string name) =>
        raised is { Code: NetworkObject.RPCEVENT, Content: object?[] and [int number, ..] } && number == NumberOf(name);

    /// <summary>Such a call travels by its place in a list.</summary>
    static int NumberOf(string name) => Array.IndexOf(Calls(), name) is >= 0 and var number ? number : throw new ArgumentException($"No battle knows the call '{name}'.");

    [UnsafeAccessor(UnsafeAccessorKind.StaticField, Name = "calls")]
    static extern ref string[] Calls(NetworkObject? hub = null);

    public void Dispose() => Client.Dispose();

    sealed record View(int ViewId) : IRoomView;

    bool IRoomStage.Knows(string template) => true;
    IRoomView IRoomStage.Create(RoomObject what) => new View(what.ViewId);
    void IRoomStage.Remove(int viewId) { }
    IRoomView IRoomStage.Find(int viewId) => new View(viewId);
    void IRoomStage.SetGroup(int viewId, byte group) { }
    void IRoomStage.Receive(IRoomView view, string method, object?[] arguments, MessageInfo info) => Heard.Add(method);
    void IRoomStage.Read(IRoomView view, StateReader state, MessageInfo info) { }
    void IRoomStage.WriteStreams(RoomClient client) => Stream?.Invoke(client);

    public Action<RoomClient>? Stream { get; set; }
}
