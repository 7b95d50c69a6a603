using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content;

/// <summary>Monsters without end, and dummies to shoot at, without menu and server: <c>./play --scene horde --map Arena</c>.</summary>
public static class HordeScene
{
    static readonly string[] holders = ["Assets3", "Assets5", "Assets6"];

    public static SceneObject Build(string map)
    {
        var battle = MapScene.Build(map);
        battle.ActiveSelf = false;
        battle.Find("battle")?.Add(new HordeController());
        battle.Find("world holder")?.Get<WorldHolderScript>()?.map = Maps.Build(map);
        var catalogue = CatalogueContent.Build();
        var scene = new SceneObject("horde")
        {
            Parts =
            {
                new SceneObject("application") { Parts = { new ObjectsHolderScript { builtInMaps = BuiltInMaps.All(), monsterPrefabName = MonsterTemplates.Kinds() } } },
                new SceneObject("profile") { Parts = { ProfileContent.Build(catalogue) } },
                new SceneObject("catalogue") { Parts = { catalogue } },
                new SceneObject("sounds") { Parts = { CommonSounds.Build() } },
            },
        };
        foreach (var holder in holders)
            if (Assets.Load<Template>(holder) is { } bundle) scene.Add(bundle.Asleep());
        scene.Add(battle);
        scene.Add(new SceneObject("way in") { Parts = { new LoneBattle { battle = battle } } });
        return scene;
    }

    /// <summary>Leads into a battle that has no server: the player gets what everybody begins with.</summary>
    sealed class LoneBattle : Component
    {
        static readonly FastInventar[] first = [KnownEntries.OldRifle, KnownEntries.Pistol, KnownEntries.Knife];

        public required SceneObject battle;

        protected override void OnStart()
        {
            if (Zolt.GPS is not { } profile || Zolt.OH is not { } application) return;
            profile.Init();
            foreach (var (slot, weapon) in first.Index()) (profile.fastInventar[slot], profile.inventarWeaponsExpireTime[weapon.Num]) = (weapon, Expiry.ForGood);
            application.tempMap = new ObjectsHolderScript.TempMap { mapName = battle.Name };
            Net.Client.OfflineMode = true;
            Net.Client.JoinOrCreate("horde", new RoomOptions { Properties = new() { [RoomKeys.Map] = 0L } });
        }

        protected override void OnUpdate()
        {
            if (!Net.Client.InRoom) return;
            if (!battle.ActiveSelf) Scenes.LoadBeside(SceneNames.Hud);
            battle.ActiveSelf = true;
            if (Zolt.BCS?.ps is not { } player) return;
            for (var kind = 0; kind < 3; kind++) Scenes.Add(Dummy((TestPawn.TestType)kind, player.Transform.Position + new Vector3(2 * kind - 2, 0, 5)));
            Destroy();
        }
    }

    static SceneObject Dummy(TestPawn.TestType kind, Vector3 place)
    {
        var body = AvatarTemplate.Body();
        var bar = StatusBar.Build();
        var muzzle = new SceneObject("shot point") { Transform = { LocalPosition = new Vector3(0, 1.05f, 0.4f) } };
        return new SceneObject("dummy")
        {
            Layer = Layers.Player,
            Transform = { LocalPosition = Navigation.Nearest(place, 5) ?? place },
            Parts =
            {
                new TestPawn
                {
                    testType = kind, weaponId = kind == TestPawn.TestType.NoDead ? 0 : -1, canShot = kind == TestPawn.TestType.NoDead,
                    body = body, shootPoint = muzzle, playerStatusBar = bar.Get<PlayerStatusBar>(),
                    ragdoll = FallenFigure.Build("Characters/bare"), damagePopup = HitNumber.Build(), skinId = (int)kind,
                },
                new CapsuleCollider { Trigger = true, Radius = 0.35f, Height = 1.8f, Center = new Vector3(0, 0.9f, 0) },
                body, bar, muzzle,
            },
        };
    }
}
