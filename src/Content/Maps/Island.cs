using System.Numerics;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// A large island in a drowned crater: a fishing village in the south, a fire mountain in the north-west, ruins in the east and
/// a temple lake in the north-east, with woods and meadows between them.
/// </summary>
static partial class Island
{
    public const int Size = 224;

    const int Height = 48, Middle = Size / 2, Last = Size - 1;

    /// <summary>The uppermost cells of the sea.</summary>
    const int Sea = 12;

    /// <summary>The ground where one can wade.</summary>
    const float Shallow = Sea - 1.5f;

    /// <summary>The sea ends just below the half blocks of the beach.</summary>
    const int SeaLevel = 3;

    const int VillageX = 112, VillageZ = 48, StageX = VillageX, PeakX = 74, PeakZ = 150, FortX = 168, FortZ = 96, LakeX = 146, LakeZ = 164;

    /// <summary>The blocks one walks on in the places that were made level.</summary>
    const int Village = 14, Peak = 30, Fort = 18, Lake = 16;

    public static byte[] Build() => Build(BlockContent.Noon, isForRoyale: true);

    public static byte[] BuildAtNight() => Build(BlockContent.Night, isForRoyale: false);

    static byte[] Build(int sky, bool isForRoyale)
    {
        var map = new MapBuilder(Size, Height, Size) { Sky = sky };
        var ground = Shape();
        ground.Build(map, (x, z) => Surface(ground, x, z), Blocks.Earth);
        Flood(map, ground);
        Reef(map, ground);
        FireMountain(map);
        VillageHouses(map, atNight: !isForRoyale);
        Ruins(map);
        Temple(map);
        SpawnPoints(map, ground, isForRoyale);
        MeadowCover(map, ground);
        Nature(map, ground);
        if (isForRoyale) Royale(map, ground);
        else Night(map, ground);
        map.Cliffs(Sea - 4, 7, seed: 23);
        return map.Save();
    }

    // ---- the ground ----

    static Terrain Shape()
    {
        const float lagoonEdge = -0.02f;
        var ground = new Terrain(Size);
        ground.Raise((x, z) =>
        {
            var coast = Coast(x, z);
            return Sea - 4 + Math.Clamp(coast * 26, 0, 6.5f) + Math.Max(0, coast) * Noise.Hills(x * 0.03f, z * 0.03f, 9) * 9;
        });
        ground.Heap(PeakX, PeakZ, 11.5f, Peak, 0.52f);
        ground.Level(VillageX, VillageZ, 21, Village);
        ground.Level(FortX, FortZ, 15, Fort);
        ground.Level(LakeX, LakeZ, 17, Lake);
        ground.Raise((x, z) => Math.Max(ground[x, z], Shallow + Math.Min(0, Coast(x, z) - lagoonEdge) * 40));
        ground.Heap(StageX, 26, 17, Shallow, 0.4f);
        ground.Smooth();
        return ground;
    }

    /// <summary>1 in the middle of the island, 0 about where the sea gets deep.</summary>
    static float Coast(int x, int z)
    {
        var (dx, dz) = ((x - Middle) / 88f, (z - Middle) / 88f);
        return 1 - MathF.Sqrt(dx * dx + dz * dz) + (Noise.Hills(x * 0.035f, z * 0.035f, 3) - 0.5f) * 0.45f;
    }

    static int Surface(Terrain ground, int x, int z)
    {
        var height = ground[x, z];
        if (height <= Sea + 1) return Blocks.Sand;
        if (IsPath(x, z)) return Blocks.Gravel;
        var rough = Noise.Hills(x * 0.2f, z * 0.2f, 4);
        if (height + rough * 4 > Peak - 3) return Blocks.Snow;
        if (height + rough * 5 > Peak - 9) return Blocks.Rock;
        return Builders.GrassAt(x, z);
    }

    /// <summary>The path around the island, by way of all its places.</summary>
    static readonly (int X, int Z)[] path =
    [
        (VillageX, VillageZ), (118, 84), (FortX, FortZ), (150, 128), (LakeX, LakeZ),
        (112, 150), (PeakX, PeakZ), (70, 112), (92, 84), (VillageX, VillageZ),
    ];

