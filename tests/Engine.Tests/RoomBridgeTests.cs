using System.Numerics;
using Vantor.Rooms;

namespace Vantor.Engine.Tests;

/// <summary>How a room's objects, messages, streams and notices meet the scene. What rooms do by themselves is tested with them.</summary>
public sealed class RoomBridgeTests : AmongGuests
{
    static readonly List<string> told = [];

    readonly RoomClient other;
    readonly Peer peer = new();

    public RoomBridgeTests()
    {
        told.Clear();
        Net.Announce(new Template(new SceneObject("avatar") { Parts = { new NetView(), new Avatar(), new Hat() } }));
        Assets.Register("scene", () => new SceneObject("scene")
        {
            Parts = { new SceneObject("door") { Parts = { new NetView { ViewId = 3 }, new Avatar() } } },
        });
        other = Welcome("peer", peer);
        (other.SendRate, other.StreamRate) = (200, 50);
    }

    class Pawn : Component
    {
        [RoomMessage(From.Anyone)] protected void Die(int killer) => told.Add($"{Object.Name} dies by {killer}");
        [RoomMessage(From.Anyone)] void Named(string name) => told.Add($"{name.Length} letters");
        [RoomMessage(From.Anyone)] void Far(string? text, MessageInfo info) => told.Add($"{text} from {info.Sender} through {info.View == Object.Get<NetView>()}");
        [RoomMessage(From.Owner)] void Open() => told.Add($"{Object.Name} opens");
        [RoomMessage(From.Master)] void Lock() => told.Add($"{Object.Name} is locked");
        void Secret() => told.Add("secret");
    }

    sealed class Avatar : Pawn, IStreamed
    {
        public int Health = 100;
        [RoomMessage(From.Anyone)] void Fail() => throw new InvalidOperationException("a throw in a message");
        protected override void OnCreate()
        {
            if (Object.Get<NetView>() is not { Data: [string name] } view) return;
            told.Add($"{name} is {(view.IsMine ? "mine" : "another's")}");
            if (view.IsMine) view.Send("Die", Receivers.Others, 1);
        }
        public void WriteState(StateWriter state) => state.Write(Health);
        public void ReadState(StateReader state, MessageInfo info) => Health = state.ReadInt();
    }

    sealed class Hat : Component
    {
        [RoomMessage(From.Anyone)] void Fail() => told.Add("hat heard it, too");
    }

    sealed class Newcomer : Component, IStreamed
    {
        string mood = "confused";
        protected override void OnStart() => mood = "ready";
        public void WriteState(StateWriter state) => told.Add(mood);
        public void ReadState(StateReader state, MessageInfo info) { }
    }

    sealed class Screen : Component
    {
        void OnJoined() => told.Add(Object.Name + " joined");
        void OnPlayerJoined(Player player) => told.Add($"{Object.Name} sees {player}");
        void OnRoomProperties(PropertyTable changes) => told.Add($"{Object.Name} reads {changes["m"]}");
    }

    void EnterBoth()
    {
        Connect("me");
        foreach (var (client, name) in new[] { (Net.Client, "me"), (other, "peer") })
        {
            client.LocalPlayer.Name = name;
            Until(() => client.InLobby);
            client.JoinOrCreate("room", new RoomOptions());
            Until(() => client.InRoom);
        }
    }

    /// <summary>Until the rooms have heard all that the client said, and the client all that came before the answer.</summary>
    void Settle(RoomClient client)
    {
        var answered = false;
        client.EventRaised += _ => answered = true;
        client.Raise(1, null, Receivers.All);
        Until(() => answered);
    }

    static SceneObject Watcher(string name)
    {
        var watcher = new SceneObject(name) { Parts = { new Screen() } };
        Scenes.Add(watcher);
        return watcher;
    }

    [Fact]
    public void Notices_reach_the_target_set_as_it_is_at_that_moment()
    {
        var (menu, game, gone) = (Watcher("menu"), Watcher("game"), Watcher("gone"));
        Net.SetTargets(menu, gone);
        Net.AddTarget(game);
        gone.DestroyNow();
        EnterBoth();
        Until(() => told.Count == 4);
        Assert.Equal(["menu joined", "game joined", "menu sees peer", "game sees peer"], told);
        Net.RemoveTarget(menu);
        other.Room?.Write("m", 3L);
        Until(() => told.Count == 5);
        Assert.Equal("game reads 3", told[^1]);
        Assert.Equal(Region.eu, Regions.Best);
        Regions.Enabled = 1 << (int)Region.us;
        Assert.Equal(Region.none, Regions.Best);
    }

