using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>Two players' games on a bad line: what the one shoots, the other sees.</summary>
public sealed class SeenShotsTests : Gathering
{
    const int Shots = 20;

    private protected override Action<float> Play => Duel.Play;

    [Fact]
    public void Nearly_every_shot_is_seen_and_goes_where_it_went()
    {
        var (shooter, witness) = (Come("shooter"), Come("witness"));
        Until(() => witness.Ask(Duel.SeesOther) && shooter.Ask(Duel.SeesOther));
        shooter.Do(Duel.Arm);
        Until(() => witness.Ask(Duel.SeesWeapon));
        witness.Do(Duel.Count);
        Until(() => shooter.Ask(Duel.Shoot) == Shots);
        shooter.Do(Duel.SayThatWasAll);
        Until(() => witness.Ask(BattleClient.Told) == 1);
        Frame();                                         // the last bullet starts
        Assert.InRange(witness.Ask(Duel.Counted), Shots * 19 / 20, Shots);
        Assert.InRange(witness.Ask(Duel.FarthestAside), 0, 3.1f);
    }

    SeparateGame Come(string name)
    {
        var client = Add(new Line(time) { Latency = 50, Jitter = 20, Loss = 0.05 });
        client.Do(Duel.Enter, LineOf(client).WayOf(name));
        Until(() => client.Ask(Duel.HasAvatar));
        return client;
    }

    static class Duel
    {
        const int SubmachineGun = 4;

        static PlayerScript? own;
        static int shots;

        static PlayerScript? Other => Scenes.All<PlayerScript>().FirstOrDefault(avatar => avatar != own);

        public static void Enter(RoomSettings way)
        {
            AvatarField.Open();
            var floor = new SceneObject("floor") { Layer = Layers.World, Parts = { new BoxCollider { Size = new Vector3(80, 1, 80) } } };
            floor.Transform.LocalPosition = new Vector3(40, 2.5f, 40);
            Scenes.Add(floor);
            Net.Client.SendRate = 10;
            Net.Client.StreamRate = 4;
            Net.Client.Connect(way, "1");
        }

        public static void Play(float seconds)
        {
            Runtime.Frame(seconds);
            if (Net.Client.InLobby) Net.Client.JoinOrCreate("line", new RoomOptions());
            if (own is null && Net.Client.InRoom) own = AvatarField.Enter(AvatarField.Middle + new Vector3(Net.Client.IsMaster ? 0 : 12, 0, 0));
        }

        public static bool HasAvatar() => own is not null;

        public static bool SeesOther() => Other is not null;

        public static void Arm() => own?.ChangeWeapon(SubmachineGun, -1);

        /// <summary>Fires as fast as the weapon can; the number of shots so far.</summary>
        public static int Shoot()
        {
            if (own is not { } avatar) return 0;
            if (avatar.trigger.IsBusy) return shots;
            avatar.trigger.Wait(avatar.weaponGOScript!.DeltaShot + 0.1f);
            avatar.CreateShot(avatar.getCamRay().Origin, Vector3.UnitZ + new Vector3(0, 0.1f, 0));
            return ++shots;
        }

        /// <summary>It arrives after every shot.</summary>
        public static void SayThatWasAll() => Net.Client.Room?.Write("said", true);

        // ---- the one who sees it ----

        public static bool SeesWeapon() => Other?.currentWeapon == SubmachineGun;

        public static void Count() => Other!.weaponGOScript!.bulletGoPrefab!.Prototype.Add(new Witnessed());

        public static int Counted() => Witnessed.Ways.Count;

        public static float FarthestAside() => Witnessed.Ways.Max(way => Angles.Between(way, new Vector3(0, 0.1f, 1)));
    }

    /// <summary>Rides on a bullet, and notes which way it flies.</summary>
    sealed class Witnessed : Component
    {
        public static readonly List<Vector3> Ways = [];

        protected override void OnStart() => Ways.Add(Transform.Forward);
    }
}
