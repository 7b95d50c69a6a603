using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor;

/// <summary>For what happens in the game of this process when its player meets others, who are only guests in its rooms. All share a timeline.</summary>
public abstract class AmongGuests : IDisposable
{
    private protected readonly Timeline time = new();
    private protected readonly List<RoomClient> guests = [];

    protected AmongGuests() => Runtime.Start(headless: true);

    public virtual void Dispose()
    {
        guests.ForEach(static guest => guest.Dispose());
        Runtime.Stop();
        GC.SuppressFinalize(this);
    }

    /// <summary>Sets the game's own player on his way into the lobby.</summary>
    private protected void Connect(string id) => Net.Client.Connect(new Line(time).WayOf(id), "1");

    /// <summary>Lets somebody else come into the lobby.</summary>
    private protected RoomClient Welcome(string id, IRoomStage? stage = null)
    {
        var guest = new RoomClient(stage ?? new NoStage(), () => time.Now / 1000) { Log = static _ => { } };
        guests.Add(guest);
        guest.Connect(new Line(time).WayOf(id), "1");
        Until(() => guest.InLobby);
        return guest;
    }

    private protected virtual void Until(Func<bool> so) => time.Until(so, () => Frame());

    private protected void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame();
    }

    private protected void Frame(float seconds = 0.02f)
    {
        time.Advance(seconds * 1000);
        Runtime.Frame(seconds);
        UpdateGuests();
    }

    /// <summary>Time in which the game hangs, and the others go on.</summary>
    private protected void Hang(float seconds)
    {
        time.Advance(seconds * 1000);
        UpdateGuests();
    }

    void UpdateGuests() => guests.ForEach(static guest => guest.Update());
}
