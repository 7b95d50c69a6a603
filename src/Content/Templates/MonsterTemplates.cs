using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The monsters by number, as rooms make them.</summary>
static class MonsterTemplates
{
    const float HeavyWeapon = 1.9f;
    const float LineAround = 0.07f;              // the width of the line around it, as around every foe
    const float StandsOff = 1.1f;                // how far from its victim it stops
    const float LeastHeight = 1.15f;             // shots fly breast high: low ones must not be missed for that

    public static Template[] Build() => Table.Read("monsters", Build);

    /// <summary>Under these names rooms know them.</summary>
    public static ObjectsHolderScript.MonsterDesc[] Kinds() => Table.Read("monsters", row => new ObjectsHolderScript.MonsterDesc
    {
        Name = row["name"],
        go = new GORef(row["name"]),
        waveCount = row.Ints("waves"),
    });

    static Template Build(TableRow row)
    {
        var drawing = $"Monsters/{row["drawing"]}";
        var body = Models.Build(drawing);
        body.Name = "body";
        var head = body.Find("head");
        AddHitZones(body, head);
        foreach (var part in body.AllBelow<MeshRenderer>()) (part.Outline, part.OutlineWidth) = (GameTheme.RedTeam, LineAround);
        body.Add(new Animator { Graph = MonsterMoves.Named(row["moves"]) ?? throw row.Fault("moves", "nothing moves like that") });
        body.Add(new GroundShadow());
        var monster = Kind(row, body);
        if (row["weapon"] is { Length: > 0 } weapon) monster.weaponGO = Arm(body, weapon);
        if (monster is not GhostScript) body.Add(new StepEaser());
        monster.monsterNum = row.Int("number");
        monster.maxHealth = row.Int("health");
        monster.runSpeed = row.Float("speed");
        monster.slowSpeed = row.Float("speed") / 2;
        monster.hitDamage = row.Float("blow");
        monster.hitDeltaTime = row.Float("every");
        monster.distToHit = row.Float("reach");
        monster.bodyMul = 1;
        (monster.head, monster.leftHand, monster.rightHand) = (head, body.Find("hand left"), body.Find("hand right"));
        monster.damagePopup = HitNumber.Build();
        monster.ragdoll = FallenFigure.Build(drawing);
        monster.roarSound = Sounds("growl-1", "growl-2");
        monster.deadSound = Sounds("monster-death");
        monster.attackSound = Sounds("claw").FirstOrDefault();
        var whole = new SceneObject(row["name"])
        {
            Tag = MonsterScript.Tag,
            Layer = Layers.Player,
            Parts =
            {
                new NetView { MostOfOne = 24, IsPersonal = true },
                monster,
                new NavAgentMoveScript(),
                new NavigationAgent { StoppingDistance = StandsOff },
                new CapsuleCollider { Trigger = true, Radius = 0.4f, Height = 1.8f, Center = new Vector3(0, 0.9f, 0) },
                new SoundSource { FarDistance = 30 },
                body,
            },
        };
        AddPerk(whole, row);
        return new Template(whole);
    }

    static MonsterScript Kind(TableRow row, SceneObject body)
    {
        float More(string name) => (float)row.Pairs("more").GetValueOrDefault(name);
        return row["kind"] switch
        {
            "plain" or "burster" or "summoner" => new MonsterScript(),
            "thrower" => new ShootMonsterScript
            {
                shootDamage = More("damage"), shootDist = More("far"), shootDeltaTime = More("every"),
                bulletPrefab = venom, shootPointTransform = [body.Find("hand left") ?? body],
            },
            "bomber" => new KamikazeScript { damageExplode = (int)More("damage"), explosionRadius = More("blast"), distToExplode = More("near") },
            "ghost" => new GhostScript { damageToTeleport = More("leap"), waveTranform = body, bobFreq = 3, bobAmp = 0.12f },
            _ => throw row.Fault("kind", "it is none of plain, thrower, bomber, burster, ghost and summoner"),
        };
    }

