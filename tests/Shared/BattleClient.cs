using System.Numerics;
using System.Runtime.CompilerServices;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor;

/// <summary>One player's whole client of a battle in the Arena, without window, menu and game server. Whoever plays it says how fast time passes.</summary>
static class BattleClient
{
    /// <summary>The options of a test's room. A player whose link breaks finds his seat again.</summary>
    public static readonly RoomOptions Options = new()
    {
        MaxPlayers = 20, PlayerTimeToLive = 60_000, PublishUserIds = true, LobbyKeys = [RoomKeys.Map], MasterKeys = RoomKeys.OfMaster, Properties = new() { [RoomKeys.Map] = 0L },
    };

    static string world = "", room = "";

    /// <summary>The client waits for so many players in the room before it goes into the battle.</summary>
    static int company;

    static BattleControllerScript? Battle => Zolt.BCS is { } battle && battle.IsAlive ? battle : null;

    /// <param name="what">The way to the rooms, the player's number, the world, the types of the battle and of its room, its seconds, and for how many players he waits.</param>
    public static void Enter((RoomSettings Way, int Player, string World, int Type, int Kind, int Seconds, int Company) what)
    {
        (world, company, room) = (what.World, what.Company, RoomFor(what.Type, (SubGameType)what.Kind));
        Prepare(profile =>
        {
            profile.gameTypeConfig = [.. profile.gameTypeConfig.Select(mode => mode with { gameMaxTime = what.Seconds, playersMax = 6 })];
            if (profile.getGameTypeConfig(GameType.battleRoyale).config is BattleRoyaleConfigObj royale) (royale.landingTime, royale.safeTime) = (5, 3);
        });
        Runtime.Frame(0.02f);
        Zolt.GPS!.playerId = what.Player;
        var own = Net.Client.LocalPlayer;
        own.Name = $"player {what.Player}";
        own.Write(new PropertyTable { [RoomKeys.Nickname] = own.Name, [RoomKeys.PlayerRating] = (short)(100 * what.Player), [RoomKeys.Level] = (short)1, [RoomKeys.Weapon] = WeaponScript.encodeS64(null) });
        Net.Client.Connect(what.Way, "1");
    }

    public static string RoomFor(int type, SubGameType kind = SubGameType.auto) => $"{ServerScript.GetServerCode(type, 1)}{ServerScript.GetServerCode((int)kind, 1)}battle";

    /// <summary>A battle against bots alone. It runs as fast as the machine can.</summary>
    public static void EnterAlone(GameType type, int players, string map = "Arena", int rating = 0)
    {
        world = map;
        Prepare(profile =>
        {
            profile.gameTypeConfig = [.. profile.gameTypeConfig.Select(mode => mode with { playersMax = players })];
            profile.botConfig.maxBotOflain = players - 1;
            profile.playerRating = rating;
        });
        Runtime.Frame(0.02f);
        Zolt.OH!.tempMap = new ObjectsHolderScript.TempMap { GameType = type, mapName = "Arena" };
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("Arena", new RoomOptions { MaxPlayers = (byte)players, Properties = new() { [RoomKeys.Map] = 0L } });
        while (!Net.Client.InRoom) Runtime.Frame(0.02f);
        Scenes.Load("Arena");
    }

    /// <summary>Rooms into which the game leads nobody any more. All tests give theirs the same names.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.StaticField, Name = "avoided")]
    static extern ref HashSet<string> Avoided(OnlineManager? manager = null);

    static void Prepare(Action<GameParamsScript> tune)
    {
        Runtime.Start(headless: true);
        Avoided().Clear();
        heldWorld = null;                                // the last battle's may still be held back
        BuiltContent.OpenAll();
        GameContent.Register("Arena");
        Assets.Register("Arena", Arena);
        var catalogue = CatalogueContent.Build();
        var profile = ProfileContent.Build(catalogue);
        tune(profile);
        var application = new ObjectsHolderScript { builtInMaps = BuiltInMaps.All() };
        foreach (var manager in new Component[] { profile, catalogue, application })
            Scenes.Add(new SceneObject("manager") { KeepAcrossLoads = true, Parts = { manager } });
        foreach (var holder in (string[])["Assets3", "Assets5", "Assets6"]) Assets.Load<Template>(holder)!.Spawn();
        Net.AddTarget(application.Object);
        profile.Init();
        foreach (var (slot, weapon) in new[] { 35, 0, 34 }.Index())
            (profile.fastInventar[slot], profile.inventarWeaponsExpireTime[weapon]) = (new(InventarType.weapons, weapon), Expiry.ForGood);
    }