    [Fact]
    public void An_object_knows_its_room_before_its_first_hook_and_ends_with_its_scene()
    {
        EnterBoth();
        var avatar = Net.Instantiate("avatar", new Vector3(1, 2, 3), Quaternion.Identity, 0, ["Kim"]);
        Assert.Equal(["Kim is mine"], told);
        var view = avatar?.Get<NetView>();
        Assert.NotNull(view);
        Until(() => peer.Heard.Contains("Die"));         // sent inside OnCreate, heard after the object came
        Assert.Equal(new Vector3(1, 2, 3), peer.Objects[view.ViewId].Position);

        other.Instantiate("avatar", new Vector3(4, 5, 6), Angles.Rotation(0, 90), 0, ["Lee"]);
        Until(() => told.Count == 2);
        Assert.Equal("Lee is another's", told[^1]);
        var theirs = Scenes.All<NetView>().Single(one => one != view).Transform;
        Assert.Equal(new Vector3(4, 5, 6), theirs.Position);
        Laboratory.Near(Vector3.UnitX, theirs.Forward);
        var copy = Template.Copy(view.Object);
        Assert.Equal(0, copy.Get<NetView>()?.ViewId);
        copy.DestroyNow();
        Assert.Same(view, Net.Find(view.ViewId));

        Assets.Register("hall", () => throw new InvalidOperationException("a peer has it built"));
        Assert.Null(Net.Instantiate("hall", default, Quaternion.Identity));        // registered, but nothing to make by name
        Scenes.Load("scene");
        Until(() => peer.Objects.Count == 1);
        Assert.False(view.IsAlive);
        Assert.Null(Net.Find(view.ViewId));
    }

    [Fact]
    public void What_the_master_makes_for_the_room_outlives_him_unless_he_destroys_it()
    {
        EnterBoth();
        var (car, wreck) = (Make(), Make());
        Until(() => peer.Objects.Count == 2);
        car.Send("Die", Net.Client.Players.Single(player => player.Name == "peer"), 1);
        Until(() => peer.Heard.Contains("Die"));
        Net.Destroy(wreck.Object);
        Until(() => !wreck.IsAlive);
        Net.Client.Leave();
        Until(() => other.IsMaster);
        Assert.Equal([wreck.ViewId], peer.Removed);
        Assert.Equal([car.ViewId], peer.Objects.Keys);

        static NetView Make() => Net.InstantiateForRoom("avatar", default, Quaternion.Identity)!.Get<NetView>()!;
    }

    [Fact]
    public void What_the_last_scene_lost_is_whole_in_the_next()
    {
        EnterBoth();
        other.Leave();
        Until(() => other.InLobby);
        for (var round = 0; round < 2; round++)
        {
            Scenes.Load("scene");
            Frame();
            if (round == 0) Net.Destroy(Scenes.Roots.Single(root => root.Name == "door"));
        }
        Settle(Net.Client);
        other.Join("room");
        Until(() => other.InRoom);
        Settle(other);
        Assert.Empty(peer.Removed);
    }

    [Fact]
    public void An_object_that_has_left_the_room_is_nobodys()
    {
        EnterBoth();
        other.Instantiate("avatar", default, Quaternion.Identity);
        NetView? view = null;
        Until(() => (view = Scenes.First<NetView>()) is not null);
        Assert.True(Net.Client.IsMaster);
        other.Leave();
        var mine = false;
        Until(() =>
        {
            mine |= view is { IsMine: true };
            return Net.Client.Players.Count == 1;
        });
        Assert.False(mine || view is { IsMine: true });
    }

    [Fact]
    public void Messages_reach_only_marked_methods_that_fit_on_every_component()
    {
        Scenes.Load("scene");
        Frame();
        EnterBoth();
        var door = peer.Find(3);
        Assert.NotNull(door);
        foreach (var (method, arguments) in new (string, object?[])[]
        {
            ("Secret", []), ("OnCreate", []), ("Destroy", [0f]), ("Die", ["x"]), ("Die", [null]), ("Die", [1, 2]), ("Named", [null]),
            ("Die", [5]), ("Far", ["hello"]), ("Far", [null]),
        })
            other.Send(door, method, Receivers.Others, arguments);
        using var log = new LogLines(LogKind.Exception);
        Until(() => told.Count == 3);
        Assert.Equal(["door dies by 5", "hello from peer through True", " from peer through True"], told);
        Assert.Empty(log.All);

        Net.Find(3)?.Object.Add(new Hat());
        Net.Find(3)?.Send("Fail", Receivers.All);        // the avatar's own throws
        Assert.Equal("hat heard it, too", told[^1]);
    }

