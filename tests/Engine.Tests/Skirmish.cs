using System.Numerics;
using Vantor.Rooms;

namespace Vantor.Engine.Tests;

/// <summary>A battle reduced to what rooms are for: fighters who walk and hit each other, and one prize that only one can take.</summary>
static class Skirmish
{
    const int PrizeId = 3;

    static int loading;

    static Fighter? Own => Scenes.All<Fighter>().FirstOrDefault(static fighter => fighter.View.IsMine);

    public static void Enter((RoomSettings Way, string Name) player)
    {
        Runtime.Start(headless: true);
        Net.Announce(new Template(new SceneObject("fighter") { Parts = { new NetView(), new Fighter() } }));
        Assets.Register("arena", static () => new SceneObject("arena")
        {
            Parts = { new SceneObject("prize") { Parts = { new NetView { ViewId = PrizeId }, new Prize(), new Referee() } } },
        });
        Net.Client.LocalPlayer.Name = player.Name;
        Net.Client.SendRate = Net.Client.StreamRate = 50;
        Net.Client.Connect(player.Way, "1");
        Scenes.Load("arena");
    }

    /// <summary>One frame; true once the own fighter stands in the arena.</summary>
    public static bool Play()
    {
        Runtime.Frame(0.02f);
        if (Net.Client.InLobby) Net.Client.JoinOrCreate("arena", new RoomOptions { PlayerTimeToLive = 10_000 });
        return Own is not null;
    }

    public static void Walk(float to)
    {
        if (Own is { } own) own.Transform.Position = new Vector3(to, 0, 0);
    }

    public static void Hit(string name) => Find(name).View.Send("Hurt", Receivers.Owner, 30);
    public static void Take() => Net.Find(PrizeId)?.Send("Take", Receivers.AllInOrder);
    public static void Quit() => Net.Client.Leave();

    /// <summary>The master leads everybody into the arena anew.</summary>
    public static void NextRound() => Net.Client.Room?.Write("round", 2);

    /// <summary>How many frames this game takes to load the arena.</summary>
    public static void LoadFor(int frames) => loading = frames;

    static Fighter Find(string name) => Scenes.All<Fighter>().Single(fighter => fighter.Name == name);

    /// <summary>What a player sees, in words.</summary>
    public static string Picture()
    {
        var fighters = Scenes.All<Fighter>().OrderBy(static fighter => fighter.Name)
            .Select(static fighter => $"{fighter.Name} at {fighter.Transform.Position.X} with {fighter.Health}");
        return $"{string.Join(", ", fighters)}; {Scenes.First<Prize>()?.Holder ?? "nobody"} has the prize; {Net.Client.Master} decides";
    }

    sealed class Fighter : Component, IStreamed
    {
        public NetView View => Object.Get<NetView>() ?? throw new InvalidOperationException("no view");
        public string Name => View.Data is [string name] ? name : "";
        public int Health => View.Owner is { } owner && owner.TryGet("health", out int health) ? health : 100;

        /// <summary>Comes to the owner alone: he decides what becomes of his fighter.</summary>
        [RoomMessage(From.Anyone)] void Hurt(int damage) => View.Owner?.Write("health", Health - damage);

        public void WriteState(StateWriter state) => state.Write(Transform.Position);
        public void ReadState(StateReader state, MessageInfo info) => Transform.Position = state.ReadVector();
    }

    sealed class Referee : Component
    {
        bool lost;

        protected override void OnStart()
        {
            Net.SetTargets(Object);
            Net.Client.QueueRunning = true;
            if (Net.Client.InRoom) OnJoined();
        }

        void OnJoined()
        {
            if (!lost) Net.Instantiate("fighter", Vector3.Zero, Quaternion.Identity, 0, [Net.Client.LocalPlayer.Name]);
        }

        /// <summary>What happens in the next round waits until its arena is there.</summary>
        void OnRoomProperties(PropertyTable changes)
        {
            if (!changes.ContainsKey("round")) return;
            Net.Client.QueueRunning = false;
            Call(nameof(Load), loading * 0.02f);
        }

        void Load() => Scenes.Load("arena");

        /// <summary>The room brings back the own fighter, as it brings all the others.</summary>
        void OnLinkLost() => lost = Net.Client.ReconnectAndRejoin();
    }

    sealed class Prize : Component
    {
        public string? Holder { get; private set; }

        /// <summary>Heard in the same order everywhere, so all agree who was first.</summary>
        [RoomMessage(From.Anyone)] void Take(MessageInfo info) => Holder ??= info.Sender?.Name;
    }
}
