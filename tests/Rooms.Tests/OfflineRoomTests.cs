namespace Vantor.Rooms.Tests;

/// <summary>One player without a relay.</summary>
public class OfflineRoomTests : RoomTests
{
    private protected override TestClient[] Enter(int count)
    {
        var client = new TestClient("alone");
        Clients.Add(client);
        client.Client.OfflineMode = true;
        Assert.False(client.Client.Connected);
        Assert.True(client.Client.JoinOrCreate("room", new RoomOptions()));
        Assert.False(client.Client.InRoom);
        client.Client.Update();
        Assert.Equal([Notice.Joined], client.Told.Select(told => told.Notice));
        Assert.True(client.Client is { Connected: true, IsMaster: true, OfflineMode: true, LocalPlayer.ActorNumber: 1 });
        return [client];
    }

    [Fact]
    public void Going_offline_and_back_is_silent()
    {
        var client = Enter(1)[0];
        client.Client.Leave();
        Assert.False(client.Client.OfflineMode);
        Assert.Equal(LinkState.Disconnected, client.Client.State);
        client.Client.Update();
        client.Client.Update();
        Assert.Equal([Notice.Joined, Notice.Left], client.Told.Select(told => told.Notice));
        Assert.False(client.Client.ReconnectAndRejoin());
    }

    [Fact]
    public void One_offline_room_follows_another_and_one_that_fails()
    {
        var client = Enter(1)[0];
        client.Client.Leave();
        client.Client.OfflineMode = true;
        client.Client.JoinOrCreate("", new RoomOptions());
        client.Client.Update();
        Assert.Equal([Notice.Joined, Notice.Left, Notice.CreateFailed], client.Told.Select(told => told.Notice));
        Assert.True(client.Client.OfflineMode);
        Assert.True(client.Client.Join("next"));
        client.Client.Update();
        Assert.Equal("next", client.Room.Name);
    }

    [Fact]
    public void A_listener_that_fails_keeps_nobody_else_from_hearing()
    {
        var client = Enter(1)[0];
        var heard = 0;
        client.Client.Told += (_, _) => throw new InvalidOperationException("on purpose");
        client.Client.Told += (_, _) => heard++;
        client.Client.Leave();
        client.Client.Update();
        Assert.Equal(1, heard);
    }
}
