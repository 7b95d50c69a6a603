using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>The scene as the room's stage: makes and removes its objects, and brings them what others say and stream.</summary>
sealed class RoomScene : IRoomStage
{
    const float Rounding = 1e-4f;

    readonly Dictionary<int, NetView> views = [];
    readonly Dictionary<string, Template> announced = [];
    readonly StateWriter state = new();
    readonly List<NetView> writing = [];         // writing a state may make or remove objects

    public void Announce(Template template) => announced[template.Name] = template;

    /// <summary>
    /// Only what was announced and has a view at its root: a peer cannot call for just anything that the program could build.
    /// </summary>
    public bool Knows(string template) => announced.GetValueOrDefault(template)?.Prototype.Get<NetView>() is not null;

    public IRoomView? Create(RoomObject what)
    {
        if (!announced.TryGetValue(what.Template, out var template)) return null;
        if (what.Creator == 0 && template.Prototype.Get<NetView>() is { IsPersonal: true })
        {
            Net.Complain($"Room: \"{what.Template}\" belongs to a player, and never to the room: it is left out.");
            return null;
        }
        if (IsSurplus(what, template))
        {
            Net.Complain($"Room: {Net.Client.PlayerByActor(what.Creator)} has made too many things: \"{what.Template}\" is left out.");
            return null;
        }
        var copy = Copier.Copy(template.Prototype);
        if (copy.Get<NetView>() is not { } view) return null;
        // Known before its hooks run: they ask whose object it is and may send messages through it.
        view.Describe(what);
        views[what.ViewId] = view;
        copy.Transform.LocalPosition = what.Position;
        copy.Transform.LocalRotation = what.Rotation;
        World.Enter(copy);
        return view;
    }

    bool IsSurplus(RoomObject what, Template template)
    {
        if (what.Creator == Net.Client.LocalPlayer.ActorNumber || template.Prototype.Get<NetView>() is not { } added) return false;
        var room = 1f;
        foreach (var view in views.Values)
            if (Net.Client.ObjectOf(view.ViewId)?.Creator == what.Creator) room -= 1f / view.MostOfOne;
        return room < 1f / added.MostOfOne - Rounding;
    }

    public void Remove(int viewId)
    {
        if (!views.Remove(viewId, out var view)) return;
        if (!view.IsAlive) return;
        // It stays until the frame ends. Somebody who makes and destroys hundreds within one would fill it with things that touch each other.
        if (!view.started) view.Object.ActiveSelf = false;
        view.Object.Destroy();
    }

    public IRoomView? Find(int viewId) => View(viewId);

    public NetView? View(int viewId) => views.GetValueOrDefault(viewId);

    public void SetGroup(int viewId, byte group) => View(viewId)?.HearGroup(group);

    public void Receive(IRoomView view, string method, object?[] arguments, MessageInfo info) =>
        RoomMessages.Deliver((NetView)view, method, arguments, info);

    /// <summary>False when the number is taken by another object.</summary>
    public bool Enter(NetView view) => views.TryAdd(view.ViewId, view) || views[view.ViewId] == view;

    /// <summary>An own object that ends with its scene, or in any other way, ends for everybody.</summary>
    public void Leave(NetView view)
    {
        if (View(view.ViewId) != view) return;
        if (Net.Client.ObjectOf(view.ViewId) is not null && view.IsMine) Net.Client.Destroy(view.ViewId);
        views.Remove(view.ViewId);
    }

    // ---- streams ----

    public void WriteStreams(RoomClient client)
    {
        writing.Clear();
        writing.AddRange(views.Values);
        foreach (var view in writing)
        {
            // Before its first frame it doesn't know yet how it stands.
            if (!view.started || view.Observed.Count == 0 || !view.IsMine || !view.Object.Active) continue;
            state.Clear();
            try
            {
                foreach (var component in view.Observed)
                {
                    (component as IStreamed)?.WriteState(state);
                    state.EndPart();
                }
                client.SendStream(view.ViewId, state);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    public void Read(IRoomView view, StateReader stream, MessageInfo info)
    {
        foreach (var component in ((NetView)view).Observed)
        {
            if (!stream.NextPart()) return;
            (component as IStreamed)?.ReadState(stream, info);
        }
    }
}
