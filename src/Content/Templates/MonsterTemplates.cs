using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The monsters by number, as rooms make them.</summary>
static class MonsterTemplates
{
    const float LineAround = 0.07f;              // as around every foe
    const float StandsOff = 1.1f;                // from whom it strikes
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
        body.Add(new Animator { Graph = row["moves"] == "crawling" ? MonsterMoves.Crawling : MonsterMoves.Upright });
        body.Add(new GroundShadow());
        body.Add(new StepEaser());
        var monster = Kind(row);
        monster.monsterNum = row.Int("number");
        monster.maxHealth = row.Int("health");
        monster.runSpeed = row.Float("speed");
        monster.slowSpeed = row.Float("speed") / 2;
        monster.hitDamage = row.Float("blow");
        monster.hitDeltaTime = row.Float("every");
        monster.distToHit = row.Float("reach");
        monster.bodyMul = 1;
        (monster.head, monster.leftHand, monster.rightHand) = (head, body.Find("hand left"), body.Find("hand right"));
        monster.ragdoll = FallenFigure.Build(drawing);
        monster.roarSound = Sounds("growl-1", "growl-2");
        monster.deadSound = Sounds("monster-death");
        monster.attackSound = Sounds("claw").FirstOrDefault();
        return new Template(new SceneObject(row["name"])
        {
            Tag = MonsterScript.Tag,
            Layer = Layers.Player,
            Parts =
            {
                new NetView(),
                monster,
                new NavAgentMoveScript(),
                new NavigationAgent { StoppingDistance = StandsOff },
                new CapsuleCollider { Trigger = true, Radius = 0.4f, Height = 1.8f, Center = new Vector3(0, 0.9f, 0) },
                new SoundSource { FarDistance = 30 },
                body,
            },
        });
    }

    static MonsterScript Kind(TableRow row) => row["kind"] switch
    {
        "plain" => new MonsterScript(),
        _ => throw row.Fault("kind", "it is none of plain, thrower, bomber and ghost"),
    };

    static SoundClip[] Sounds(params string[] names) => [.. names.Select(static name => Assets.Load<SoundClip>($"Sounds/{name}")).OfType<SoundClip>()];

    /// <summary>One for the head and one for all the rest: many monsters are about at once.</summary>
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