    static SceneObject Arena()
    {
        var camera = new SceneObject("battle camera") { Parts = { new Camera() } };
        TouchController controls = new() { sticks = [new(), new()] };
        return new SceneObject("Arena")
        {
            Parts =
            {
                camera,
                new SceneObject("controls") { Parts = { controls, controls.sticks[0], controls.sticks[1] } },
                new SceneObject("battle") { Parts = { new BattleControllerScript { battleCamera = camera, tc = controls } } },
                new SceneObject("world holder") { Parts = { new WorldHolderScript { ASS = BlockContent.Load(), map = Maps.Build(world) } } },
            },
        };
    }

    /// <summary>Runs one frame.</summary>
    public static void Play(float seconds)
    {
        Runtime.Frame(seconds);
        if (room.Length > 0 && Net.Client.InLobby) Net.Client.JoinOrCreate(room, Options);
        if (Net.Client.InRoom && Scenes.Current != "Arena")
        {
            // As in a lobby, the client hears who comes, and nothing of the battle before its scene is there.
            Net.Client.QueueRunning = Net.Client.Players.Count < company;
            if (!Net.Client.QueueRunning) Scenes.Load("Arena");
        }
    }

    /// <summary>A battle is being played or is over.</summary>
    public static bool IsInBattle() => Battle is { gameProcess: BattleControllerScript.GameProcess.game or BattleControllerScript.GameProcess.end };

    /// <summary>
    /// What this client would show: the place of everybody, with his victims and deaths. The ends of two clients lie up to a second apart:
    /// a player who falls in between is in the avatars of both, but only in the last table of one.
    /// </summary>
    public static string Scores()
    {
        if (Battle is not { } battle) return "no battle";
        battle.RefreshPlayersTable();
        return string.Join(", ", battle.playersInfo.Select(static entry => $"{entry.onlineId} {entry.Name} of {entry.Team} {entry.Frags}:{entry.Deaths}"));
    }

    /// <summary>The state of the own avatar.</summary>
    public static string Own() => Battle?.ps is not { IsAlive: true } own ? "none"
        : $"{own.health}/{own.maxHealth} {(own.dead || own.delayRespawned ? "dead" : "alive")} in {own.Transform.Position:0} with {own.fastInventar[0].Num}";

    /// <summary>Leaves the own avatar this much health and so many rounds, as after a fight.</summary>
    public static void Tire((int Health, int Rounds) left)
    {
        if (Battle?.ps is not { weaponGOScript: { } weapon } own) return;
        own.vitals.Hurt(own.health - left.Health);
        weapon.clips = left.Rounds;
    }

    /// <summary>Lets the player take up a weapon that lies about with so many rounds.</summary>
    public static void TakeUp((int Weapon, int Rounds) found) => Battle?.ps?.GetNewWeapon(found.Weapon, found.Rounds, null);

    /// <summary>The weapon in the player's hand, and its rounds.</summary>
    public static string Armed() => Battle?.ps is { weaponGOScript: { } weapon } ? $"{weapon.weaponId} with {weapon.clips}" : "none";

    /// <summary>The weapon in the hand of an avatar that can be seen; -1 for an empty one, and null while nobody sees it.</summary>
    public static int? HandOf(int avatar) => Scenes.All<PlayerScript>().FirstOrDefault(other => other.onlineId == avatar) is { skin.ActiveSelf: true } seen ? seen.currentWeapon : null;

    /// <summary>Ends the stream that tells the others some times a second how the player's avatar stands, and with what.</summary>
    public static void EndStream() => Battle?.ps?.Object.Get<NetView>()?.Observed.Clear();

    public static (int Health, int Rounds) Left() => Battle?.ps is { weaponGOScript: { } weapon } own ? (own.health, (int)weapon.clips) : default;

    /// <summary>Makes the own avatar safe, so that bots leave it alone.</summary>
    public static void Protect() => Battle?.ps?.SetInvulnerabilityTime(300);

    /// <summary>
    /// Makes this client's bots stand there and fight nobody. A bot that is not in the table yet is still missed, and another one made.
    /// </summary>
    public static void CalmBots()
    {
        foreach (var entry in Zolt.BCS?.playersInfo ?? []) entry.ps?.Object.Get<BotScript>()?.Enabled = false;
    }

    /// <summary>How many players nothing can hurt now, as this client sees it.</summary>
    public static int Safe() => Everybody.Count(static avatar => avatar.vitals.IsSafe);

    public static bool IsFrozen() => Battle?.ps is { freezed: true };
    public static Vector3 Place() => Battle?.ps?.Transform.Position ?? default;

