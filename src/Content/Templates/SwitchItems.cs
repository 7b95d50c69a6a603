using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What moves in a map when it is used: doors, lifts and force fields, their switches, and a dummy to practise on.</summary>
static class SwitchItems
{
    const float Floor = -0.5f;                   // below the middle of an item's cell

    static readonly Color iron = Color.Hex(0x3A414C), wood = Color.Hex(0x8F6032), lit = Color.Hex(0x4CC25B), unlit = Color.Hex(0xE5544B);

    public static SceneObject Area(string name) => new(name) { Parts = { new ItemPropsScript(), new ActionAreaScript() } };

    public static SceneObject Lift()
    {
        var shaft = new BoxCollider { Trigger = true };
        var (on, off) = (Dust("on", lit, 3), Dust("off", Color.Hex(0x8B97A4), 0.4f));
        return new("Lift") { Layer = Layers.Item, Parts = { new ItemPropsScript(), new LiftScript { on = on, off = off, shaft = shaft }, shaft, on.Holder(), off.Holder() } };
    }

    static ParticleEmitter Dust(string name, Color color, float speed) => new()
    {
        Material = new Material(MaterialKind.Additive) { Name = name },
        Speed = speed, Spread = 4, Life = 1.3f, StartSize = 0.12f, EndSize = 0.04f, StartColor = color, EndColor = color.WithAlpha(0),
    };

    static SceneObject Holder(this ParticleEmitter dust) => new(dust.Material!.Name) { Transform = { LocalAngles = new Vector3(-90, 0, 0) }, Parts = { dust } };

    // ---- switches ----

    /// <summary>A lever on a post: whoever stands before it uses it.</summary>
    public static SceneObject Switch()
    {
        var (post, arm) = (new BoxMesh(), new BoxMesh());
        post.Add(new Vector3(0, 0, 0), new Vector3(0.4f, 1, 0.4f), iron);
        post.Add(new Vector3(0, 0.55f, 0), new Vector3(0.5f, 0.12f, 0.5f), Color.Hex(0xFFB02E));
        arm.Add(new Vector3(0, 0.3f, 0), new Vector3(0.1f, 0.6f, 0.1f), Color.Hex(0xB8C2CC));
        arm.Add(new Vector3(0, 0.62f, 0), new Vector3(0.2f, 0.2f, 0.2f), unlit);
        var lever = new SceneObject("lever") { Transform = { LocalPosition = new Vector3(0, 0.55f, 0), LocalAngles = new Vector3(0, 0, 35) }, Parts = { arm.Renderer() } };
        return Used("Switch").With(new TriggerAnimation(), new ClipPlayer { Clips = [Swing("on", 35, -35), Swing("off", -35, 35)] }, Sound("Sounds/reload-in"), post.Renderer(),
            new BoxCollider { Center = new Vector3(0, 0.2f, 0), Size = new Vector3(0.5f, 1.4f, 0.5f) }).Holding(lever);

        static Clip Swing(string name, float from, float to) =>
            new(name, 0.2f) { Tracks = [new("lever", [new(0, Angles: new Vector3(0, 0, from)), new(0.2f, Angles: new Vector3(0, 0, to))])] };
    }

    /// <summary>A plate in the ground: whoever steps on it sets it off.</summary>
    public static SceneObject Plate()
    {
        var plate = new BoxMesh();
        plate.Add(new Vector3(0, Floor + 0.03f, 0), new Vector3(1.6f, 0.06f, 1.6f), Color.White);
        var shown = plate.Renderer(MaterialKind.Unlit);
        shown.Material = Plain(unlit);
        return new("Plate")
        {
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(), new TriggerScript(), Sound("Sounds/open"), new BoxCollider { Trigger = true, Center = new Vector3(0, 0.4f, 0), Size = new Vector3(6, 1.8f, 2) },
                shown, new TriggerChangeMaterial { onMaterial = Plain(lit), offMaterial = Plain(unlit) },
            },
        };

