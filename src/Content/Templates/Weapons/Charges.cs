using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What flies and bursts: grenades, rockets and missiles. All but the rocket are known to the room.</summary>
static class Charges
{
    const float Slow = 0.6f;                     // how fast a rolling grenade comes to rest

    public static readonly Template
        Rocket = Flying(new SceneObject("Rocket"), new RocketScript(), mass: 1),
        Missile = Flying(new SceneObject("Missile") { Parts = { new NetView() } }, new NetRocketScript(), mass: 1),
        LauncherGrenade = Bursting("LauncherGrenade", mass: 15);

    /// <summary>A template for each game item that is thrown.</summary>
    static readonly Template[] thrown = [.. Table.Read("items").Rows.Select(static row => row["sort"] switch
    {
        "grenade" => Bursting(NameOf(row), mass: 1, row["icon"]),
        "frost" => Bursting(NameOf(row), mass: 1, row["icon"], BattleEffects.FrostBlast(row.Float("blast"))),
        "flash" => Thrown(NameOf(row), new NetFlashScript(), mass: 1, row["icon"]),
        _ => null,
    }).OfType<Template>()];

    /// <summary>The name by which a room knows what an item throws.</summary>
    public static string NameOf(TableRow item) => item["name"];

    static readonly Template plantedBomb = new(Bomb());

    public static Template[] KnownToRooms => [Missile, LauncherGrenade, plantedBomb, .. thrown];

    /// <param name="explosion">none for the usual one</param>
    static Template Bursting(string name, float mass, string drawing = "grenade", Template? explosion = null) =>
        Thrown(name, new NetGrenadeScript { explosion = explosion }, mass, drawing, new MonsterFuse());

    static Template Thrown(string name, NetGrenadeScript charge, float mass, string drawing, params ReadOnlySpan<Component> more) => new(new SceneObject(name)
    {
        Layer = Layers.Item,
        Parts =
        {
            new NetView(),
            charge,
            new Body { Mass = mass, Bounce = 0.3f, AngularDamping = Slow },
            new SphereCollider { Radius = 0.1f },
            Look($"Items/{drawing}"),
            new SceneObject("trail") { Parts = { new TrailRenderer { Width = 0.08f, Life = 0.25f, Color = Color.Hex(0xFFE9A8, 0.7f) } } },
        },
    }.With(more));

    static Template Flying(SceneObject charge, Component flight, float mass)
    {
        charge.Layer = Layers.Item;
        charge.Add(flight);
        charge.Add(new MonsterFuse());
        charge.Add(new Body { Mass = mass, Gravity = false });
        charge.Add(new SphereCollider { Radius = 0.12f });
        charge.Add(Look("Items/rocket"));
        var tail = new SceneObject("tail") { Parts = { Smoke() } };
        tail.Transform.LocalPosition = new Vector3(0, 0, -0.3f);
        tail.Transform.LocalAngles = new Vector3(0, 180, 0);
        charge.Add(tail);
        return new Template(charge);
    }

    /// <summary>Planted it blinks; lost by its carrier it can be taken up.</summary>
    static SceneObject Bomb()
    {
        var clock = new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/clock"), Loop = true, FarDistance = 40, PlaysOnWake = true };
        var light = new SceneObject("blinking") { Transform = { LocalPosition = new Vector3(0, 0.5f, 0) }, Parts = { DeviceTemplates.Warning(clock) } };
        return new("BombDrop")
        {
            Layer = Layers.Item,
            Parts =
            {
                new NetView(),
                new BombScript { display = new SceneObject("display"), activatedGO = light, pickUpInCollision = true },
                new Body { Mass = 5 },
                new BoxCollider { Center = new Vector3(0, 0.15f, 0), Size = new Vector3(0.4f, 0.3f, 0.4f) },
                new SceneObject("dropTrigger") { Layer = Layers.Item, Parts = { new SphereCollider { Trigger = true, Radius = 1 } } },
                light,
                Look("Weapons/bomb"),
            },
        };
    }

    public static SceneObject Look(string drawing) => new("look") { Layer = Layers.Item, Parts = { new LateDrawing { drawing = drawing } } };

    static ParticleEmitter Smoke() => new()
    {
        Material = new Material(MaterialKind.Transparent) { Name = "smoke" },
        Rate = 60,
        Speed = 1.5f,
        Spread = 12,
        Life = 0.4f,
        StartSize = 0.16f,
        EndSize = 0.34f,
        StartColor = Color.Hex(0xFFC860, 0.9f),
        EndColor = Color.Hex(0x8B97A4, 0),
    };
}
