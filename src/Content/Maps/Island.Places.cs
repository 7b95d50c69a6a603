using Vantor.Game;

namespace Vantor.Content;

/// <summary>The four places that one sees from afar.</summary>
static partial class Island
{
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
        foreach (var (x, z) in new[] { (PeakX - 9, PeakZ + 2), (PeakX + 8, PeakZ + 4), (PeakX + 2, PeakZ - 9), (PeakX - 5, PeakZ + 8) })
            map.Cover(x, z, x + 1, z + 1, Peak, Blocks.Rock, 2);
    }

    /// <param name="atNight">Their people have shut the doors.</param>
    static void VillageHouses(MapBuilder map, bool atNight)
    {
        map.Floor(VillageX - 9, VillageZ - 7, VillageX + 9, VillageZ + 7, Village, Blocks.Cobblestone);
        map.Floor(VillageX - 2, VillageZ - 2, VillageX + 2, VillageZ + 2, Village, Blocks.Paving);
        map.Walls(VillageX - 1, Village + 1, VillageZ - 1, VillageX + 1, Village + 1, VillageZ + 1, Blocks.StoneBrick);
        map.Set(VillageX, Village + 1, VillageZ, Blocks.Water, 4);
        map.House(VillageX - 19, VillageZ - 6, VillageX - 12, VillageZ + 2, Village, 3, Blocks.WhitePlaster, Blocks.Hay);
        map.Hall(VillageX + 12, VillageZ - 4, VillageX + 19, VillageZ + 4, Village, Blocks.TimberFrame, Blocks.RoofTiles, Blocks.Planks, doors: atNight);
        map.Cover(VillageX + 15, VillageZ - 2, VillageX + 16, VillageZ - 2, Village, Blocks.Crate);
        map.Hall(VillageX - 9, VillageZ + 11, VillageX - 1, VillageZ + 17, Village, Blocks.OchrePlaster, Blocks.RoofTiles, Blocks.Planks, doors: atNight);
        map.Cover(VillageX - 7, VillageZ + 13, VillageX - 7, VillageZ + 15, Village, Blocks.DarkPlanks);
        map.House(VillageX + 5, VillageZ + 11, VillageX + 13, VillageZ + 16, Village, 3, Blocks.WhitePlaster, Blocks.Slate);
        map.Hall(VillageX - 10, VillageZ - 17, VillageX - 3, VillageZ - 11, Village, Blocks.Planks, Blocks.Hay, Blocks.DarkPlanks, gap: 1, doors: atNight);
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
        Boat(map, StageX - 11, 15, Sea - 1);
    }

    /// <summary>A fishing boat with a bench, its bow to the north.</summary>
    static void Boat(MapBuilder map, int x, int z, int ground)
    {
        map.Box(x, ground, z, x + 3, Sea, z + 5, Blocks.DarkPlanks);
        map.Floor(x + 1, z + 1, x + 2, z + 4, Sea, Blocks.Planks, BlockShapes.LowerSlab);
        map.Floor(x + 1, z + 2, x + 2, z + 2, Sea, Blocks.Planks);
        map.Floor(x + 1, z + 6, x + 2, z + 6, Sea, Blocks.DarkPlanks);
        map.Set(x, Sea, z + 5, Blocks.DarkPlanks, BlockShapes.Prism + (int)Heading.East);
        map.Set(x + 3, Sea, z + 5, Blocks.DarkPlanks, BlockShapes.Prism + (int)Heading.South);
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
                if (!isWall || isGate) continue;
                var height = 1 + (int)(Noise.At(x * 0.35f, z * 0.35f, 6) * 4);
                map.Box(x, Fort + 1, z, x, Fort + height, z, Noise.Dot(x, z) < 0.4f ? Blocks.MossyBrick : Blocks.StoneBrick);
            }
        foreach (var (x, z) in new[] { (x0, z0), (x1 - 3, z0), (x0, z1 - 3), (x1 - 3, z1 - 3) })
            map.Box(x, Fort + 1, z, x + 3, Fort + 6, z + 3, Blocks.StoneBrick);
        foreach (var side in (int[])[-1, 1])
        {
            map.Items(MapItems.Torch, Fort + 1, (FortX + side * 3, z0 + 1), (FortX + side * 3, z1 - 1));
            map.Items(MapItems.Torch, Fort + 1, (x0 + 1, FortZ + side * 3), (x1 - 1, FortZ + side * 3));
        }
        map.Box(FortX - 5, Fort + 1, FortZ - 4, FortX + 5, Fort + 2, FortZ + 4, Blocks.StoneBrick);
        for (var x = FortX - 5; x <= FortX + 5; x++)
            for (var z = FortZ - 4; z <= FortZ + 4; z++)
                map.Set(x, Fort + 2, z, Overgrown(x, z, Blocks.StoneBrick));
        foreach (var (x, z) in new[] { (-9, -7), (8, -8), (-9, 6), (9, 7), (-10, 1), (10, -1) })
            map.Cover(FortX + x, FortZ + z, FortX + x + 1, FortZ + z, Fort, Blocks.MossyBrick);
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
}
