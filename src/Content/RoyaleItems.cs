using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What a map holds for the last one standing: places for loot, and the zone that closes in.</summary>
static class RoyaleItems
{
    static readonly Material burning = new(MaterialKind.Transparent) { Name = "zone", OnTop = true, Queue = 3010 };

    /// <summary>A place for loot, of which nothing is seen until something lies there.</summary>
    public static SceneObject Loot()
    {
        var frame = new BoxMesh();
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            frame.Add(new Vector3(0.55f * side, -0.46f, 0), new Vector3(0.12f, 0.06f, 1.22f), Color.White);
            frame.Add(new Vector3(0, -0.46f, 0.55f * side), new Vector3(1.22f, 0.06f, 0.12f), Color.White);
        }
        var ground = frame.Renderer(MaterialKind.Unlit);
        ground.Enabled = false;
        return new("loot point")
        {
            Tag = "Loot",
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(), new NetView(), new RespLootItem { ground = ground }, ground,
                new BoxCollider { Trigger = true, Center = new Vector3(0, 0.4f, 0), Size = new Vector3(1.4f, 1.8f, 1.4f) },
            },
        };
    }

    /// <summary>A counter with a shutter, at the northern side of whatever stands behind it: from there it is seen.</summary>
    public static SceneObject Station()
    {
        const float back = -0.42f;
        var (iron, wood, gold) = (new Color(0.16f, 0.18f, 0.22f), new Color(0.62f, 0.42f, 0.24f), new Color(1, 0.69f, 0.18f));
        var (counter, shutter) = (new BoxMesh(), new BoxMesh());
        counter.Add(new Vector3(0, 0.5f, back), new Vector3(1, 2, 0.1f), iron);
        counter.Add(new Vector3(0, 0.1f, back + 0.2f), new Vector3(1.1f, 0.1f, 0.4f), wood);
        counter.Add(new Vector3(0, 1.4f, back + 0.1f), new Vector3(0.42f, 0.42f, 0.1f), gold);
        counter.Add(new Vector3(0, 1.4f, back + 0.16f), new Vector3(0.1f, 0.26f, 0.04f), iron);
        for (var weapon = 0; weapon < 3; weapon++) counter.Add(new Vector3(0, 0.36f + weapon * 0.22f, back + 0.07f), new Vector3(0.7f - weapon * 0.12f, 0.08f, 0.06f), wood * 1.3f);
        for (var slat = 0; slat < 6; slat++) shutter.Add(new Vector3(0, 0.25f + slat * 0.12f, back + 0.12f), new Vector3(0.9f, 0.1f, 0.03f), new Color(0.62f, 0.66f, 0.72f));
        var closed = new SceneObject("shutter") { Parts = { shutter.Renderer() } };
        return new("buy station")
        {
            Tag = "BuyStation",
            Layer = Layers.Item,
            Parts =
            {
                new ItemPropsScript(), new BuyStation { shutter = closed }, counter.Renderer(), closed,
                new BoxCollider { Trigger = true, Center = new Vector3(0, 0.5f, 0.5f), Size = new Vector3(2.4f, 2, 2) },
            },
        };
    }

    public static SceneObject Zone()
    {
        var drawing = new MeshRenderer { Material = burning };
        return new SceneObject("battle zone")
        {
            Parts = { new ItemPropsScript(), new BattleZoneMesh { VisionMeshFilter = drawing }, Spawner(), new SceneObject("ring") { Parts = { drawing } } },
        };
    }

    public static SceneObject Grid() => new("interest zones") { Parts = { new ItemPropsScript(), new InterestZonesScript() } };

    static LootSpawner Spawner()
    {
        var rows = Table.Read("loot").Rows;
        var weapons = rows.Where(static row => row["kind"] == nameof(InventarType.weapons)).ToArray();
        var (items, money, boosts) = (Of(InventarType.items), Of(InventarType.money), Of(InventarType.boost));
        return new()
        {
            leastShares = [weapons[0].Int("least"), items.Int("least"), money.Int("least"), boosts.Int("least")],
            chances = [.. weapons.Select(static row => row.Int("up to"))],
            weaponNums = [.. weapons.Select(static row => row.Ints("what"))],
            itemsNum = items.Ints("what"),
            money = [.. money.Pairs("what").Select(static heap => new LootSpawner.SpawnMoney(int.Parse(heap.Key), (int)heap.Value))],
            boostsNum = boosts.Ints("what"),
        };

        TableRow Of(InventarType kind) => rows.Single(row => row["kind"] == $"{kind}");
    }
}
