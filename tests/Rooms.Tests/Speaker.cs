namespace Vantor.Rooms.Tests;

/// <summary>A player on a server without a socket: says what the test wants, byte by byte, and hears with a client.</summary>
sealed class Speaker
{
    readonly RoomServer server;

    public Speaker(RoomServer server, string id)
    {
        this.server = server;
        Client = new TestClient(id);
        Session = new Listener(id, Client.Client);
        server.Enter(Session);
    }

    public Listener Session { get; }
    public TestClient Client { get; }

    /// <summary>The client, with everything heard so far.</summary>
    public TestClient Heard
    {
        get
        {
            Client.Client.Update();
            return Client;
        }
    }

    public void Say(params byte[][] phrases)
    {
        foreach (var phrase in phrases) server.Receive(Session, phrase);
    }

    /// <summary>Makes an object under the next number that is his.</summary>
    public int Make(bool ofRoom = false)
    {
        var viewId = Session.Seat?.ViewIds.Next ?? 0;
        Say(Speech.Create(viewId, ofRoom));
        return viewId;
    }
}
