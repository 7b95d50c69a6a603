using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// A large island in a drowned crater: a fishing village in the south, a fire mountain in the north-west, ruins in the east and
/// a temple lake in the north-east, with woods and meadows between them.
/// </summary>
static class Island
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

    public static byte[] Build()
    {
        var map = new MapBuilder(Size, Height, Size);
        var ground = Shape();
        ground.Build(map, (x, z) => Surface(ground, x, z), Blocks.Earth);
        Flood(map, ground);
        Reef(map, ground);
        FireMountain(map);
        VillageHouses(map);
        Ruins(map);
        Temple(map);
        SpawnPoints(map, ground);
        Nature(map, ground);
        map.Cliffs(Sea - 4, 7, seed: 23);
        return map.Save();
    }

    // ---- the ground ----

    static Terrain Shape()
    {
        const float lagoonEdge = -0.02f;
        var ground = new Terrain(Size);
        ground.Raise((x, z) => Sea - 4 + Math.Clamp(Coast(x, z) * 26, 0, 6.5f) + Math.Max(0, Coast(x, z)) * Noise.Hills(x * 0.03f, z * 0.03f, 9) * 9);
        ground.Heap(PeakX, PeakZ, 11.5f, Peak, 0.52f);
        ground.Level(VillageX, VillageZ, 21, Village);
        ground.Level(FortX, FortZ, 15, Fort);
        ground.Level(LakeX, LakeZ, 17, Lake);
        ground.Raise((x, z) => Math.Max(ground[x, z], Shallow + Math.Min(0, Coast(x, z) - lagoonEdge) * 40));
        ground.Heap(StageX, 25, 15, Shallow, 0.4f);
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

    static readonly (int X, int Z)[] path = [(VillageX, VillageZ), (118, 84), (FortX, FortZ), (150, 128), (LakeX, LakeZ), (112, 150), (PeakX, PeakZ), (70, 112), (92, 84), (VillageX, VillageZ)];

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

    // ---- the four places ----

    /// <summary>The top of the mountain is a lake of fire behind a rim with gaps.</summary>
    static void FireMountain(MapBuilder map)
    {
        for (var x = PeakX - 12; x <= PeakX + 12; x++)
            for (var z = PeakZ - 12; z <= PeakZ + 12; z++)
            {
                var distance = MathF.Sqrt((x - PeakX) * (x - PeakX) + (z - PeakZ) * (z - PeakZ)) + Noise.At(x * 0.3f, z * 0.3f, 8) * 1.5f;
                if (distance < 5)
                {
                    map.Set(x, Peak, z, Blocks.Lava);
                    map.Set(x, Peak - 1, z, Blocks.Embers);
                }
                else if (distance < 6.5f) map.Box(x, Peak, z, x, Peak + 1, z, Blocks.Embers);      // keeps everybody out
                else if (distance < 11) map.Set(x, Peak, z, Blocks.Rock);
            }
        foreach (var (x, z) in new[] { (-9, 2), (8, 4), (2, -9), (-5, 8) }) map.Cover(PeakX + x, PeakZ + z, PeakX + x + 1, PeakZ + z + 1, Peak, Blocks.Rock, 2);
    }

    static void VillageHouses(MapBuilder map)
    {
        map.Floor(VillageX - 9, VillageZ - 7, VillageX + 9, VillageZ + 7, Village, Blocks.Cobblestone);
        map.Floor(VillageX - 2, VillageZ - 2, VillageX + 2, VillageZ + 2, Village, Blocks.Paving);
        map.Walls(VillageX - 1, Village + 1, VillageZ - 1, VillageX + 1, Village + 1, VillageZ + 1, Blocks.StoneBrick);
        map.House(VillageX - 19, VillageZ - 6, VillageX - 12, VillageZ + 2, Village, 3, Blocks.WhitePlaster, Blocks.Hay);
        map.House(VillageX + 12, VillageZ - 4, VillageX + 19, VillageZ + 4, Village, 3, Blocks.TimberFrame, Blocks.RoofTiles);
        map.House(VillageX - 9, VillageZ + 11, VillageX - 1, VillageZ + 17, Village, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(VillageX + 5, VillageZ + 11, VillageX + 13, VillageZ + 16, Village, 3, Blocks.WhitePlaster, Blocks.Slate);
        map.House(VillageX - 10, VillageZ - 17, VillageX - 3, VillageZ - 11, Village, 3, Blocks.Planks, Blocks.Hay);
        map.Stall(VillageX + 4, VillageZ - 6, VillageX + 7, VillageZ - 6, Village, Heading.North, Blocks.BlueAwning);
        map.Cover(VillageX - 7, VillageZ + 3, VillageX - 6, VillageZ + 4, Village, Blocks.Crate);
        map.Cover(VillageX + 7, VillageZ + 2, VillageX + 7, VillageZ + 4, Village, Blocks.Hay);
        map.LampPost(VillageX - 5, VillageZ - 5, Village);
        map.LampPost(VillageX + 9, VillageZ + 7, Village);

        // The landing stage; nobody gets under it.
        foreach (var (x0, z0, x1, z1) in new[] { (StageX - 1, 14, StageX + 2, 34), (StageX - 6, 14, StageX + 7, 17) })
        {
            map.Box(x0, Sea - 4, z0, x1, Sea, z1, Blocks.DarkPlanks);
            map.Floor(x0, z0, x1, z1, Sea + 1, Blocks.Planks);
            for (var x = x0; x <= x1; x += 3) map.Box(x, Sea - 4, z0, x, Sea, z0, Blocks.Log);
        }
        map.Cover(VillageX - 5, 15, VillageX - 4, 16, Sea + 1, Blocks.Crate);
        map.LampPost(VillageX + 6, 16, Sea + 1);
    }

    /// <summary>A fort without roofs: walls with wide gaps around a higher yard.</summary>
    static void Ruins(MapBuilder map)
    {
        var (x0, z0, x1, z1) = (FortX - 13, FortZ - 11, FortX + 13, FortZ + 11);
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
            {
                map.Set(x, Fort, z, Overgrown(x, z, Blocks.Cobblestone));
                var isWall = x == x0 || x == x1 || z == z0 || z == z1;
                var isGate = Math.Abs(x - FortX) < 3 || Math.Abs(z - FortZ) < 3;
                if (isWall && !isGate) map.Box(x, Fort + 1, z, x, Fort + 1 + (int)(Noise.At(x * 0.35f, z * 0.35f, 6) * 4), z, Noise.Dot(x, z) < 0.4f ? Blocks.MossyBrick : Blocks.StoneBrick);
            }
        foreach (var (x, z) in new[] { (x0, z0), (x1 - 3, z0), (x0, z1 - 3), (x1 - 3, z1 - 3) }) map.Box(x, Fort + 1, z, x + 3, Fort + 6, z + 3, Blocks.StoneBrick);
        map.Box(FortX - 5, Fort + 1, FortZ - 4, FortX + 5, Fort + 2, FortZ + 4, Blocks.StoneBrick);
        for (var x = FortX - 5; x <= FortX + 5; x++)
            for (var z = FortZ - 4; z <= FortZ + 4; z++)
                map.Set(x, Fort + 2, z, Overgrown(x, z, Blocks.StoneBrick));
        foreach (var (x, z) in new[] { (-9, -7), (8, -8), (-9, 6), (9, 7), (-10, 1), (10, -1) }) map.Cover(FortX + x, FortZ + z, FortX + x + 1, FortZ + z, Fort, Blocks.MossyBrick);
        map.Cover(FortX - 8, FortZ - 3, FortX - 8, FortZ - 2, Fort, Blocks.Leaves);
        map.Cover(FortX + 11, FortZ + 3, FortX + 11, FortZ + 4, Fort, Blocks.Leaves);
        map.Stairs(FortX - 1, FortZ - 6, FortX + 1, FortZ - 5, Fort, Heading.North, Blocks.StoneBrick);
        map.Stairs(FortX - 1, FortZ + 5, FortX + 1, FortZ + 6, Fort, Heading.South, Blocks.StoneBrick);
        map.Cover(FortX - 4, FortZ, FortX - 4, FortZ + 2, Fort + 2, Blocks.StoneBrick);
        map.Cover(FortX + 4, FortZ - 2, FortX + 4, FortZ, Fort + 2, Blocks.StoneBrick);
        map.LampPost(FortX, FortZ, Fort + 2);
    }

    static int Overgrown(int x, int z, int stone) => Noise.Hills(x * 0.17f, z * 0.17f, 53) switch
    {
        > 0.6f => Builders.GrassAt(x, z),
        > 0.52f => Blocks.MossyBrick,
        _ => stone,
    };

    /// <summary>A marble temple on a platform in a shallow lake, reached over four causeways.</summary>
    static void Temple(MapBuilder map)
    {
        for (var x = LakeX - 16; x <= LakeX + 16; x++)
            for (var z = LakeZ - 16; z <= LakeZ + 16; z++)
            {
                var (dx, dz) = (x - LakeX, z - LakeZ);
                var beyond = dx * dx + dz * dz - 180 - Noise.At(x * 0.2f, z * 0.2f, 12) * 60;
                if (beyond > 0) continue;
                if (Math.Abs(dx) < 2 || Math.Abs(dz) < 2 || Math.Abs(dx) < 7 && Math.Abs(dz) < 7) map.Set(x, Lake, z, Blocks.Marble);
                else if (beyond > -35) map.Set(x, Lake, z, Blocks.Sand, BlockShapes.LowerSlab);
                else
                {
                    map.Set(x, Lake - 1, z, Blocks.Sand);
                    map.Water(x, Lake, z, x, Lake, z, SeaLevel);
                }
            }
        map.Floor(LakeX - 4, LakeZ - 4, LakeX + 4, LakeZ + 4, Lake + 1, Blocks.Marble, BlockShapes.LowerSlab);
        foreach (var x in new[] { -6, -2, 2, 6 })
            foreach (var z in new[] { -6, 6 })
            {
                if (Math.Abs(x) == 2) continue;
                map.Box(LakeX + x, Lake + 1, LakeZ + z, LakeX + x, Lake + 5, LakeZ + z, Blocks.Marble);
                map.Item(MapItems.Lamp, LakeX + x, Lake + 6, LakeZ + z);
            }
        map.Cover(LakeX - 5, LakeZ - 3, LakeX - 5, LakeZ + 3, Lake, Blocks.Marble);
        map.Cover(LakeX + 5, LakeZ - 3, LakeX + 5, LakeZ + 3, Lake, Blocks.Marble);
    }

    // ---- trees, bushes and boulders ----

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
                    if (chance < (wood - 0.45f) * 0.045f) map.Tree(x, z, top, 4 + (int)(Noise.Dot(z, x) * 3), wood > 0.72f ? Blocks.Blossom : Blocks.Leaves);
                    else if (chance > 0.993f) map.Cover(x, z, x + 1, z, top, Blocks.Leaves);
                    else if (chance > 0.989f) Boulder(map, x, z, top);
                    else if (chance > 0.987f) map.Cover(x, z, x + 2, z, top, Blocks.Log);
                    else if (chance > 0.985f) map.Cover(x, z, x, z + 1, top, Blocks.Hay);
                }
                else if (soil == Blocks.Sand && top > Sea && chance < 0.004f) Palm(map, x, z, top);
                else if (soil == Blocks.Rock && chance < 0.012f) map.Cover(x, z, x + 1, z + 1, top, Blocks.Rock, 1 + (int)(chance * 200));
            }
    }

    static void Boulder(MapBuilder map, int x, int z, int floor)
    {
        map.Cover(x, z, x + 1, z + 1, floor, Blocks.Rock);
        map.Set(x, floor + 2, z, Blocks.MossyBrick, BlockShapes.LowerSlab);
        map.Set(x + 1, floor + 2, z, Blocks.Rock, BlockShapes.LowRamp + (int)Heading.West);
    }

    static void Palm(MapBuilder map, int x, int z, int floor)
    {
        map.Box(x, floor + 1, z, x, floor + 5, z, Blocks.Log, BlockShapes.Post);
        map.Box(x - 2, floor + 6, z, x + 2, floor + 6, z, Blocks.Leaves);
        map.Box(x, floor + 6, z - 2, x, floor + 6, z + 2, Blocks.Leaves);
    }

    static void SpawnPoints(MapBuilder map, Terrain ground)
    {
        foreach (var (x, z) in new[]
        {
            (112, 15), (104, 54), (120, 42), (86, 60), (140, 66), (120, 90), (160, 92), (176, 100), (150, 128), (146, 160), (150, 168),
            (112, 150), (90, 130), (70, 112), (50, 100), (66, 146), (84, 160), (120, 178), (176, 130), (60, 70),
        }) Mark(MapItems.Respawn, x, z);
        for (var i = 0; i < 5; i++) Mark(MapItems.RespawnRed, VillageX - 6 + i * 3, VillageZ + 6);
        for (var i = 0; i < 5; i++) Mark(MapItems.RespawnBlue, LakeX - 22, LakeZ - 6 + i * 3);
        foreach (var (x, z) in new[] { (130, 110), (90, 100), (100, 170), (166, 80) }) Mark(MapItems.MonsterRespawn, x, z);

        void Mark(int item, int x, int z)
        {
            var y = ground.Top(x, z) + 1;
            while (map.Get(x, y, z) != Blocks.Air) y++;
            map.Item(item, x, y, z);
        }
    }
}