    /// <summary>An arm of a monster. What is drawn points ahead while the arms are stretched out.</summary>
    static SceneObject Arm(SceneObject body, string drawing)
    {
        var weapon = new SceneObject("weapon")
        {
            Transform = { LocalRotation = Angles.Rotation(75, 0), LocalScale = new Vector3(HeavyWeapon) },
            Parts =
            {
                new LateDrawing { drawing = $"Weapons/{drawing}" },
                new SoundSource { FarDistance = 30 },
                new MonsterWeaponScript { attack = Sounds("swing").FirstOrDefault() },
            },
        };
        (body.Find("hand right") ?? body).Add(weapon);
        return weapon;
    }

    static void AddPerk(SceneObject monster, TableRow row)
    {
        var more = row.Pairs("more");
        if (row["kind"] == "burster") monster.Add(new DeathEffectPerk { damage = (int)more["damage"], radius = (float)more["blast"] });
        if (row["kind"] == "bomber") monster.Add(Fuse());
        if (row["kind"] == "summoner") monster.Add(new SummonMonsterScript { monstersName = ["Crawler"] });
    }

    /// <summary>Heard for the last three seconds of its way to somebody; it falls silent with the monster.</summary>
    static SceneObject Fuse() => new("fuse")
    {
        Parts = { new SoundSource { Clip = Sounds("fuse").FirstOrDefault(), Loop = true, NearDistance = 6, FarDistance = 22, PlaysOnWake = true } },
    };

    /// <summary>What throwers throw; rooms don't know it, since every client lets it fly by itself.</summary>
    static readonly Template venom = Venom();

    static Template Venom()
    {
        var drop = new BoxMesh();
        drop.Add(Vector3.Zero, new Vector3(0.26f), Color.Hex(0xB04BD6));
        return new(new SceneObject("venom")
        {
            Layer = Layers.Item,
            Parts =
            {
                new BulletGOScript(),
                new Body { Mass = 0.2f, Gravity = false },
                new SphereCollider { Radius = 0.05f },             // passes whatever leaves its thrower a free sight
                drop.Renderer(MaterialKind.Unlit),
                new PointLight { Color = Color.Hex(0xB04BD6), Range = 2.5f },
                new SoundSource { Clip = Sounds("swing").FirstOrDefault(), NearDistance = 6, FarDistance = 30, PlaysOnWake = true },
                new SceneObject("trail") { Parts = { new TrailRenderer { Width = 0.16f, Life = 0.3f, Color = Color.Hex(0xC77BE6, 0.8f) } } },
            },
        });
    }

    static SoundClip[] Sounds(params string[] names) => [.. names.Select(static name => Assets.Load<SoundClip>($"Sounds/{name}")).OfType<SoundClip>()];

    /// <summary>Adds the boxes that shots hit: one for the head and one for all the rest, since many monsters are about at once.</summary>
    static void AddHitZones(SceneObject body, SceneObject? head)
    {
        var rest = new Bounds(Vector3.Zero, new Vector3(0, LeastHeight, 0));
        foreach (var part in body.AllBelow<MeshRenderer>())
        {
            if (part.Mesh is not { } mesh) continue;
            if (mesh.Bounds.Empty) mesh.RecalculateBounds();
            if (head is not null && part.Object.IsPartOf(head)) continue;
            var joint = part.Transform.Position;
            rest = new Bounds(Vector3.Min(rest.Min, joint + mesh.Bounds.Min), Vector3.Max(rest.Max, joint + mesh.Bounds.Max));
        }
        if (body.Find("chest") is { } chest) chest.Add(HitZone(rest, chest.Transform.Position));
        if (head?.Get<MeshRenderer>() is { Mesh: { } skull }) head.Add(HitZone(skull.Bounds, Vector3.Zero));
    }

    static SceneObject HitZone(Bounds box, Vector3 joint) => new("hit zone")
    {
        Layer = Layers.Bones,
        Parts = { new BoxCollider { Center = (box.Min + box.Max) / 2 - joint, Size = box.Max - box.Min } },
    };
}
