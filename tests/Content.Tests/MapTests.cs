using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>What makes a map playable, checked on every one of them.</summary>
public sealed class MapTests : IDisposable
{
    public static TheoryData<string> Names() => [.. Maps.Names];

    public MapTests() => Runtime.Start(headless: true);

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.OH, Zolt.SS) = (null, null);           // these never woke, so they don't clear their slots
    }

    static WorldCubes Load(string name)
    {
        BlockWorld.ASS = BlockContent.Load();
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        Scenes.Add(world.Object);
        world.LoadWorld(Maps.Build(name) ?? throw new InvalidOperationException(name));
        Navigation.Build(world);
        return world;
    }

    [Theory, MemberData(nameof(Names))]
    public void A_map_can_be_played(string name)
    {
        var world = Load(name);
        Assert.True(world.sizeX % 16 == 0 && world.sizeZ % 16 == 0 && world.sizeX is >= 16 and <= 240 && world.sizeZ is >= 16 and <= 240);
        Assert.True(IsSolid(world, 1, 1), "there is no ground at (1, 1)");
        AssertClosed(world);
        AssertDoors(world);
        AssertSpawnPoints(world, aSide: BuiltInMaps.All().Any(map => map.name == name) ? 5 : 4);
        AssertTeamsApart();
        if (BuiltInMaps.All().Any(map => map.name == name && (map.gameTypesFlags & 1 << (int)GameType.survival) != 0)) AssertMonstersCome();
        AssertGoals(name, world);
        var places = PlacesInReach(world);
        AssertNobodySticks(places);
        AssertSeen(name, world, places);
    }

    /// <summary>Along its streets, from its edges over its roofs, and not from the rock around it, which nobody can climb.</summary>
    [Fact]
    public void In_the_Town_nobody_sees_another_over_more_than_80_blocks()
    {
        var places = PlacesInReach(Load("Town"));
        Assert.All(places, static place => Assert.InRange(place.X, 4, Town.Size - 5));
        var eyes = new Vector3(0, 1.4f, 0);
        var ground = places.Where(static place => place.Y is 16.5f or 18.5f or 20.5f).ToArray();
        Assert.NotEmpty(ground);
        var seen = from line in ground.GroupBy(static place => (place.X, 0f)).Concat(ground.GroupBy(static place => (0f, place.Z)))
                   from a in line
                   from b in line
                   where b.X + b.Z - a.X - a.Z > 80 && !Physics.Blocked(a + eyes, b + eyes, 1 << Layers.World)
                   select $"{a} sees {b}";
        Assert.Empty(seen);
    }

    /// <summary>It needs a way of two blocks, and climbs ramps only.</summary>
    [Fact]
    public void In_the_Town_a_car_gets_to_where_the_others_stand()
    {
        IWalkableWorld world = Load("Town");
        var floors = new List<Floor>();
        var points = Scenes.All<TransportRespawnScript>().Select(static point => point.Transform.Position).ToArray();
        Assert.True(points.Length > 1);
        var start = ((int)points[0].X, (int)points[0].Z);
        var (reached, open) = (new HashSet<(int, int)> { start }, new Queue<((int X, int Z) At, Floor Floor)>([(start, new Floor(points[0].Y - 0.5f))]));
        while (open.TryDequeue(out var here))
            foreach (var (dx, dz) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            {
                var there = (here.At.X + dx, here.At.Z + dz);
                if (Next(here.At, here.Floor, dx, dz) is { } floor && Carries(there, floor) && reached.Add(there)) open.Enqueue((there, floor));
            }
        Assert.All(points, to => Assert.Contains(((int)to.X, (int)to.Z), reached));

        bool Carries((int X, int Z) at, Floor floor) =>
            Next(at, floor, 0, 1) is not null && Next(at, floor, 1, 0) is { } aside && Next((at.X + 1, at.Z), aside, 0, 1) is not null;

        Floor? Next((int X, int Z) at, Floor floor, int dx, int dz)
        {
            floors.Clear();
            world.Floors(at.X + dx, at.Z + dz, floors);
            var edge = floor.At(dx / 2f, dz / 2f);
            var level = floors.FindIndex(next => MathF.Abs(next.At(-dx / 2f, -dz / 2f) - edge) < 0.1f);
            return level < 0 ? null : floors[level];
        }
    }

    [Fact]
    public void The_scene_of_a_map_builds_its_world()
    {
        GameContent.Register("");
        Zolt.OH = new SceneObject("application").Add(new ObjectsHolderScript());
        Zolt.SS = new SceneObject("server").Add(new ServerScript { mapBytes = Maps.Build("Arena") });
        Scenes.Load("Arena");
        for (var frame = 0; frame < 30; frame++) Runtime.Frame(0.02f);
        Assert.True(Zolt.WHS is { Ready: true, sizeX: 64 });
        Assert.Equal(4, Zolt.WHS.monsterRespawnS.Length);
    }

    /// <summary>One walks 4 blocks a second, and nobody knows the way: half as long again must be enough.</summary>
    [Fact]
    public void Who_hurries_comes_to_the_exit_of_a_mission_in_time()
    {
        foreach (var mission in Table.Read("missions").Rows.Where(row => row.Name<MissionType>("kind") == MissionType.reachTheExitInTime))
        {
            Load(mission["map"]);
            var scene = MapScene.Build(mission["map"]);
            var exit = scene.AllBelow<MissionActivator>(inactiveToo: true).Single(part => part.mission == mission.Int("id")).enableObjects.Single(part => part.Get<MissionExit>() is not null);
            var start = Scenes.WithTag("Respawn").Select(place => place.Transform.Position).MaxBy(place => Vector3.Distance(place, exit.Transform.Position));
            var corners = new List<Vector3>();
            Assert.True(Navigation.Path(start, exit.Transform.Position, corners, jumps: false));
            Assert.InRange(corners.Zip(corners.Skip(1), Vector3.Distance).Sum() / 4 * 1.5f, 10, MissionBox.parseMissionParams(mission["params"])[1]);
        }
    }

    static bool IsSolid(WorldCubes world, int x, int z)
    {
        for (var y = 0; y < world.sizeY; y++)
            if (world.cubePhys[world._cubegrid.get(x, y, z)] == CubePhys.solid) return true;
        return false;
    }

    /// <summary>Nobody gets out: no floor lies in the outermost columns.</summary>
    static void AssertClosed(WorldCubes world)
    {
        var floors = new List<Floor>();
        for (var x = 0; x < world.sizeX; x++)
            for (var z = 0; z < world.sizeZ; z++)
                if (x == 0 || z == 0 || x == world.sizeX - 1 || z == world.sizeZ - 1) ((IWalkableWorld)world).Floors(x, z, floors);
        Assert.Empty(floors);
    }

    /// <summary>Each door hangs in a gap of a wall, from one side to the other.</summary>
    static void AssertDoors(WorldCubes world)
    {
        foreach (var door in Scenes.All<DoorScript>())
        {
            var width = door is DoorDoubleScript ? 2 : 1;
            for (var along = -1; along <= width; along++)
            {
                var at = Vector3.Round(door.Transform.Position + along * door.Transform.Forward);
                var isWall = world.cubePhys[world._cubegrid.get((int)at.X, (int)at.Y, (int)at.Z)] == CubePhys.solid;
                Assert.True(isWall == (along < 0 || along == width), $"the door at {door.Transform.Position} doesn't fit its wall at {at}");
            }
        }
    }

    static void AssertSpawnPoints(WorldCubes world, int aSide)
    {
        // Whoever walks there opens what bars his way.
        foreach (var barrier in Scenes.All<Component>().Where(static part => part is ActionAreaScript or DoorScript).ToArray()) barrier.Object.DestroyNow();
        Assert.True(Scenes.WithTag("Respawn").Count >= 8);
        Assert.True(Scenes.WithTag("RespawnRed").Count >= aSide);
        Assert.True(Scenes.WithTag("RespawnBlue").Count >= aSide);
        var points = new[] { "Respawn", "RespawnRed", "RespawnBlue", "Boost", "Flag", "DominatingPoint", "BombPlant" }.SelectMany(Scenes.WithTag).Select(point => point.Transform.Position).ToList();
        var corners = new List<Vector3>();
        foreach (var point in points)
        {
            var (x, y, z) = ((int)point.X, (int)point.Y, (int)point.Z);
            Assert.NotEqual(CubePhys.air, world.cubePhys[world._cubegrid.get(x, y - 1, z)]);
            for (var up = 0; up < 3; up++) Assert.Equal(0, world._cubegrid.get(x, y + up, z));
            Assert.True(Navigation.Path(points[0], point, corners, jumps: false), $"no way from {points[0]} to {point}");
            Assert.Null(Walker.StuckOn(corners));
            Assert.True(Navigation.Path(point, points[0], corners, jumps: false), $"no way from {point} to {points[0]}");
        }
    }

    /// <summary>Monsters come from several sides, and from afar: friends who fight them begin at their car, where there is one.</summary>
    static void AssertMonstersCome()
    {
        const float leastWay = 18;
        const int leastGates = 4;
        var corners = new List<Vector3>();
        var gates = Scenes.All<MonsterRespawnScript>().Select(static point => point.Transform.Position).ToArray();
        Assert.True(gates.Length >= leastGates);
        foreach (var gate in gates)
        {
            Assert.True(Navigation.Path(gate, Scenes.WithTag("Respawn")[0].Transform.Position, corners, jumps: false), $"nothing comes out of {gate}");
            foreach (var car in Scenes.WithTag("AmmoCar")) Assert.True(Vector3.Distance(gate, car.Transform.Position) > leastWay, $"monsters come out of {gate}, beside the car");
        }
    }

    /// <summary>The map has what its game types are about.</summary>
    static void AssertGoals(string name, WorldCubes world)
    {
        var map = BuiltInMaps.All().FirstOrDefault(map => map.name == name);
        if (map?.Allows(GameType.battleRoyale) == true) AssertRoyale(world);
        if (map?.Allows(GameType.captureTheFlag) == true) Assert.Equal([0, 1], Scenes.WithTag("Flag").Select(static flag => flag.Get<FlagScript>()!.team).Order());
        if (map?.Allows(GameType.bomb) == true) Assert.Equal(2, Scenes.WithTag("BombPlant").Count);
        if (map?.Allows(GameType.dominating) != true) return;
        Assert.Equal(3, Scenes.WithTag("DominatingPoint").Count);
        foreach (var (x, y, z) in Scenes.WithTag("DominatingPoint").Select(static point => ((int)point.Transform.Position.X, (int)point.Transform.Position.Y, (int)point.Transform.Position.Z)))
            for (var dx = -2; dx <= 2; dx++)
                for (var dz = -2; dz <= 2; dz++)
                    Assert.True(IsFloor(world, x + dx, y, z + dz), $"{name}: the ground of the point at {x}, {z} isn't even at {x + dx}, {z + dz}: {world.cubeTypes[x + dx, y, z + dz]} on {world.cubeTypes[x + dx, y - 1, z + dz]}");
    }

    /// <summary>A zone that begins around the whole land and ends on it, enough to find, and ground below every place of the landing picture.</summary>
    static void AssertRoyale(WorldCubes world)
    {
        Assert.InRange(Scenes.WithTag("Loot").Count, 80, 130);
        Assert.Single(Scenes.All<InterestZonesScript>());
        Assert.Single(Scenes.All<LootSpawner>());
        Assert.Equal(4, Scenes.All<BuyStation>().Count());
        var (zone, home) = (Scenes.All<BattleZoneMesh>().Single(), Scenes.WithTag("Respawn")[0].Transform.Position);
        zone.Narrow(0);
        Assert.All(Scenes.WithTag("Respawn").Concat(Scenes.WithTag("Loot")), point => Assert.True(zone.CheckPos(point.Transform.Position)));
        Assert.Equal(4, Scenes.WithTag(BattleZoneMesh.CornerTag).Count);
        var (royale, corners) = (new BattleRoyale { battle = new BattleControllerScript() }, new List<Vector3>());
        foreach (var point in Scenes.WithTag("Loot").Concat(Scenes.WithTag("BuyStation")).Select(static point => point.Transform.Position))
            Assert.True(Navigation.Path(home, point, corners, jumps: false) && Vector3.Distance(corners[^1], point) < 1.5f, $"nobody gets what lies at {point}");
        for (var code = 0; code < 4096; code += 91) AssertLand(BattleZoneMesh.PointFor(code, [.. Scenes.WithTag(BattleZoneMesh.CornerTag).Select(static corner => corner.Transform.Position)]), 8);
        for (var x = 0; x < world.sizeX; x += 16)
            for (var z = 0; z < world.sizeZ; z += 16) AssertLand(new(x, 0, z), world.sizeX);

        void AssertLand(Vector3 place, float within)
        {
            var ground = royale.GroundAt(place);
            Assert.True(Vector2.Distance(new(ground.X, ground.Z), new(place.X, place.Z)) <= within, $"{place} is far from land");
            Assert.True(Navigation.Path(ground, home, corners, jumps: false), $"who lands at {ground} stays there");
        }
    }

    static bool IsFloor(WorldCubes world, int x, int y, int z) =>
        world.cubePhys[world._cubegrid.get(x, y - 1, z)] == CubePhys.solid && world._cubegrid.get(x, y, z) == 0 && world._cubegrid.get(x, y + 1, z) == 0;

    /// <summary>Nobody is shot from where the others appear.</summary>
    static void AssertTeamsApart()
    {
        var eyes = new Vector3(0, 0.9f, 0);
        foreach (var red in Scenes.WithTag("RespawnRed").Select(point => point.Transform.Position + eyes))
            Assert.All(Scenes.WithTag("RespawnBlue").Select(point => point.Transform.Position + eyes),
                blue => Assert.True(Physics.Blocked(red, blue, 1 << Layers.World), $"{red} sees {blue}"));
    }

    /// <summary>Where a figure gets by walking and falling. Nobody can jump or swim: from each of these places he must be able to walk home.</summary>
    static HashSet<Vector3> PlacesInReach(WorldCubes world)
    {
        var home = Navigation.Nearest(Scenes.WithTag("Respawn")[0].Transform.Position, 3) ?? throw new InvalidOperationException("There is no ground at the spawn point.");
        var (reached, open) = (new HashSet<Vector3> { home }, new Queue<(Vector3 Place, Floor Floor)>([(home, new Floor(home.Y))]));
        var (floors, corners) = (new List<Floor>(), new List<Vector3>());
        while (open.TryDequeue(out var from))
            foreach (var (dx, dz) in new[] { (0.5f, 0f), (-0.5f, 0f), (0f, 0.5f), (0f, -0.5f) })
            {
                var (at, edge) = (from.Place + 2 * new Vector3(dx, 0, dz), from.Floor.At(dx, dz));
                floors.Clear();
                ((IWalkableWorld)world).Floors((int)at.X, (int)at.Z, floors);
                var below = floors.FindLastIndex(floor => floor.At(-dx, -dz) <= edge + 0.5f);
                if (below < 0)
                {
                    Assert.True(world.cubeTypes[(int)at.X, (int)MathF.Round(edge - 0.1f), (int)at.Z] != Blocks.Water, $"one falls into deep water at {at}");
                    continue;
                }
                at.Y = floors[below].Height;
                if (!reached.Add(at)) continue;
                open.Enqueue((at, floors[below]));
                if (floors[below].At(-dx, -dz) < edge - 0.5f) Assert.True(Navigation.Path(at, home, corners, jumps: false), $"there is no way back from {at}");
            }
        return reached;
    }

    /// <summary>Under whatever hangs low one gets as far as the ways say, and doesn't hit his head on a step.</summary>
    static void AssertNobodySticks(IEnumerable<Vector3> places)
    {
        const float far = 3;
        foreach (var car in Scenes.WithTag("AmmoCar")) car.ActiveSelf = false;           // ways don't know of it
        var (home, corners) = (Scenes.WithTag("Respawn")[0].Transform.Position, new List<Vector3>());
        foreach (var place in places.Where(static place => Physics.Blocked(place + Vector3.UnitY, place + 3 * Vector3.UnitY, 1 << Layers.World)))
        {
            Assert.True(Navigation.Path(place, home, corners, jumps: false));
            var end = corners.FindIndex(corner => Vector3.Distance(corner, place) > far);
            if (end > 0)
            {
                var way = corners[end] - corners[end - 1];
                corners[end] = corners[end - 1] + way * Math.Min(1, far / way.Length());
                corners.RemoveRange(end + 1, corners.Count - end - 1);
            }
            Assert.True(Walker.StuckOn(corners) is null, $"who comes to {place} sticks");
        }
    }

    /// <summary>Whoever plays sees his own figure almost everywhere, and never past the end of the world: one team from the south, the other from the north.</summary>
    static void AssertSeen(string map, WorldCubes world, IReadOnlyCollection<Vector3> places)
    {
        var (figure, camera) = (new SceneObject("figure"), new Camera());
        var eye = new SmoothFollow { Followed = figure };
        Scenes.Add(MapScene.CameraLimits(map));
        Scenes.Add(new SceneObject("camera") { Parts = { camera, eye } });
        Scenes.Add(figure);
        var (hidden, looks) = (0, 0);
        foreach (var place in places.Where(static place => ((int)place.X + 2 * (int)place.Z) % 5 == 0))         // evenly, wherever the walk began
            foreach (var team in new[] { 0, 1 })
            {
                figure.Transform.Position = place;
                eye.Offset = PlayerConfig.playerConfig.EyeOf(team);
                eye.Enabled = false;
                eye.Enabled = true;              // a new look takes its place at once
                Runtime.Frame(0.02f);
                looks++;
                if (Physics.Blocked(camera.Transform.Position, place + new Vector3(0, 1.4f, 0), 1 << Layers.World)) hidden++;
                var (seen, barred) = (0, 0);
                for (var i = 0; i < 9; i++)
                {
                    var (from, ahead) = camera.ViewportRay(new Vector2(i % 3, i / 3) / 2);
                    if (Physics.Ray(from, ahead, out _, mask: 1 << Layers.World)) seen++;
                    if (IsBarred(world, from, ahead)) barred++;
                }
                Assert.True(seen >= 8, $"one looks past the world at {place}");
                Assert.True(barred < 5, $"who stands at {place} has half of his picture barred");
            }
        Assert.True(hidden < looks * 0.03f, $"{hidden} of {looks} places are hidden");
    }

    /// <summary>Right before the eye there is water or the face of a block; from within the rock one sees none.</summary>
    static bool IsBarred(WorldCubes world, Vector3 eye, Vector3 ahead)
    {
        const float near = 5, step = 0.25f;
        var before = CellAt(eye);
        for (var way = step; way < near; way += step)
        {
            var cell = CellAt(eye + way * ahead);
            if (cell == CubePhys.water || cell == CubePhys.solid && before != CubePhys.solid) return true;
            before = cell;
        }
        return false;

        CubePhys CellAt(Vector3 place) => world.cubePhys[world._cubegrid.get((int)MathF.Round(place.X), (int)MathF.Round(place.Y), (int)MathF.Round(place.Z))];
    }
}