    public static bool IsBlind() => Battle?.ps?.sight is { isBlind: true };

    /// <summary>How many effects of that name show now where the own avatar stands.</summary>
    public static int Effects(string name) => Scenes.Roots.Count(effect => effect.ActiveSelf && effect.Name == name && Vector3.Distance(effect.Transform.Position, Place()) < 0.2f);

    public static int OwnId() => Battle?.playerId ?? 0;
    public static string AvatarTemplate() => Zolt.ASS5?.playerModel?.Name ?? "";
    public static int Things(string name) => Scenes.Roots.Count(thing => thing.Name == name);
    public static int Avatars() => Scenes.All<PlayerScript>().Count();

    /// <summary>The number of things that there are to draw and to move.</summary>
    public static int Everything() => Scenes.Roots.Count();

    /// <summary>Gives the player a grenade, as if it had lain about; returns how many he has then.</summary>
    public static int FindGrenades()
    {
        Battle?.ps?.GiveItem(KnownEntries.FragGrenade);
        return Grenades();
    }

    public static int Grenades() => Battle?.ps?.itemCnt(KnownEntries.FragGrenade) ?? 0;

    /// <summary>Makes this client believe in these points of both sides.</summary>
    public static void Remember((int Red, int Blue) points) => (Battle!.teamScore[0], Battle.teamScore[1]) = points;

