using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What players set down in battles, by the sort that the tables name.</summary>
static class DeviceTemplates
{
    const float TurretScale = 1.6f;
    const int TurretDamage = 20;                 // it shoots every second or two: with less it holds no lane

    static readonly Color warning = Color.Hex(0xE5544B), fire = Color.Hex(0xFFD27A);

    static readonly Dictionary<string, (Template Device, ItemPlaceType Place, bool IsThrown)> all = new()
    {
        ["mine"] = (new(Mine()), ItemPlaceType.justUse, true),
        ["laser-mine"] = (new(LaserMine()), ItemPlaceType.onTheSide, false),
        ["wire"] = (new(Wire()), ItemPlaceType.justUse, true),
        ["tnt"] = (new(Tnt()), ItemPlaceType.onFloor, false),
        ["turret"] = (new(Turret()), ItemPlaceType.onFloor, false),
        ["trap"] = (new(Trap()), ItemPlaceType.onFloor, false),
    };

    public static IEnumerable<Template> KnownToRooms => all.Values.Select(static device => device.Device);

    /// <summary>Makes an item set its device down; nothing for what has none.</summary>
    public static void Equip(SceneObject item, string sort)
    {
        if (!all.TryGetValue(sort, out var known)) return;
        item.Add(new MagicItem { resourceName = known.Device.Name, isThrown = known.IsThrown });
        item.Add(new ItemPropsScript { placeType = known.Place });
    }

    // ---- mines ----

    static SceneObject Mine()
    {
        var (look, friendly) = Looks("Items/mine");
        return Device("Mine", new MinaScript { look = look, blueMesh = friendly }, look, friendly)
            .With(new Body { Mass = 1, Bounce = 0.1f, KeepsTurn = true }, Box(0.08f, 0.4f, 0.16f, 0.4f))
            .Holding(Part("reach", Layers.Item, Box(0.4f, 1, 0.8f, 1, trigger: true)));
    }

    static SceneObject LaserMine()
    {
        var (look, friendly) = Looks("Items/laser-mine");
        foreach (var shown in (SceneObject[])[look, friendly]) shown.Transform.LocalAngles = new Vector3(90, 0, 0);
        var beam = new BoxCollider { Trigger = true };
        var body = new BoxCollider { Center = new Vector3(0, 0, 0.15f), Size = new Vector3(0.4f, 0.4f, 0.3f) };        // before the wall, which would shield it from blasts
        var line = new LineRenderer { Local = true, StartWidth = 0.1f, EndWidth = 0.1f, Material = new Material(MaterialKind.Transparent) { Name = "beam" } };
        return Device("LaserMine", new LaserMine { look = look, blueMesh = friendly, line = line, beam = beam, activationTime = 2 }, look, friendly)
            .With(beam, new Body { Kinematic = true }).Holding(Part("line", Layers.Item, line), Part("body", Layers.Item, body));
    }

    /// <summary>The warning over a mine that is about to go off.</summary>
    public static SceneObject Tick() => Warning(new SoundSource { Clip = Beep, FarDistance = 20, PlaysOnWake = true });

    /// <summary>Red light and sparks over what will burst, with the sound of it.</summary>
    public static SceneObject Warning(SoundSource sound) => new SceneObject("tick").With(
        new PointLight { Color = warning, Range = 4, Intensity = 2 },
        new ParticleEmitter { Material = Glow("tick"), Rate = 14, Speed = 0.2f, Life = 0.25f, StartSize = 0.5f, EndSize = 0.1f, StartColor = warning, EndColor = warning.WithAlpha(0) },
        sound);

    // ---- the others ----

    static SceneObject Wire()
    {
        var (look, friendly) = Looks("Items/wire");
        foreach (var shown in (SceneObject[])[look, friendly]) shown.Transform.LocalScale = new Vector3(2.4f, 1.6f, 1.6f);
        var zone = new GasDamageScript { weaponType = WeaponType.LandMine };
        return Device("BarbedWire", new Barbedwire { zone = zone, look = look, blueMesh = friendly }, look, friendly)
            .With(zone, new Body { Kinematic = true }, Box(0.4f, 2, 0.8f, 1, trigger: true)).Holding(Part("coil", Layers.Shootable, Box(0.3f, 1.8f, 0.6f, 0.8f)));
    }