    static bool IsPath(int x, int z)
    {
        var bend = (Noise.At(x * 0.09f, z * 0.09f, 31) - 0.5f) * 7;
        for (var i = 1; i < path.Length; i++)
        {
            var (fromX, fromZ) = path[i - 1];
            var (alongX, alongZ) = (path[i].X - fromX, path[i].Z - fromZ);
            var length = MathF.Sqrt(alongX * alongX + alongZ * alongZ);
            var along = ((x - fromX) * alongX + (z - fromZ) * alongZ) / length;
            var aside = ((x - fromX) * alongZ - (z - fromZ) * alongX) / length;
            if (along >= 0 && along <= length && MathF.Abs(aside + bend) < 1.6f) return true;
        }
        return false;
    }

    // ---- the long night ----

    /// <summary>At night one begins in the fort or before it, and monsters not far away: a player who only stands there falls too often to live until morning.</summary>
    static readonly (int X, int Z)[]
        nightStarts = [(160, 92), (176, 100), (177, 91), (152, 114), (152, 76), (146, 96), (140, 66), (150, 128)],
        lairs = [(130, 110), (136, 84), (166, 68), (176, 130)];

    /// <summary>What leads from the fort's stone back to the village.</summary>
    public static readonly (int Trigger, TriggerTargetType Type, int Target, int Fifths)[] NightWires =
        [(1, TriggerTargetType.coords, VillageX + 4 + (Village + 1) * 256 + (VillageZ + 5) * 65536, 1)];

    static void Night(MapBuilder map, Terrain ground)
    {
        LightPaths(map, ground);
        map.Trigger(MapItems.WayStone, TriggerType.teleport, 1, FortX, Fort + 1, FortZ - 8, conditions: 2);
        map.Items(MapItems.Boost, Fort + 3, (FortX - 2, FortZ), (FortX + 2, FortZ));
    }

    /// <summary>Torches beside the paths: they lead from each place to the next.</summary>
    static void LightPaths(MapBuilder map, Terrain ground)
    {
        const int apart = 13, farthest = 7;
        for (var i = 1; i < path.Length; i++)
        {
            var (from, to) = (new Vector2(path[i - 1].X, path[i - 1].Z), new Vector2(path[i].X, path[i].Z));
            var way = Vector2.Normalize(to - from);
            for (var along = apart; along < Vector2.Distance(from, to) - apart; along += apart)
            {
                var side = new Vector2(way.Y, -way.X) * (along / apart % 2 == 0 ? 1 : -1);
                for (var aside = -farthest; aside <= farthest; aside++)
                {
                    var at = from + way * along + side * aside;
                    var (x, z) = ((int)at.X, (int)at.Y);
                    // The path bends: its edge is where it was path a step before.
                    if (IsPath(x, z) || !IsPath((int)(at - side).X, (int)(at - side).Y) || map.Get(x, ground.Top(x, z) + 1, z) != Blocks.Air) continue;
                    if (!map.HasItemNear(x, z, 2)) map.Item(MapItems.Torch, x, ground.Top(x, z) + 1, z);
                    break;
                }
            }
        }
    }

    static void Flood(MapBuilder map, Terrain ground)
    {
        for (var x = 0; x < Size; x++)
            for (var z = 0; z < Size; z++)
                if (ground.Top(x, z) < Sea) map.Water(x, ground.Top(x, z) + 1, z, x, Sea, z, SeaLevel);
    }

    /// <summary>Rocks along the edge of the deep water, without a gap: nobody wades out to where the world ends.</summary>
    static void Reef(MapBuilder map, Terrain ground)
    {
        for (var x = 1; x < Last; x++)
            for (var z = 1; z < Last; z++)
            {
                if (ground[x, z] >= Shallow) continue;
                var rough = Noise.Hills(x * 0.16f, z * 0.16f, 14);
                var toShore = HasShallow(ground, x, z, 1) ? 1 : HasShallow(ground, x, z, 3) ? 3 : 9;
                if (toShore > 1 && rough * 7 < toShore + 1) continue;
                var top = toShore == 1 && rough > 0.55f ? Sea + 1 : Sea;
                map.Box(x, ground.Top(x, z), z, x, top, z, rough > 0.5f ? Blocks.MossyCliff : Blocks.Rock);
            }
    }

    static bool HasShallow(Terrain ground, int x, int z, int within)
    {
        for (var dx = -within; dx <= within; dx++)
            for (var dz = -within; dz <= within; dz++)
                if (ground[x + dx, z + dz] >= Shallow) return true;
        return false;
    }