    /// <summary>Lets the own avatar die by nobody's hand.</summary>
    public static void Fall() => Battle?.ps?.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);

    /// <summary>Its player dies by a foe's hand, if both are there: a point for the other side.</summary>
    public static bool FallToFoe()
    {
        if (Battle?.ps is not { dead: false, team: >= 0 } own || Everybody.FirstOrDefault(other => other.team == 1 - own.team) is not { } foe) return false;
        own.Die(foe.onlineId, 0, false, (short)WeaponType.Melee, 0);
        return true;
    }

    /// <summary>Players who fall are back at once.</summary>
    public static void HurryBack()
    {
        var config = Zolt.ASS5!.playerModel!.Prototype.Get<PlayerScript>()!.playerConfig;
        (config.respawnTime, config.delayRespawn) = (0, 0.1f);
    }

    /// <summary>The own avatar shoots at whoever it sees; if it sees nobody it goes to somebody.</summary>
    public static void Shoot()
    {
        if (Battle?.ps is not { dead: false, weaponGOScript: { } weapon } own || own.trigger.IsBusy) return;
        if (Targets.Near(own, Vector3.UnitZ, 360, weapon.distance, seen: true) is null)
        {
            var foe = Everybody.Where(other => other != own && !other.dead).MinBy(other => Vector3.Distance(other.Transform.Position, own.Transform.Position));
            if (foe is not null && Navigation.Nearest(foe.Transform.Position - foe.Transform.Forward * 3, 2) is { } place) own.Transform.Position = place;
        }
        weapon.clips = weapon.clipSize;
        own.DoAutoAim(360, skipObstacle: true);
        own.Transform.LocalRotation = Angles.Rotation(0, own.rotationX);
        own.trigger.Wait(weapon.DeltaShot + 0.1f);
        own.CreateShot(own.getCamRay().Origin, own.AimedWay(weapon.distance));
    }

    static IEnumerable<PlayerScript> Everybody => Scenes.All<PlayerScript>();

    /// <summary>Where everybody is at this moment, and how well.</summary>
    public static string HowAllStand() => string.Join(' ', Everybody.Select(static avatar => $"{avatar.playerName} {avatar.Transform.Position} {avatar.health}"));

    /// <summary>The living avatars that this client steers.</summary>
    public static int[] OwnLiving() => [.. Everybody.Where(static avatar => avatar is { viewType: Pawn.Local, dead: false }).Select(static avatar => avatar.onlineId)];

    /// <summary>The avatars of others that this client doesn't show.</summary>
    public static int[] Unseen() =>
        [.. Everybody.Where(static avatar => avatar.viewType == Pawn.Remote && (avatar.dead || avatar.skin is { ActiveSelf: false })).Select(static avatar => avatar.onlineId)];

    /// <summary>Loads the HUD, without which a battle usually runs here: it comes late.</summary>
    public static void OpenHud() => Scenes.LoadBeside("HUDMob");

    /// <summary>The number of living avatars, as this client sees it.</summary>
    public static int Living() => Everybody.Count(static avatar => avatar is { dead: false, delayRespawned: false });

    /// <summary>The avatar has fallen, and is on its way back.</summary>
    public static bool IsReturning(int avatar) => Everybody.Any(other => other.onlineId == avatar && other.delayRespawned);

    /// <summary>Presses Escape; true once the battle's menu is open.</summary>
    public static bool OpensMenu()
    {
        if (Battle is not { } battle || (battle.menu ??= TeskUI.instance?.menu) is not { } menu) return false;
        Input.Feed.Down(Key.Escape);
        Input.Feed.Up(Key.Escape);
        Runtime.Frame(0.02f);
        return menu.Object.ActiveSelf;
    }

    public static string Chat() => Battle is { } battle && (battle.hud ??= TeskUI.instance?.hud) is { } hud ? hud.chat.textLabel.Text : "";

    /// <summary>Empties the chat; false while there is none yet.</summary>
    public static bool ClearChat()
    {
        if (Battle is not { } battle || (battle.hud ??= TeskUI.instance?.hud) is not { chat: { } chat }) return false;
        chat.Clear();
        return true;
    }

    /// <summary>The news in the middle of the screen.</summary>
    public static string News() => Battle is { } battle && (battle.hud ??= TeskUI.instance?.hud) is { } hud ? hud.sm.label.Text : "";

    public static int OwnFrags() => Battle?.ps?.frags ?? -1;
    public static int OwnDeaths() => Battle?.ps?.deadTimes ?? -1;
    public static int Bots() => Battle?.playersInfo.Count(static entry => entry.pp is RelayBotPlayer) ?? 0;

    /// <summary>How many bots this client runs.</summary>
    public static int OwnBots() => Everybody.Count(static avatar => avatar is { bot: true, viewType: Pawn.Local });

    /// <summary>The sides are as large as each other: no bot has to change over.</summary>
    public static bool IsEven() => Battle is { playersInTeam: [var blue, var red, ..] } && blue == red;

    /// <summary>Gives the bot that came first so many victims.</summary>
    public static void PraiseFirstBot(int frags) => Everybody.Where(static avatar => avatar.bot).MinBy(static avatar => avatar.onlineId)!.frags = frags;

    public static int MostFrags() => Everybody.Max(static avatar => avatar.frags);

    public static int SecondTeamsScore() => Battle?.teamScore[1] ?? 0;

    /// <summary>The number of clients that have written to the room that they have said all.</summary>
    public static int Told() => Net.Client.Room?.Properties.Keys.Count(static key => key.StartsWith("said")) ?? 0;

    /// <summary>Tells the room that this client has heard that much.</summary>
    public static void Confirm(int heard) => Net.Client.Room?.Write("heard", heard);

    public static int SecondsLeft() => Battle is { } battle ? battle.gameEndTime - (int)Time.Real : -1;
    public static string TeamScores() => string.Join(':', Battle?.teamScore ?? []);
    public static bool IsOver() => Battle is { gameProcess: BattleControllerScript.GameProcess.end };
    public static string HowItEnded() => $"{Zolt.OH?.tempMap?.endGameStats.endGameType}";

    /// <summary>The player isn't led into this room again.</summary>
    public static bool IsAvoided() => OnlineManager.Describe(new(room, 1, company, true, [])).isAvoided;

    /// <summary>The client is in the room and in the battle's scene, whose world is still to come.</summary>
    public static bool IsLoading() => Net.Client.InRoom && Battle is not null;

    static WorldHolderScript? heldWorld;

    /// <summary>Holds the world back, or lets it come: building it takes as long as the test wants.</summary>
    public static void HoldWorld(bool held) => (Zolt.WHS, heldWorld) = (heldWorld, Zolt.WHS);

    /// <summary>The world is ready, and only the test keeps the player from entering.</summary>
    public static bool CouldEnter() => heldWorld is { Ready: true };

    /// <summary>The player only looks on.</summary>
    public static bool Rests() => Battle?.ps is { paused: true };

    public static bool IsLinked() => Net.Client.InRoom;

    /// <summary>Gives the player so many victims.</summary>
    public static void Earn(int frags)
    {
        if (Battle?.ps is not { } own) return;
        own.frags = frags;
        own.SynhronizePlayer();
    }

    /// <summary>Gives red so many points.</summary>
    public static void Score(int points) => Battle?.NO.ChangeTeamScore(points, TeamControllerBase.Red);

    /// <summary>The player's number, and those of his avatar and his bots.</summary>
    public static string OwnObjects() =>
        $"{Net.Client.LocalPlayer.ActorNumber}: {string.Join(' ', Scenes.All<PlayerScript>().Where(static avatar => avatar.view is { IsMine: true }).Select(static avatar => avatar.onlineId).Order())}";

    public static bool IsMaster() => Net.Client.IsMaster;
    public static void Quit() => Net.Client.Leave();
}
