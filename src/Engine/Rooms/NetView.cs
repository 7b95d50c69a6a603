using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>Makes its object known to all clients of the room, under one number and with one owner.</summary>
public sealed class NetView : Component, IRoomView
{
    byte group;

    /// <summary>1 to 999 for an object that is placed in a scene, fixed in its tree; the room numbers the others.</summary>
    public int ViewId { get; set; }

    /// <summary>
    /// So many of these one other player can have here at once, and fewer beside other things of his: he could fill the room until nobody's
    /// picture moves.
    /// </summary>
    public int MostOfOne { get; set; } = 128;

    /// <summary>Each belongs to the player who made it, and none to the room, whose next master would steer it beside his own.</summary>
    public bool IsPersonal { get; set; }

    /// <summary>What its maker sent along; none for objects of the scene.</summary>
    public object?[]? Data { get; private set; }

    /// <summary>
    /// Actor number of the player whose object it is, also after he has gone; 0 for objects of the scene and of the room.
    /// </summary>
    public int Creator { get; private set; }

    /// <summary>
    /// The components whose state is streamed, in this order. Left empty, it is every <see cref="IStreamed"/> of the object.
    /// </summary>
    public List<Component> Observed { get; } = [];

    /// <summary>Objects of the scene and of the room belong to the master of the moment.</summary>
    public Player? Owner => Creator > 0 ? Net.Client.PlayerByActor(Creator) : Net.Client.Master;
    public bool IsMine => Creator > 0 ? Creator == Net.Client.LocalPlayer.ActorNumber : Net.Client.IsMaster;

    /// <summary>Only clients that listen to this group get the object's messages and streams; 0 reaches everybody. The owner sets it for all.</summary>
    public byte Group
    {
        get => group;
        set
        {
            if (group == value || !IsMine) return;
            group = value;
            Net.Client.SetGroup(ViewId, value);
        }
    }

    /// <summary>Calls a method of the object's components on the clients that are meant.</summary>
    public void Send(string method, Receivers to, params object?[] arguments) => Net.Client.Send(this, method, to, arguments);
    public void Send(string method, Player to, params object?[] arguments) => Net.Client.Send(this, method, to, arguments);

    internal void Describe(RoomObject what)
    {
        ViewId = what.ViewId;
        Data = what.Data;
        Creator = what.Creator;
        group = what.Group;
    }

    internal void HearGroup(byte value) => group = value;

    protected override void OnCreate()
    {
        if (ViewId != 0 && !Net.Stage.Enter(this)) StandAlone();
        if (Observed.Count > 0) return;
        foreach (var component in Object.GetAll<Component>())
            if (component is IStreamed) Observed.Add(component);
    }

    /// <summary>A copy of an object of the room is not another one.</summary>
    void StandAlone()
    {
        Log.Info($"Room: '{Object.Name}' has the number of '{Net.Find(ViewId)?.Object.Name}' and stays without one.");
        (ViewId, Creator) = (0, 0);
    }

    protected override void OnDestroy() => Net.Stage.Leave(this);
}