        static Material Plain(Color color) => new(MaterialKind.Unlit) { Name = "plate", Color = color };
    }

    /// <summary>Two stones with a light between them: whoever touches it stands elsewhere.</summary>
    public static SceneObject WayStone()
    {
        var blue = Color.Hex(0x3FB8E8);
        var (stones, sign) = (new BoxMesh(), new BoxMesh());
        foreach (var side in (float[])[-1, 1]) stones.Add(new Vector3(side * 0.6f, 0.3f, 0), new Vector3(0.35f, 1.6f, 0.45f), Color.Hex(0x7D838C));
        stones.Add(new Vector3(0, 1.2f, 0), new Vector3(1.7f, 0.25f, 0.5f), Color.Hex(0x8A919A));
        sign.Add(new Vector3(0, 0.3f, 0), new Vector3(0.85f, 1.6f, 0.06f), blue);
        sign.Add(new Vector3(0, 1.34f, 0), new Vector3(1.1f, 0.04f, 0.24f), blue);
        var rising = Dust("rising", blue, 1.2f);
        (rising.Radius, rising.Rate) = (0.5f, 14);
        var stone = Used("way stone", "ui_way_stone").With(Sound("Sounds/pickup"), stones.Renderer(), new BoxCollider { Center = new Vector3(0, 0.4f, 0), Size = new Vector3(1.6f, 1.8f, 0.5f) });
        var light = new SceneObject("light") { Parts = { sign.Renderer(MaterialKind.Unlit), new PointLight { Color = blue, Range = 6 } } };
        return stone.Holding(light, rising.Holder());
    }

    /// <summary>A cloud that lies over eight blocks by six and hurts whoever is slow in it. Monsters breathe anything.</summary>
    public static SceneObject Gas()
    {
        const float width = 8, depth = 6, high = 3;
        var green = Color.Hex(0x9BC53D);
        var cloud = new ParticleEmitter
        {
            Material = new Material(MaterialKind.Transparent) { Name = "gas", Queue = 3040 },               // over the water
            Rate = 40, Speed = 0.25f, Spread = 70, Radius = (width + depth) / 4, Life = 3, StartSize = 0.8f, EndSize = 2, StartColor = green.WithAlpha(0.3f), EndColor = green.WithAlpha(0),
        };
        return new("gas")
        {
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(), new GasDamageScript { damage = 6, team = Pawn.MonsterTeam, weaponType = WeaponType.Melee },
                new BoxCollider { Trigger = true, Size = new Vector3(width, high, depth) }, cloud.Holder(),
            },
        };
    }

    static SceneObject Used(string name, string offer = "ui_use") => new(name) { Layer = Layers.Item, Parts = { new ItemPropsScript { canActivate = true, offer = offer }, new TriggerScript() } };

    static SoundSource Sound(string clip) => new() { Clip = Assets.Load<SoundClip>(clip), FarDistance = 20 };

    // ---- hinged doors ----

    public static SceneObject Door()
    {
        var leaf = Leaf("leaf", 0, 1);
        return Hinged("Door", new DoorScript { door = leaf, soundOpen = Heard("open"), soundClose = Heard("knock") }, leaf);
    }

    /// <summary>Over two cells: its own and the one before it.</summary>
    public static SceneObject DoubleDoor()
    {
        var (left, right) = (Leaf("left leaf", 0, 1), Leaf("right leaf", 2, 1));
        right.Transform.LocalAngles = new Vector3(0, 180, 0);
        return Hinged("DoubleDoor", new DoorDoubleScript { doorLeft = left, doorRight = right, soundOpen = Heard("open"), soundClose = Heard("knock") }, left, right);
    }

    static SceneObject Hinged(string name, DoorScript door, params ReadOnlySpan<SceneObject> leaves) =>
        new SceneObject(name) { Layer = Layers.Item, Parts = { new ItemPropsScript { canActivate = true }, door } }.Holding(leaves);

    /// <summary>A leaf of a hinged door. It turns about its edge, and bars the way as it stands: it lies along the door's forward axis.</summary>
    static SceneObject Leaf(string name, float hinge, float width)
    {
        const float height = 2;
        var (boards, middle) = (new BoxMesh(), new Vector3(0, Floor + height / 2, width / 2));
        boards.Add(middle, new Vector3(0.14f, height, width), wood);
        foreach (var y in (float[])[0.35f, 1.65f]) boards.Add(new Vector3(0, Floor + y, width / 2), new Vector3(0.2f, 0.16f, width), wood * 0.7f);
        boards.Add(new Vector3(0, Floor + 1, width - 0.12f), new Vector3(0.3f, 0.2f, 0.08f), Color.Hex(0xFFB02E));
        return new(name)
        {
            Layer = Layers.Item,
            Transform = { LocalPosition = new Vector3(0, 0, hinge - 0.5f) },
            Parts = { boards.Renderer(), new SceneObject("board") { Layer = Layers.Default, Parts = { new BoxCollider { Center = middle, Size = new Vector3(0.2f, height, width) } } } },
        };
    }

    static Template Heard(string clip) => new(new SceneObject(clip) { Parts = { new SoundSource { Clip = Assets.Load<SoundClip>($"Sounds/{clip}"), FarDistance = 20, PlaysOnWake = true } } });

    // ---- to practise on ----

    public static SceneObject Dummy()
    {
        const float falls = 0.5f;
        var head = Zone("head zone", 1.45f, 0.5f, 0.45f);
        var figure = Charges.Look("Items/dummy").Holding(head, Zone("body zone", 0.65f, 0.75f, 1.1f));
        figure.Name = "figure";
        figure.Transform.LocalPosition = new Vector3(0, Floor, 0);
        var anim = new ClipPlayer { Clips = [Lean("kicked", 0, -25, 0), Lean("fall", 0, -88), Lean("up", -88, 0)] };
        return new SceneObject("Dummy") { Layer = Layers.Shootable }
            .With(new ItemPropsScript(), new KillDummy { figure = figure, head = head, anim = anim, bloodType = 1, damagePopup = HitNumber.Build() }, anim).Holding(figure);

        static SceneObject Zone(string name, float middle, float width, float height) => new(name)
        {
            Layer = Layers.Shootable, Transform = { LocalPosition = new Vector3(0, middle, 0) }, Parts = { new BoxCollider { Size = new Vector3(width, height, 0.5f) } },
        };

        static Clip Lean(string name, params float[] angles) =>
            new(name, falls) { Tracks = [new("figure", [.. angles.Select((angle, at) => new Clip.Key(falls * at / (angles.Length - 1), Angles: new Vector3(angle, 0, 0)))])] };
    }
}
