using System.Numerics;
using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>The room client that the game uses, and its ties to the scene.</summary>
public static class Net
{
    /// <summary>
    /// The objects that hear notices, each as a message named "On" and the <see cref="Notice"/>: OnJoined(), OnPlayerLeft(Player),
    /// OnRoomProperties(PropertyTable) and so on.
    /// </summary>
    static readonly List<SceneObject> targets = [];

    static Net() => Runtime.FrameBegan += static () => Client.Update();

    internal static RoomScene Stage { get; private set; } = new();

    public static RoomClient Client { get; private set; } = Begin();

    // ---- notices ----

    public static void SetTargets(params SceneObject[] only)
    {
        targets.Clear();
        targets.AddRange(only.Distinct());
    }

    public static void AddTarget(SceneObject target)
    {
        if (!targets.Contains(target)) targets.Add(target);
    }

    public static void RemoveTarget(SceneObject target) => targets.Remove(target);

    static void Tell(Notice notice, object? argument)
    {
        if (notice == Notice.Connected) Regions.Remember();
        targets.RemoveAll(static target => !target.IsAlive);
        foreach (var target in targets.ToArray())
            if (target.IsAlive) target.Send("On" + notice, argument);
    }

    // ---- objects ----

    public static NetView? Find(int viewId) => Stage.View(viewId);

    /// <summary>Lets rooms make a template by its name, until this run of the game ends.</summary>
    public static void Announce(Template template) => Stage.Announce(template);

    /// <summary>Makes an object from an announced template on all clients; its hooks have run here when this returns.</summary>
    public static SceneObject? Instantiate(string template, Vector3 position, Quaternion rotation, byte group = 0, object?[]? data = null) =>
        ObjectOf(Client.Instantiate(template, position, rotation, group, data));

    /// <summary>Likewise, by the master, an object that outlives him.</summary>
    public static SceneObject? InstantiateForRoom(string template, Vector3 position, Quaternion rotation, byte group = 0,
        object?[]? data = null) =>
        ObjectOf(Client.InstantiateForRoom(template, position, rotation, group, data));

    static SceneObject? ObjectOf(IRoomView? view) => (view as NetView)?.Object;

    /// <summary>Removes an own object on all clients, and one that the room does not know here.</summary>
    public static void Destroy(SceneObject sceneObject)
    {
        if (sceneObject.Get<NetView>() is { ViewId: > 0 } view) Client.Destroy(view.ViewId);
        else sceneObject.Destroy();
    }

    // ---- what others do wrong ----

    static Complaints complaints = NewComplaints();

    static Complaints NewComplaints() => new(Log.Warning, static () => Time.Real);

    /// <summary>Writes a line to the log, which another player's mistakes or malice must not drown.</summary>
    public static void Complain(string line) => complaints.Add(line);

    // ---- one run of the game ----

    static RoomClient Begin()
    {
        var client = new RoomClient(Stage, static () => Time.Real) { Log = Complain };
        client.Told += Tell;
        return client;
    }

    internal static void Reset()
    {
        Client.Dispose();
        targets.Clear();
        complaints = NewComplaints();
        Regions.Reset();
        Stage = new RoomScene();
        Client = Begin();
    }
}
