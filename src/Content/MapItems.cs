using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The things that a map can hold beside blocks, by item number.</summary>
public static class MapItems
{
    public const int
        DoorVertical = 110, DoorHorizontal = 111, Lift = 112, ForceField = 113, Wire = 116,      // the first four in the order of AAType
        Respawn = 120, RespawnRed = 121, RespawnBlue = 122, RespawnGreen = 123, RespawnYellow = 124,
        Ladder = 125, Lamp = 126, MonsterRespawn = 127, TransportRespawn = 128, Boost = 129,
        FlagRed = 130, FlagBlue = 131, DominatingPoint = 132, BombPlant = 133,
        Switch = 134, Plate = 135, Door = 136, DoubleDoor = 137, Dummy = 138,
        MountedGun = 139, SupplyCar = 140, HouseTop = 141, Awning = 142, Torch = 143, WayStone = 144, Gas = 145,
        Loot = 150, BattleZone = 151, ZoneCorner = 152, InterestGrid = 153, BuyStation = 154;

    const int Count = 160;

    public static Template?[] Templates()
    {
        var all = new Template?[Count];
        all[Respawn] = Marker("Respawn");
        all[RespawnRed] = Marker("RespawnRed");
        all[RespawnBlue] = Marker("RespawnBlue");
        all[RespawnGreen] = Marker("RespawnGreen");
        all[RespawnYellow] = Marker("RespawnYellow");
        all[MonsterRespawn] = Item("MonsterRespawn", new MonsterRespawnScript());
        all[TransportRespawn] = Item("TransportRespawn", new TransportRespawnScript { respawnTime = 1 });
        all[DoorVertical] = all[DoorHorizontal] = all[ForceField] = new Template(SwitchItems.Area("area"));
        all[Lift] = new Template(SwitchItems.Lift());
        all[Wire] = new Template(new SceneObject("wire") { Parts = { new WireScript() } });
        all[Switch] = new Template(SwitchItems.Switch());
        all[Plate] = new Template(SwitchItems.Plate());
        all[Door] = new Template(SwitchItems.Door());
        all[DoubleDoor] = new Template(SwitchItems.DoubleDoor());
        all[WayStone] = new Template(SwitchItems.WayStone());
        all[Gas] = new Template(SwitchItems.Gas());
        all[Dummy] = new Template(SwitchItems.Dummy());
        all[Ladder] = new Template(LadderItem());
        all[Lamp] = new Template(LampItem());
        all[Boost] = new Template(BoostItem());
        all[DominatingPoint] = new Template(GoalItems.Point());
        all[BombPlant] = new Template(GoalItems.PlantZone());
        all[FlagRed] = new Template(GoalItems.Flag(TeamControllerBase.Red, GameTheme.RedTeam));
        all[FlagBlue] = new Template(GoalItems.Flag(TeamControllerBase.Blue, GameTheme.BlueTeam));
        all[SupplyCar] = new Template(Content.SupplyCar.Build());
        all[MountedGun] = new Template(Content.MountedGun.Build());
        all[HouseTop] = new Template(Shelters.HouseTop());
        all[Awning] = new Template(Shelters.Awning());
        all[Torch] = new Template(Shelters.Torch());
        all[Loot] = new Template(RoyaleItems.Loot());
        all[BattleZone] = new Template(RoyaleItems.Zone());
        all[ZoneCorner] = Marker(BattleZoneMesh.CornerTag);
        all[BuyStation] = new Template(RoyaleItems.Station());
        all[InterestGrid] = new Template(RoyaleItems.Grid());
        return all;
    }

    /// <summary>The item for the opposite place of a map for two teams.</summary>
    public static int OtherTeam(int item) => item switch
    {
        RespawnRed => RespawnBlue,
        RespawnBlue => RespawnRed,
        FlagRed => FlagBlue,
        FlagBlue => FlagRed,
        _ => item,
    };

    static Template Marker(string tag) => new(new SceneObject(tag) { Tag = tag, Parts = { new ItemPropsScript() } });

    static Template Item(string name, Component purpose) => new(new SceneObject(name) { Parts = { new ItemPropsScript(), purpose } });

    /// <summary>A plate on the ground over which boosts appear.</summary>
    static SceneObject BoostItem()
    {
        var plate = new BoxMesh();
        plate.Add(new Vector3(0, -0.47f, 0), new Vector3(0.9f, 0.06f, 0.9f), new Color(0.16f, 0.18f, 0.22f));
        plate.Add(new Vector3(0, -0.44f, 0), new Vector3(0.6f, 0.04f, 0.6f), new Color(1, 0.69f, 0.18f));
        var boosts = Table.Read("items").Rows.Where(row => row["kind"] == nameof(ShopItemType.boost)).Select(row => row.Int("number"));
        return new SceneObject("boost point")
        {
            Tag = "Boost",
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(),
                new NetView(),
                new RespLootBoost { boosts = [.. boosts] },
                new BoxCollider { Trigger = true, Center = new Vector3(0, 0.4f, 0), Size = new Vector3(1.2f, 1.8f, 1.2f) },
                plate.Renderer(),
            },
        };
    }

    /// <summary>A cell of ladder, its back against what lies behind it.</summary>
    static SceneObject LadderItem()
    {
        const float back = -0.42f;
        var wood = new Color(0.62f, 0.42f, 0.24f);
        var boxes = new BoxMesh();
        boxes.Add(new Vector3(-0.34f, 0, back), new Vector3(0.1f, 1, 0.1f), wood);
        boxes.Add(new Vector3(0.34f, 0, back), new Vector3(0.1f, 1, 0.1f), wood);
        for (var rung = 0; rung < 4; rung++)
            boxes.Add(new Vector3(0, -0.375f + rung * 0.25f, back), new Vector3(0.6f, 0.08f, 0.07f), wood * 1.2f);
        return new SceneObject("Ladder") { Parts = { new ItemPropsScript { phys = CubePhys.ledder }, boxes.Renderer() } };
    }

    /// <summary>The glare of a lamp, strongest when seen from above, as in battles.</summary>
    static SceneObject Glare(Vector3 at, Color color)
    {
        var flare = new LensFlare { Color = color, Width = 2.4f };
        return new SceneObject("glare")
        {
            Transform = { LocalPosition = at, LocalAngles = new Vector3(-90, 0, 0) },
            Parts = { flare, new LensDir { lf = flare, Directional = true, mul = 5 } },
        };
    }

    /// <summary>A lantern on whatever stands below it.</summary>
    static SceneObject LampItem()
    {
        var iron = new Color(0.16f, 0.18f, 0.22f);
        var frame = new BoxMesh();
        frame.Add(new Vector3(0, -0.46f, 0), new Vector3(0.44f, 0.08f, 0.44f), iron);
        frame.Add(new Vector3(0, 0.04f, 0), new Vector3(0.5f, 0.08f, 0.5f), iron);
        frame.Add(new Vector3(0, 0.12f, 0), new Vector3(0.26f, 0.1f, 0.26f), iron);
        var glow = new BoxMesh();
        glow.Add(new Vector3(0, -0.21f, 0), new Vector3(0.32f, 0.42f, 0.32f), new Color(1, 0.86f, 0.5f));
        return new SceneObject("Lamp")
        {
            Parts =
            {
                new ItemPropsScript { lightColor = new Color(0.5f, 0.4f, 0.3f) },
                frame.Renderer(),
                new SceneObject("glow") { Parts = { glow.Renderer(MaterialKind.Unlit) } },
                Glare(new Vector3(0, -0.21f, 0), new Color(1, 0.8f, 0.45f)),
            },
        };
    }
}
