using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>One client of a battle without a world: its own avatar, its bots, and the copies of everybody else's.</summary>
static class Fight
{
    const string Template = "fighter";

    static BattleControllerScript Battle => Zolt.BCS ?? throw new InvalidOperationException("no battle");

    static IEnumerable<PlayerScript> Avatars => Scenes.All<PlayerScript>();

    public static void Enter((RoomSettings Way, string Name) player)
    {
        Runtime.Start(headless: true);
        Zolt.BCS = null;
        Net.Announce(new Template(new SceneObject(Template) { Parts = { new NetView(), new PlayerScript(), new KnowsItself() } }));
        Net.Announce(new Template(LostWeapon()));
        var catalogue = CatalogueContent.Build();
        var profile = ProfileContent.Build(catalogue);
        profile.botConfig.healthStruct = [];             // bots bear as much as players, and wear nothing
        profile.minCopyright = -1;
        foreach (var character in catalogue.chars) character.armor = 0;
        Scenes.Add(new SceneObject("profile") { Parts = { catalogue, profile } });
        var battle = new BattleControllerScript { damegeDelay = 0 };
        Scenes.Add(new SceneObject("battle") { Parts = { battle, new Rules { battle = battle } } });
        Net.Client.LocalPlayer.Name = player.Name;
        Net.Client.SendRate = Net.Client.StreamRate = 50;
        Net.Client.Connect(player.Way, "1");
    }

    /// <summary>Runs one frame.</summary>
    public static void Play(float seconds)
    {
        Runtime.Frame(seconds);
        if (Net.Client.InLobby) Net.Client.JoinOrCreate("fight", new RoomOptions());
        if (!Net.Client.InRoom || HasAvatar()) return;
        Battle.gameTypeController = Battle.Object.Get<Rules>();
        Battle.ps = Net.Instantiate(Template, new Vector3(10, 1, 10), Quaternion.Identity)?.Get<PlayerScript>();
    }

    public static bool HasAvatar() => Battle.ps is not null;

    /// <summary>Adds a bot that stands there and does nothing: its brain would join in.</summary>
    public static void AddBot(string name)
    {
        if (Net.Instantiate(Template, new Vector3(12, 1, 10), Quaternion.Identity, 0, [name])?.Get<PlayerScript>() is not { } bot) return;
        bot.Init();
        bot.Object.Get<BotScript>()?.Enabled = false;
    }

    public static int Count() => Avatars.Count();

    /// <summary>Deals a blow on every client: everybody sees the same shot or blast, and tries to hurt with it.</summary>
    public static void Strike((string Dealer, string Victim, short Damage) blow)
    {
        var victim = Find(blow.Victim);
        var place = victim.Transform.Position + Vector3.UnitY;
        var hit = blow.Dealer switch
        {
            "zone" => new DamageMessage { id_killer = DamageMessage.Environment, weaponType = (short)WeaponType.Melee },
            var name when name.EndsWith(" grenade") => new DamageMessage(Find(name[..^8]), 0, WeaponType.Grenade),
            var name when name.EndsWith(" trap") => new DamageMessage(Find(name[..^5]), 0, 0),
            var name => new DamageMessage(Find(name), 0, 0) { attacker = Find(name) },
        };
        (hit.damage, hit.damagePos, hit.damageDir, hit.dist) = (blow.Damage, place, Vector3.UnitX, 2);
        if (blow.Dealer.EndsWith(" trap")) Hits.Inflict(victim, hit);
        else Hits.Deliver(victim.Object, hit);
    }

    /// <summary>The health of an avatar on the client that decides on it; -1 on all others.</summary>
    public static int Health(string name) => Find(name) is { viewType: Pawn.Local } own ? own.health : -1;

    public static string Score() => string.Join(", ", Avatars.OrderBy(NameOf).Select(avatar =>
        $"{NameOf(avatar)} {(avatar.dead ? "dead " : "")}{avatar.frags}:{avatar.deadTimes}"));

    // ---- something that all want ----

    const int Loot = 8;

    static SceneObject LostWeapon()
    {
        var display = new SceneObject("display");
        return new SceneObject(WeaponWorld.TemplateName) { Parts = { new NetView(), new WeaponWorld { display = display }, display } };
    }

    public static void Lay() => Net.Instantiate(WeaponWorld.TemplateName, Vector3.One, Quaternion.Identity, 0, WeaponWorld.DataOf(Loot, [3, -1, -1, -1, -1, -1], 40));
    public static bool SeesLoot() => Scenes.First<WeaponWorld>() is { weaponId: Loot };
    public static void Grab() => Scenes.First<WeaponWorld>()?.Pickup(Battle.ps!);

    /// <summary>The weapon that was laid out lies in the own avatar's slot, with its skin.</summary>
    public static bool HasLoot() => Battle.ps is { } own && own.fastInventar[PlayerScript.MainSlot] == new FastInventar(InventarType.weapons, Loot)
        && WeaponScript.decodeS64(own.slots.Found[PlayerScript.MainSlot])[0] == 3;

    static RespLootItem? Place => Scenes.First<RespLootItem>();

    /// <summary>A place at which the master lays something; he speaks of it all the time.</summary>
    public static void AddPlace()
    {
        Assets.Register(Zolt.IS!.weaponParams[Loot].go!.name, static () => new SceneObject("weapon"));
        Scenes.Add(new SceneObject("place") { Parts = { new NetView { ViewId = 7 }, new RespLootItem(), new Talkative() } });
    }

    public static void Fill() => Place!.DropItem(new FastInventar(InventarType.weapons, Loot));
    public static bool IsFull() => Place is { fi.Type: InventarType.weapons };
    public static void Empty() => Place!.Pickup(Battle.ps!);
    public static bool HasFound() => Battle.ps!.fastInventar[PlayerScript.MainSlot] == new FastInventar(InventarType.weapons, Loot);

    sealed class Talkative : Component, IStreamed
    {
        int words;

        public void WriteState(StateWriter state) => state.Write(words++);
        public void ReadState(StateReader state, MessageInfo info) { }
    }

    static PlayerScript Find(string name) => Avatars.First(avatar => NameOf(avatar) == name);

    static string NameOf(PlayerScript avatar) => avatar.view is { Data: [string bot, ..] } ? bot : avatar.view?.Owner?.Name ?? "";

    /// <summary>Stands in for what a whole template and its player's profile would tell an avatar.</summary>
    sealed class KnowsItself : Component
    {
        protected override void OnCreate()
        {
            if (Object.Get<PlayerScript>() is not { view: { } view } avatar) return;
            avatar.bot = view.Data is not null;
            avatar.viewType = view.IsMine ? Pawn.Local : Pawn.Remote;
            avatar.type = avatar.bot ? Pawn.Remote : avatar.viewType;
            avatar.onlineId = view.ViewId;
            avatar.vitals.Refill();
            if (!avatar.bot) view.Owner?.Tag = avatar;
        }
    }

    sealed class Rules : GameTypeControllerBase
    {
        public override Vector3 respawnPlace() => new(20, 1, 20);
    }
}