    // ---- trees, bushes and boulders ----

    /// <summary>Something higher than a man every dozen blocks: whoever crosses a meadow has a place to run to.</summary>
    static void MeadowCover(MapBuilder map, Terrain ground)
    {
        const int apart = 11, most = 5;
        for (var column = apart; column < Size - apart; column += apart)
            for (var row = apart; row < Size - apart; row += apart)
            {
                var (x, z) = (column + (int)(Noise.Dot(column, row, 81) * most), row + (int)(Noise.Dot(column, row, 82) * most));
                if (!IsMeadow(map, ground, x, z) || map.HasItemNear(x, z, 6)) continue;
                switch ((int)(Noise.Dot(column, row, 83) * 4))
                {
                    case 0:
                        Heap(x, z, x + 3, z, 2, Blocks.Leaves);
                        Heap(x + 3, z + 1, x + 3, z + 2, 2, Blocks.Leaves);
                        break;
                    case 1:
                        Heap(x, z, x + 2, z + 1, 2, Blocks.Rock);
                        Heap(x + 1, z + 2, x + 3, z + 2, 1, Blocks.MossyCliff);
                        break;
                    case 2:
                        Heap(x, z, x, z + 3, 2, Blocks.MossyBrick);
                        Heap(x + 1, z + 3, x + 2, z + 3, 1, Blocks.MossyBrick);
                        break;
                    default:
                        Heap(x, z, x + 3, z + 1, 2, Blocks.Log);
                        break;
                }
            }

        // A heap of blocks. It stands in the ground and not on it, since half blocks would leave a gap below.
        void Heap(int x0, int z0, int x1, int z1, int height, int type)
        {
            for (var x = x0; x <= x1; x++)
                for (var z = z0; z <= z1; z++) map.Box(x, ground.Top(x, z), z, x, ground.Top(x, z) + height, z, type);
        }
    }

    /// <summary>Grass without anything on it, away from the paths and from steep slopes.</summary>
    static bool IsMeadow(MapBuilder map, Terrain ground, int x0, int z0)
    {
        for (var x = x0 - 1; x <= x0 + 4; x++)
            for (var z = z0 - 1; z <= z0 + 4; z++)
            {
                var top = ground.Top(x, z);
                if (Math.Abs(ground[x, z] - ground[x0, z0]) > 1 || IsPath(x, z) || map.Get(x, top + 1, z) != Blocks.Air) return false;
                if (map.Get(x, top, z) is not (Blocks.Grass or Blocks.DarkGrass or Blocks.Meadow)) return false;
            }
        return true;
    }

    static void Nature(MapBuilder map, Terrain ground)
    {
        for (var x = 12; x < Size - 12; x++)
            for (var z = 12; z < Size - 12; z++)
            {
                var top = ground.Top(x, z);
                var soil = map.Get(x, top, z);
                if (map.Get(x, top + 1, z) != Blocks.Air || IsPath(x, z) || map.HasItemNear(x, z, 3)) continue;
                var chance = Noise.Dot(x, z, 77);
                var wood = Noise.Hills(x * 0.045f, z * 0.045f, 41);
                if (soil is Blocks.Grass or Blocks.DarkGrass or Blocks.Meadow)
                {
                    if (chance < (wood - 0.45f) * 0.045f) ForestTree(map, ground, x, z, wood > 0.72f ? Blocks.Blossom : Blocks.Leaves);
                    else if (chance > 0.993f) map.Cover(x, z, x + 1, z, top, Blocks.Leaves);
                    else if (chance > 0.989f) Boulder(map, x, z, top);
                    else if (chance > 0.987f) map.Cover(x, z, x + 2, z, top, Blocks.Log);
                    else if (chance > 0.985f) map.Cover(x, z, x, z + 1, top, Blocks.Hay);
                }
                else if (soil == Blocks.Sand && top > Sea && chance < 0.004f) map.Palm(x, z, top);
                else if (soil == Blocks.Rock && chance < 0.012f) map.Cover(x, z, x + 1, z + 1, top, Blocks.Rock, 1 + (int)(chance * 200));
            }
    }