    static SceneObject Tnt()
    {
        var sparks = new ParticleEmitter { Material = Glow("fuse"), Rate = 40, Speed = 1.6f, Spread = 60, Life = 0.3f, StartSize = 0.09f, EndSize = 0.02f, StartColor = fire, EndColor = warning };
        var fuse = Part("fuse", Layers.Item, sparks, new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/fuse"), Loop = true, FarDistance = 20, PlaysOnWake = true });
        fuse.Transform.LocalPosition = new Vector3(0, 0.5f, 0);
        fuse.Transform.LocalAngles = new Vector3(-90, 0, 0);
        return Device("TNT", new TNTScript { damage = 150 }, Charges.Look("Items/tnt"), fuse);
    }

    static SceneObject Trap()
    {
        const float shut = 85, quick = 0.08f;
        var snap = new Clip("snap", quick) { Tracks = [Jaw("jaw left", -shut), Jaw("jaw right", shut)] };
        return Device("Trap", new TrapScript(), Charges.Look("Items/trap"))
            .With(new Body { Kinematic = true }, Box(0.4f, 0.9f, 0.8f, 0.9f, trigger: true), new ClipPlayer { Clips = [snap] }, new SoundSource { Clip = Beep, FarDistance = 20 });

        static Clip.Track Jaw(string side, float angle) => new(side, [new(0, Angles: Vector3.Zero), new(quick, Angles: new Vector3(0, 0, angle))]);
    }

    static SceneObject Turret()
    {
        var light = new PointLight { Color = fire, Range = 5, Intensity = 1.6f, Enabled = false };
        var flash = new ParticleEmitter { Material = Glow("muzzle"), Burst = 6, Speed = 3, Spread = 20, Life = 0.08f, StartSize = 0.2f, EndSize = 0.05f, StartColor = fire, EndColor = warning };
        var muzzle = Part("muzzle", Layers.Shootable, light, flash);
        muzzle.Transform.LocalPosition = new Vector3(0, 0.25f, 0.95f);
        var head = Part("head", Layers.Shootable).Holding(muzzle);
        head.Transform.LocalPosition = new Vector3(0, 0.46f, 0);
        var look = Charges.Look("Items/turret");
        look.Transform.LocalScale = new Vector3(TurretScale);
        var turret = Device("Turret", new AutoCanon
        {
            head = head, shotPoint = muzzle, muzzleFlash = flash, lightObj = light, shot = Assets.Load<SoundClip>("Sounds/shot-submachine"),
            bulletGO = Bullets.OfFriend, ragdoll = Wreck(), shootDamage = TurretDamage,
        }, look, head);
        turret.Layer = Layers.Shootable;
        return turret.With(new Mount { part = "gun", onto = head }, Box(0.5f, 0.7f, 1, 0.7f));
    }

    static Template Wreck()
    {
        var look = Charges.Look("Items/turret");
        look.Transform.LocalScale = new Vector3(TurretScale);
        return new(Part("wreck", Layers.Bones, new Body { Mass = 20 }, Box(0.5f, 0.6f, 1, 0.6f)).Holding(look));
    }

    // ---- their parts ----

    static SoundClip? Beep => Assets.Load<SoundClip>("Sounds/beep");

    static Material Glow(string name) => new(MaterialKind.Additive) { Name = name };

    static SceneObject Device(string name, Component device, params ReadOnlySpan<SceneObject> looks) =>
        Part(name, Layers.Item, new NetView { MostOfOne = 16, IsPersonal = true }, device).Holding(looks);

    static SceneObject Part(string name, int layer, params ReadOnlySpan<Component> components) => new SceneObject(name) { Layer = layer }.With(components);

    static BoxCollider Box(float middle, float width, float height, float depth, bool trigger = false) =>
        new() { Trigger = trigger, Center = new Vector3(0, middle, 0), Size = new Vector3(width, height, depth) };

    static (SceneObject Foe, SceneObject Friend) Looks(string drawing)
    {
        var friendly = Charges.Look($"{drawing}-friend");
        friendly.ActiveSelf = false;
        return (Charges.Look(drawing), friendly);
    }
}
