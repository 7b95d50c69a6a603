using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class WorldCubesTests
{
    const int Stone = 1, Wood = 2, Glass = 64, OtherGlass = 65, Water = BlockType.Water, Lava = BlockType.Lava;

    [Fact]
    public void Cells_and_items_survive_writing_and_reading()
    {
        var random = new Random(7);
        var (cells, expected) = (new CubeGrid(40, 20, 33), new Dictionary<(int, int, int), (int, byte)>());
        for (var i = 0; i < 4000; i++)
        {
            var (x, y, z) = (random.Next(40), random.Next(20), random.Next(33));
            var (type, data) = (random.Next(300) < 150 ? random.Next(155) : 256 + random.Next(3840), (byte)random.Next(48));
            cells.set(x, y, z, type, data);
            expected[(x, y, z)] = (type, data);
        }
        cells.set(3, 4, 5, 0, 0);
        expected[(3, 4, 5)] = (0, 0);

        var world = TestWorld.Load(MapWriter.Write(40, 20, 33, cells, [new MapItem(TestWorld.Switch, 3, 4, 5, 2, [3, 4, 5, 1, 0, 0, 2, 0, 9])], skybox: 7));
        Assert.Equal((40, 20, 33, 7), (world.sizeX, world.sizeY, world.sizeZ, world.skybox));
        foreach (var ((x, y, z), (type, data)) in expected) Assert.Equal((type, data), (world._cubegrid.get(x, y, z, out var read), read));

        var trigger = world.FindTrigger(9);
        Assert.NotNull(trigger);
        Assert.Same(trigger, world.FindObject(3 + 5 * 256 + 4 * 65536));
        Assert.True(Vector3.Distance(-Vector3.UnitX, trigger.Transform.Forward) < 1e-6f);
    }

    [Theory]
    [InlineData(Stone, 0, Stone, 0, false)]
    [InlineData(Stone, 0, Wood, 0, false)]
    [InlineData(Stone, 0, 0, 0, true)]
    [InlineData(Stone, 0, Stone, BlockShapes.Slope, true)]           // another shape hides nothing
    [InlineData(Stone, 0, Glass, 0, true)]
    [InlineData(Stone, 0, Water, 0, true)]
    [InlineData(Stone, 0, Lava, 0, true)]
    [InlineData(Stone, 0, Stone, 48, true)]                          // a shape that does not exist
    [InlineData(Glass, 0, Glass, 0, false)]
    [InlineData(Glass, 0, OtherGlass, 0, true)]
    [InlineData(Glass, 0, Stone, 0, false)]
    [InlineData(Lava, 0, Lava, 0, false)]
    [InlineData(Lava, 0, Stone, 0, false)]
    [InlineData(Stone, BlockShapes.Slope, Wood, BlockShapes.Slope, false)]
    [InlineData(Stone, BlockShapes.Corner, Stone, BlockShapes.Corner, true)]
    public void A_side_is_drawn_unless_its_neighbour_hides_it(int type, int shape, int neighbour, int neighbourShape, bool drawn)
    {
        var world = TestWorld.Load(16, 16, 16, cells =>
        {
            cells.set(5, 5, 5, type, (byte)shape);
            cells.set(6, 5, 5, neighbour, (byte)neighbourShape);
        });
        Assert.Equal(drawn, world.FacesTowards(Vector3.UnitX, (5, 5, 5)) > 0);
        Assert.True(world.FacesTowards(-Vector3.UnitX, (5, 5, 5)) > 0);
    }

    [Theory]
    [InlineData(9, 9, 9, 9)]
    [InlineData(TestWorld.Turf, 1, 2, 3)]
    public void A_face_shows_the_whole_of_its_tile_upright(int type, int top, int sides, int bottom)
    {
        var mesh = TestWorld.Load(16, 16, 16, cells => cells.set(5, 5, 5, type)).Object.GetBelow<MeshRenderer>()?.Mesh;
        Assert.NotNull(mesh);
        int[] tiles = [top, bottom, sides, sides, sides, sides];
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (var i = 0; i < mesh.Uvs.Length; i++)
        {
            var lowerLeft = new Vector2(tiles[i / 4] % 8, 7 - tiles[i / 4] / 8);
            Assert.True(Vector2.Distance(mesh.Uvs[i] * 8, lowerLeft + corners[i % 4]) < 0.02f, $"side {i / 4}, corner {i % 4}: {mesh.Uvs[i] * 8}");
        }
    }

    [Fact]
    public void Nothing_is_drawn_towards_the_outside_or_beyond_the_last_full_sixteen()
    {
        var world = TestWorld.Load(20, 8, 16, cells =>
        {
            cells.set(0, 0, 3, Stone);
            cells.set(17, 1, 3, Stone);
        });
        Assert.Equal(0, world.FacesTowards(-Vector3.UnitX, (0, 0, 3)));
        Assert.Equal(0, world.FacesTowards(-Vector3.UnitY, (0, 0, 3)));
        Assert.Equal(2, world.FacesTowards(Vector3.UnitX, (0, 0, 3)));
        Assert.Equal(0, world.FacesTowards(Vector3.UnitY, (17, 1, 3)));
    }

    [Fact]
    public void Every_block_stands_where_the_map_puts_it_and_unknown_ones_are_counted()
    {
        (int, int, int)[] places = [(5, 5, 5), (20, 6, 21), (17, 1, 40)];
        using var log = new LogLines(LogKind.Warning);
        var world = TestWorld.Load(32, 16, 48, cells =>
        {
            foreach (var (x, y, z) in places) cells.set(x, y, z, Stone);
            cells.set(1, 1, 1, Stone, 48);
            cells.set(30, 1, 1, 400);
        });
        Assert.All(places, place => Assert.Equal(2, world.FacesTowards(Vector3.UnitY, place)));
        Assert.StartsWith("2 blocks ", Assert.Single(log.All));
    }

    [Theory]
    [InlineData(0, CubePhys.air)]
    [InlineData(Stone, CubePhys.air)]                                // solid ones stop everybody by their colliders
    [InlineData(96, CubePhys.air)]
    [InlineData(Water, CubePhys.water)]
    [InlineData(Lava, CubePhys.lava)]
    [InlineData(256, CubePhys.lava)]
    public void The_holder_tells_what_it_is_to_move_through_a_cell(int type, CubePhys kind)
    {
        TestWorld.Prepare();
        var holder = new SceneObject("holder").Add(new WorldHolderScript());
        Scenes.Add(holder.Object);
        var world = new SceneObject("world").Add(new WorldCubes());
        Scenes.Add(world.Object);
        var cells = new CubeGrid(16, 16, 16);
        cells.set(4, 5, 2, type);
        world.LoadWorld(MapWriter.Write(16, 16, 16, cells, [new MapItem(TestWorld.Lamp, 8, 1, 1), new MapItem(TestWorld.Ladder, 8, 1, 1)]));
        Assert.Equal(kind, holder.physAreas[4, 5, 2]);
        Assert.Equal(CubePhys.ledder, holder.physAreas[8, 1, 1]);    // the first in a cell that is not air decides
        Assert.Equal(2, holder.gameItems.Length);
    }

    [Fact]
    public void The_sun_falls_down_to_the_first_full_block_and_fades_into_the_shade()
    {
        var world = TestWorld.Load(32, 16, 32, cells =>
        {
            for (var x = 0; x < 32; x++)
                for (var z = 0; z < 32; z++)
                {
                    cells.set(x, 0, z, Stone);
                    if (x >= 10) cells.set(x, 4, z, Stone);          // a roof over the eastern part
                }
            cells.set(9, 3, 9, Stone, BlockShapes.LowerSlab);
            cells.set(5, 3, 9, Glass);
        });
        (int X, int Y, int Level)[] expected =
            [(8, 1, 240), (9, 2, 240), (5, 1, 240), (10, 1, 224), (11, 1, 208), (23, 1, 16), (24, 1, 0), (10, 4, 0), (10, 5, 240), (8, 0, 0), (0, 9, 0)];
        Assert.All(expected, at => Assert.Equal(at.Level, world.sunLight[at.X, at.Y, 9]));
    }

    [Fact]
    public void Lamps_colour_the_cells_around_them()
    {
        var world = TestWorld.Load(16, 16, 16, cells => cells.set(6, 5, 5, Stone), new MapItem(TestWorld.Lamp, 5, 5, 5));
        Assert.Equal((240, 112, 0), (world.lightR[5, 5, 5], world.lightG[5, 5, 5], world.lightB[5, 5, 5]));
        Assert.Equal((224, 96), (world.lightR[4, 5, 5], world.lightG[4, 5, 5]));
        Assert.Equal((0, 176), (world.lightR[6, 5, 5], world.lightR[7, 5, 5]));    // around the block: four steps
    }

    [Fact]
    public void A_face_takes_the_light_in_front_of_it()
    {
        Screen.Quality = 2;
        var world = TestWorld.Load(16, 16, 16, cells => cells.set(5, 5, 5, Stone));
        var mesh = world.Object.GetBelow<MeshRenderer>()?.Mesh;
        Assert.NotNull(mesh);
        int[] expected = [252, 216, 245, 228, 245, 228];             // top, bottom, +z, -z, +x, -x under an open sky
        for (var side = 0; side < 6; side++) Assert.All(mesh.Colors[(side * 4)..(side * 4 + 4)], colour => Assert.Equal(expected[side], colour.R));
    }

    /// <summary>The shade at a wall's foot ends at its upper edge, however low it is.</summary>
    [Fact]
    public void The_side_of_a_half_step_is_as_light_above_as_that_of_a_block()
    {
        Screen.Quality = 2;
        (int Above, int Below) Side(byte shape)
        {
            var world = TestWorld.Load(16, 16, 16, cells =>
            {
                for (var x = 0; x < 16; x++)
                    for (var z = 0; z < 16; z++) cells.set(x, 0, z, Stone);
                cells.set(5, 1, 5, Stone, shape);
            });
            var mesh = world.Object.GetBelow<MeshRenderer>()!.Mesh!;
            var side = mesh.Vertices.Index().Where(corner => mesh.Normals[corner.Index].X == 1 && corner.Item is { X: 5.5f, Y: >= 0.5f }).OrderBy(corner => corner.Item.Y).ToArray();
            return (mesh.Colors[side[^1].Index].R, mesh.Colors[side[0].Index].R);
        }

        var (block, step) = (Side(0), Side(BlockShapes.LowerSlab));
        Assert.True(block.Above > block.Below);
        Assert.Equal(block, step);
    }

    [Fact]
    public void Water_slopes_from_full_to_shallow()
    {
        var world = TestWorld.Load(16, 16, 16, cells =>
        {
            cells.set(5, 0, 5, Stone);
            cells.set(5, 1, 5, Water, 3);
            cells.set(6, 1, 5, Water, 7);
        });
        var mesh = world.Object.AllBelow<MeshRenderer>().Single(r => r.Object.Name == "water").Mesh;
        Assert.NotNull(mesh);
        Assert.Equal(mesh.Vertices.Length, mesh.Colors.Length);      // it has its light
        var top = mesh.Vertices[..4];                                // (-x, -z), (-x, +z), (+x, +z), (+x, -z)
        Assert.Equal([1.5f - 4 / 7f, 1.5f - 4 / 7f, 1.5f, 1.5f], top.Select(v => v.Y), (a, b) => MathF.Abs(a - b) < 1e-5f);
        Assert.Equal(4 + 5, mesh.Vertices.Length / 4);               // none between them, none against the full block below
    }

    [Theory]
    [InlineData(Stone, BlockShapes.Stairs, Stone, true, false)]      // the surface goes on over the steps
    [InlineData(Glass, 0, Stone, true, false)]
    [InlineData(Stone, 0, Stone, false, false)]
    [InlineData(Stone, BlockShapes.Stairs, 0, false, true)]          // behind the steps it could run out: it ends in front of them
    public void Water_stands_in_the_room_that_a_block_leaves(int type, int shape, int behind, bool goesOn, bool endsBefore)
    {
        var world = TestWorld.Load(16, 16, 16, cells =>
        {
            for (var x = 4; x < 8; x++)
                for (var z = 4; z < 7; z++) cells.set(x, 2, z, Stone);
            cells.set(5, 2, 5, Water, 7);
            cells.set(6, 2, 5, type, (byte)shape);
            cells.set(7, 2, 5, behind);
        });
        world.Object.AllBelow<MeshRenderer>().Where(r => r.Object.Name != "water").ToList().ForEach(r => r.Object.DestroyNow());
        Assert.True(world.FacesTowards(Vector3.UnitY, (5, 2, 5)) > 0);
        Assert.Equal(goesOn, world.FacesTowards(Vector3.UnitY, (6, 2, 5)) > 0);
        Assert.Equal(endsBefore, world.FacesTowards(Vector3.UnitX, (5, 2, 5)) > 0);
    }

    [Theory]
    [InlineData(BlockShapes.Slope)]
    [InlineData(BlockShapes.Stairs)]
    [InlineData(BlockShapes.Step)]
    [InlineData(BlockShapes.LowRamp, BlockShapes.HighRamp)]
    public void A_way_leads_up_where_a_shape_rises(params int[] shapes)
    {
        (int X, int Z)[] uphill = [(0, -1), (-1, 0), (1, 0), (0, 1)];
        for (var turn = 0; turn < 4; turn++)
        {
            var (dx, dz) = uphill[turn];
            var world = TestWorld.Load(16, 16, 16, cells =>
            {
                for (var x = 0; x < 16; x++)
                    for (var z = 0; z < 16; z++)
                        for (var y = 0; y <= ((x - 8) * dx + (z - 8) * dz > 0 ? 1 : 0); y++) cells.set(x, y, z, Stone);
                for (var i = 0; i < shapes.Length; i++) cells.set(8 - dx * i, 1, 8 - dz * i, Stone, (byte)(shapes[^(i + 1)] + turn));
            });
            Navigation.Build(world);
            Vector3 below = new(8 - 4 * dx, 0.5f, 8 - 4 * dz), above = new(8 + 4 * dx, 1.5f, 8 + 4 * dz);
            Assert.True(Navigation.Path(below, above, [], jumps: false), $"no way up in turn {turn}");
        }
    }

    [Fact]
    public void A_world_can_be_loaded_without_its_items()
    {
        TestWorld.Prepare();
        var holder = new SceneObject("holder").Add(new WorldHolderScript());
        var world = new SceneObject("world").Add(new WorldCubes());
        Scenes.Add(holder.Object);
        Scenes.Add(world.Object);
        var cells = new CubeGrid(16, 16, 16);
        cells.set(4, 5, 2, Water);
        cells.set(4, 2, 2, Stone);
        var map = MapWriter.Write(16, 16, 16, cells, [new MapItem(TestWorld.Ladder, 8, 1, 1)]);

        world.LoadWorldPhys(map);                                    // water pours down to the first block
        Assert.Equal((CubePhys.water, CubePhys.air), (holder.physAreas[4, 3, 2], holder.physAreas[4, 1, 2]));
        Assert.Null(world.Object.GetBelow<MeshRenderer>());

        world.LoadWorldCubes(map);
        Assert.Equal((CubePhys.air, CubePhys.air), (holder.physAreas[4, 3, 2], holder.physAreas[8, 1, 1]));
        Assert.NotNull(world.Object.GetBelow<MeshRenderer>());
        Assert.Empty(world.gameItems);
    }

    [Fact]
    public void Items_in_one_cell_keep_their_own_records()
    {
        var world = TestWorld.Load(16, 16, 16, _ => { },
            new MapItem(TestWorld.Area, 4, 1, 4, State: [4, 1, 4, 5, 2, 4, 0, 0, 0, 0, 0, 0, 0, 21]),
            new MapItem(TestWorld.Switch, 4, 1, 4, State: [4, 1, 4, 1, 0, 0, 2, 0, 77]),
            new MapItem(TestWorld.Switch, 4, 1, 4, State: [4, 1, 4, 1, 0, 0, 2, 0, 78]));
        Assert.Equal((21, 77, 78), (world.gameItems[0].Object.Get<ActionAreaScript>()!.id,
            world.gameItems[1].Object.Get<TriggerScript>()!.id, world.gameItems[2].Object.Get<TriggerScript>()!.id));
    }

    [Fact]
    public void Rooms_know_a_maps_items_by_their_order()
    {
        const int door = 40, unknown = 41;
        TestWorld.Prepare();
        BlockWorld.ASS!.gameItemsGO[door] = new Template(new SceneObject("door") { Parts = { new NetView(), new ItemPropsScript() } });
        var world = new SceneObject("world").Add(new WorldCubes());
        Scenes.Add(world.Object);
        int[] kinds = [door, TestWorld.Lamp, door, unknown, door, .. Enumerable.Repeat(door, 900)];
        using var log = new LogLines(LogKind.Error);
        world.LoadWorld(MapWriter.Write(16, 16, 16, new CubeGrid(16, 16, 16), [.. kinds.Select((kind, i) => new MapItem(kind, i % 16, 0, i / 16 % 16))]));

        var numbers = world.gameItems.Select(item => item.Object.Get<NetView>()?.ViewId).ToList();
        Assert.Equal([100, null, 101, 103, 104], numbers[..5]);          // the unknown one is a door to those who know it
        Assert.Equal([999, 0, 0, 0, 0], numbers[^5..]);
        Assert.Same(world.gameItems[2].Object, Net.Find(101)?.Object);
        Assert.Equal(2, log.All.Count);
    }

    // ---- older and damaged files ----

    [Theory]
    [InlineData(WorldCubes.FirstVersion, 300, 0, null)]
    [InlineData(WorldCubes.FirstVersion, 276, 276, null)]
    [InlineData(WorldCubes.HighTypesVersion, 155 + TestWorld.Lamp, 155 + TestWorld.Lamp, TestWorld.Lamp)]
    [InlineData(WorldCubes.HighTypesVersion, 200, 0, null)]          // an item that the table does not know
    [InlineData(WorldCubes.ItemTableVersion, 155 + TestWorld.Lamp, 155 + TestWorld.Lamp, TestWorld.Lamp)]
    [InlineData(WorldCubes.ItemTableVersion, 290, 290, null)]
    public void Older_versions_load(int version, int type, int expectedType, int? item)
    {
        var world = TestWorld.Load(TestWorld.File(version, 16, cells =>
        {
            cells.set(1, 2, 3, type, 9);
            cells.set(4, 4, 4, 155 + TestWorld.Switch, 1);
        }, file =>
        {
            file.Write(1);
            if (version >= WorldCubes.ItemTableVersion) file.Write([TestWorld.Switch, 0, 4, 4, 4, 0]);
            else file.Write(4 + 4 * 256 + 4 * 65536);
            file.Write([9, 4, 4, 4, 1, 0, 0, 2, 0, 77]);
            file.Write(0);
        }));
        Assert.Equal(expectedType, world.cubeTypes[1, 2, 3]);
        Assert.Equal(item, world.gameItems.Find(i => i.id == 1 + 3 * 256 + 2 * 65536)?.type);
        Assert.NotNull(world.FindTrigger(77));
    }

    [Fact]
    public void A_map_stored_as_a_picture_loads_with_its_wires()
    {
        const int pixels = 1024 * 1024, areas = pixels / 2 * 3, triggers = areas + 30720, wires = areas + 46080;
        var bytes = new byte[pixels * 4];
        bytes[1] = Stone;
        bytes[128] = Wood;
        bytes[128 * 128] = Water;
        bytes[2] = 155 + TestWorld.Switch;
        bytes[pixels * 2 + 1] = 5;
        bytes[pixels * 2 + 128 * 128] = 4;
        new byte[] { 3, 2, 5, 4, 4, 6, 0, 1 }.CopyTo(bytes, areas + 30);             // number 1
        new byte[] { 2, 0, 0, 1, 0, 0, 2 }.CopyTo(bytes, triggers + 2 * 15);         // number 2
        new byte[] { 2, 0, 5, 2, 1, 0, 0 }.CopyTo(bytes, wires);                     // from trigger 2 to area 1

        var picture = new Texture(1024, 1024, System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Color32>(bytes).ToArray());
        var world = TestWorld.Load(picture.ToPng());
        Assert.Equal((128, 96, 128), (world.sizeX, world.sizeY, world.sizeZ));
        Assert.Equal((Stone, 0), (world.cubeTypes[1, 0, 0], world.cubeData[1, 0, 0]));
        Assert.Equal(Wood, world.cubeTypes[0, 0, 1]);
        Assert.Equal(4, world.waterLevel[0, 1, 0]);
        var wire = Assert.Single(world.FindTrigger(2)!.Get<TriggerScript>()!.wires);
        Assert.Same(world.FindAAGO(1), wire.targetObj);
        Assert.Same(world.FindObject(3 + 5 * 256 + 2 * 65536), wire.targetObj);
    }

    [Fact]
    public void A_damaged_file_ends_in_a_clear_error_wherever_it_was_cut()
    {
        var whole = TestWorld.File(WorldCubes.SkyboxVersion, 20, cells => cells.set(1, 2, 3, 300, 4), file =>
        {
            file.Write(1);
            file.Write([TestWorld.Switch, 0, 4, 4, 4, 0, 9, 4, 4, 4, 1, 0, 0, 2, 0, 77]);
            file.Write(0);
        });
        TestWorld.Load(whole);
        // The checksum at the end of the stream is not needed to read the map.
        for (var length = 0; length < whole.Length - 5; length++) Assert.Throws<InvalidDataException>(() => TestWorld.Load(whole[..length]));
        Assert.Throws<InvalidDataException>(() => TestWorld.Load(TestWorld.File(WorldCubes.SkyboxVersion, 0, _ => { }, _ => { })));
        Assert.Throws<InvalidDataException>(() => TestWorld.Load(new byte[4096]));
    }
}