    /// <summary>On a slope its trunk is longer: nobody who comes down from above hits his head on the crown.</summary>
    static void ForestTree(MapBuilder map, Terrain ground, int x, int z, int leaves)
    {
        const int crown = 2;
        var (floor, uphill) = (ground.Top(x, z), 0);
        for (var dx = -crown; dx <= crown; dx++)
            for (var dz = -crown; dz <= crown; dz++) uphill = Math.Max(uphill, ground.Top(x + dx, z + dz) - floor);
        map.Tree(x, z, floor, trunk: 4 + uphill + (int)(Noise.Dot(z, x) * 1.9f), leaves);
    }

    static void Boulder(MapBuilder map, int x, int z, int floor)
    {
        map.Cover(x, z, x + 1, z + 1, floor, Blocks.Rock);
        map.Set(x, floor + 2, z, Blocks.MossyBrick, BlockShapes.LowerSlab);
        map.Set(x + 1, floor + 2, z, Blocks.Rock, BlockShapes.LowRamp + (int)Heading.West);
    }

    // ---- the last one standing ----

    /// <summary>Loot every few steps wherever one gets, and the zone with the corners between which it ends.</summary>
    static void Royale(MapBuilder map, Terrain ground)
    {
        const int apart = 13, most = 8, high = Height - 2;
        foreach (var (x, z) in new[] { (VillageX + 5, VillageZ + 4), (FortX - 9, FortZ - 1), (LakeX + 4, LakeZ - 20), (96, 112) })
        {
            var y = map.TopOf(x, z) + 1;
            map.Box(x, y, z, x, y + 1, z, Blocks.StoneBrick);
            map.Clear(x - 1, y, z + 1, x + 1, y + 2, z + 2);
            map.Item(MapItems.BuyStation, x, y, z + 1);
        }
        // Whoever looks into a house finds something.
        map.Items(MapItems.Loot, Village + 1, (VillageX + 15, VillageZ + 2), (VillageX - 3, VillageZ + 13), (VillageX - 5, VillageZ - 13));
        for (var column = apart; column < Size - apart; column += apart)
            for (var row = apart; row < Size - apart; row += apart)
            {
                var (x, z) = (column + (int)(Noise.Dot(column, row, 91) * most), row + (int)(Noise.Dot(column, row, 92) * most));
                var y = ground.Top(x, z) + 1;
                var isFree = Enumerable.Range(y, 3).All(at => map.Get(x, at, z) == Blocks.Air) && map.Get(x, y - 1, z) is not (Blocks.Water or Blocks.Lava);
                if (ground[x, z] > Sea + 1 && isFree) map.Item(MapItems.Loot, x, y, z);
            }
        map.Item(MapItems.BattleZone, Middle, high, Middle);
        map.Item(MapItems.InterestGrid, 0, high, 0);
        foreach (var (x, z) in new[] { (66, 66), (158, 66), (66, 158), (158, 158) }) map.Item(MapItems.ZoneCorner, x, high, z);
    }

    static readonly (int X, int Z)[] royaleStarts =
    [
        (112, 15), (104, 54), (120, 42), (86, 60), (140, 66), (120, 90), (160, 92), (176, 100), (150, 128), (146, 160), (162, 184),
        (112, 150), (90, 130), (70, 112), (50, 100), (66, 146), (84, 160), (120, 178), (176, 130), (60, 70),
    ];

    static void SpawnPoints(MapBuilder map, Terrain ground, bool isForRoyale)
    {
        Mark(MapItems.Respawn, isForRoyale ? royaleStarts : nightStarts);
        if (!isForRoyale) Mark(MapItems.MonsterRespawn, lairs);
        for (var i = 0; i < 5; i++) Mark(MapItems.RespawnRed, (VillageX - 6 + i * 3, VillageZ + 6));
        for (var i = 0; i < 5; i++) Mark(MapItems.RespawnBlue, (LakeX - 22, LakeZ - 6 + i * 3));
        Mark(MapItems.Boost, (112, 34), (130, 78), (150, 110), (120, 160), (78, 130), (70, 90));

        void Mark(int item, params ReadOnlySpan<(int X, int Z)> places)
        {
            foreach (var (x, z) in places)
            {
                var y = ground.Top(x, z) + 1;
                while (map.Get(x, y, z) != Blocks.Air) y++;
                map.Item(item, x, y, z);
            }
        }
    }
}