    /// <summary>The peer has an avatar here; the door is the scene's, and so the master's.</summary>
    [Fact]
    public void A_message_counts_only_from_those_who_may_send_it()
    {
        Scenes.Load("scene");
        Frame();
        EnterBoth();
        var avatar = other.Instantiate("avatar", default, Quaternion.Identity);
        var door = peer.Find(3);
        Assert.NotNull(avatar);
        Assert.NotNull(door);
        using var log = new LogLines();
        foreach (var method in (string[])["Open", "Lock"])
            foreach (var view in (IRoomView[])[avatar, door]) other.Send(view, method, Receivers.Others);
        other.Send(door, "Die", Receivers.Others, 5);
        Until(() => told.Count == 2);
        Assert.Equal(["avatar opens", "door dies by 5"], told);
        Assert.Equal(3, log.All.Count(static line => line.Contains("from peer is refused")));

        foreach (var method in (string[])["Open", "Lock"]) Net.Find(3)?.Send(method, Receivers.All);
        Assert.Equal(["door opens", "door is locked"], told[2..]);
    }

    [Fact]
    public void Who_says_nonsense_all_the_time_does_not_drown_the_log()
    {
        Scenes.Load("scene");
        Frame();
        EnterBoth();
        var door = peer.Find(3);
        Assert.NotNull(door);
        using var log = new LogLines();
        for (var i = 0; i < 1000; i++) other.Send(door, "Nonsense", Receivers.Others);
        other.Send(door, "Die", Receivers.Others, 5);
        Until(() => told.Count == 1);
        Assert.InRange(log.All.Count, 1, 100);
    }

    [Fact]
    public void The_owners_state_is_streamed_to_the_others()
    {
        EnterBoth();
        var mine = Net.Instantiate("avatar", default, Quaternion.Identity)?.Get<Avatar>();
        Assert.NotNull(mine);
        mine.Health = 42;
        Until(() => peer.Health == 42);

        mine.Object.ActiveSelf = false;
        mine.Health = 43;
        for (var i = 0; i < 3; i++) Settle(Net.Client);
        Assert.Equal(42, peer.Health);
        mine.Object.ActiveSelf = true;
        Until(() => peer.Health == 43);
    }

    [Fact]
    public void Nothing_tells_the_others_of_itself_before_its_first_frame()
    {
        Net.Announce(new Template(new SceneObject("newcomer") { Parts = { new NetView(), new Newcomer() } }));
        EnterBoth();
        Net.Instantiate("newcomer", default, Quaternion.Identity);
        Frame(1);                                // the next stream is due
        Until(() => told.Count > 0);
        Assert.Equal("ready", told[0]);
    }

    [Fact]
    public void The_owner_chooses_who_hears_his_object()
    {
        EnterBoth();
        var mine = Net.Instantiate("avatar", default, Quaternion.Identity)?.Get<NetView>();
        Assert.NotNull(mine);
        mine.Group = 5;
        Assert.Equal(5, mine.Group);
        Until(() => peer.Heard.Contains("group 5"));
        other.Instantiate("avatar", default, Quaternion.Identity, 3);
        NetView? theirs = null;
        Until(() => (theirs = Scenes.All<NetView>().FirstOrDefault(view => view != mine)) is not null);
        Assert.NotNull(theirs);
        theirs.Group = 6;
        Assert.Equal(3, theirs.Group);
        other.SetGroup(theirs.ViewId, 7);
        Until(() => theirs.Group == 7);
    }

    [Fact]
    public void An_offline_room_works_frame_by_frame_and_ends_with_the_run()
    {
        Net.SetTargets(Watcher("game"));
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("alone", new RoomOptions());
        Frame();
        Assert.Equal(["game joined"], told);
        for (var i = 0; i < 50; i++) Frame();
        Assert.InRange(Net.Client.ServerTime, 0.95, 1.05);
        Runtime.Start(headless: true);
        Assert.False(Net.Client.OfflineMode);
    }
}
