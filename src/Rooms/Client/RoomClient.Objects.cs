using System.Numerics;

namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    readonly Dictionary<int, RoomObject> objects = [];
    readonly IdStock viewIds = new();

    /// <summary>Makes an object for everybody, here at once; none outside a room or for a name that is not registered.</summary>
    public IRoomView? Instantiate(string template, Vector3 position, Quaternion rotation, byte group = 0, object?[]? data = null) =>
        Create(template, position, rotation, group, data, ofRoom: false);

    /// <summary>The master makes an object that outlives him and belongs to the master of the moment.</summary>
    public IRoomView? InstantiateForRoom(string template, Vector3 position, Quaternion rotation, byte group = 0, object?[]? data = null)
    {
        if (!InRoom || IsMaster) return Create(template, position, rotation, group, data, ofRoom: true);
        Log($"Room: only the master makes objects of the room (\"{template}\").");
        return null;
    }

    IRoomView? Create(string template, Vector3 position, Quaternion rotation, byte group, object?[]? data, bool ofRoom)
    {
        if (Outside(template)) return null;
        if (!stage.Knows(template) || viewIds.Count == 0)
        {
            Log(viewIds.Count == 0 ? $"Room: no number left for \"{template}\"." : $"Room: there is no template \"{template}\".");
            return null;
        }
        var what = new RoomObject
        {
            ViewId = viewIds.Next, Template = template, Position = position, Rotation = rotation, Group = group, Data = data,
            Creator = ofRoom ? 0 : LocalPlayer.ActorNumber,
        };
        // Sent before it stands here: its first hooks may send messages through it.
        if (!Send(template, Frame.Create, packet => WriteObject(packet, what))) return null;
        viewIds.Take();
        return Place(what);
    }

    static void WriteObject(PacketWriter packet, RoomObject what)
    {
        packet.Short(what.ViewId).Bool(what.Creator == 0).Byte(what.Group).Text(what.Template).Vector(what.Position).Quaternion(what.Rotation);
        packet.Bool(what.Data is not null);
        if (what.Data is { } data) packet.Values(data);
    }

    void HearCreate(ref PacketReader content)
    {
        int viewId = content.Short();
        var creator = content.Int();
        var group = content.Byte();
        var what = new RoomObject
        {
            ViewId = viewId, Creator = creator, Group = group, IsBack = creator == LocalPlayer.ActorNumber,
            Template = content.Text(), Position = content.Vector(), Rotation = content.Quaternion(),
            Data = content.Bool() ? content.Values() : null,
        };
        if (stage.Knows(what.Template)) Place(what);
        else Log($"Room: {PlayerByActor(creator)} made \"{what.Template}\", which is no template here.");
    }

    IRoomView? Place(RoomObject what)
    {
        objects[what.ViewId] = what;
        return stage.Create(what);
    }

    /// <summary>None for objects of the scene and for numbers that mean nothing (any more).</summary>
    public RoomObject? ObjectOf(int viewId) => objects.GetValueOrDefault(viewId);

    /// <summary>Objects of the scene and of the room belong to the master of the moment.</summary>
    public Player? OwnerOf(int viewId) => ObjectOf(viewId) is { Creator: > 0 } own ? PlayerByActor(own.Creator) : Master;

    public bool Owns(int viewId) => ObjectOf(viewId) is { Creator: > 0 } own ? own.Creator == LocalPlayer.ActorNumber : IsMaster;

    /// <summary>Removes an object for everybody; only its owner can, and once is enough.</summary>
    public void Destroy(int viewId)
    {
        if (stage.Find(viewId) is null && !objects.ContainsKey(viewId)) return;
        if (Outside("a destruction")) return;
        if (!Owns(viewId))
        {
            Log($"Room: object {viewId} belongs to {OwnerOf(viewId)}.");
            return;
        }
        Send("a destruction", Frame.Destroy, packet => packet.Short(viewId));
        Remove(viewId);
    }

    /// <summary>The master's scene ends: what was destroyed in it means nothing for the next one's objects.</summary>
    public void EndScene()
    {
        if (IsMaster) Send("the scene's end", Frame.SceneEnded, static _ => { });
    }

    /// <summary>Messages and streams of the object go to those who listen to the group; group 0 is everybody.</summary>
    public void SetGroup(int viewId, byte group)
    {
        if (Owns(viewId)) Send("a group", Frame.SetGroup, packet => packet.Short(viewId).Byte(group));
    }

    /// <summary>Which groups this client listens to. An empty list to leave means all, none means none.</summary>
    public void SetGroups(byte[]? leave, byte[]? join)
    {
        if (Outside("choosing groups")) return;
        Send("the choice of groups", Frame.Subscribe, packet =>
        {
            packet.Bool(leave is not null);
            if (leave is not null) packet.Count(leave.Length).Raw(leave);
            packet.Count(join?.Length ?? 0).Raw(join);
        });
    }

    void Remove(int viewId)
    {
        objects.Remove(viewId);
        streams.Remove(viewId);
        stage.Remove(viewId);
    }

    /// <summary>The game may make new objects while these are removed.</summary>
    void RemoveObjectsOf(Player leaver)
    {
        foreach (var (viewId, what) in objects.ToArray())
            if (what.Creator == leaver.ActorNumber) Remove(viewId);
    }

    void ForgetObjects()
    {
        foreach (var viewId in objects.Keys.ToArray()) Remove(viewId);
        streams.Clear();
    }
}
