using System.Numerics;

namespace Vantor.Engine.Tests;

public class NavigationTests
{
    /// <summary>A world from a drawing: the northernmost row first, a digit for the height of each column, # for none.</summary>
    sealed class Drawing(params string[] rows) : IWalkableWorld
    {
        public int SizeX => rows[0].Length;
        public int SizeZ => rows.Length;

        public void Floors(int x, int z, List<Floor> floors)
        {
            var sign = rows[rows.Length - 1 - z][x];
            if (sign is >= '0' and <= '9') floors.Add(new Floor((sign - '0') / 2f));
            if (sign == '/') floors.Add(new Floor(0.5f, 1));                          // a full slope that rises to the east
            if (sign is 'o' or 'n') floors.Add(new Floor(sign == 'o' ? 0 : 0.5f, Ceiling: 2.5f));     // below a low roof, and half a step up there
            if (sign == '=') floors.AddRange([new Floor(0), new Floor(3)]);           // a bridge
        }

        public bool IsOpen(float x, float z) => rows[rows.Length - 1 - (int)MathF.Round(z)][(int)MathF.Round(x)] != '#';
    }

    static List<Vector3>? Way(Drawing world, Vector3 from, Vector3 to, bool jumps = true)
    {
        Navigation.Build(world);
        var corners = new List<Vector3>();
        return Navigation.Path(from, to, corners, jumps) ? corners : null;
    }

    [Fact]
    public void A_way_bends_at_corners_and_never_cuts_through_a_wall()
    {
        var world = new Drawing(
            "00000000000",
            "00######000",
            "00000000000",
            "0########00",
            "00000000000");
        var way = Way(world, new Vector3(0, 0, 0), new Vector3(10, 0, 4));
        Assert.NotNull(way);
        Assert.Equal(new Vector3(0, 0, 0), way[0]);
        Assert.Equal(new Vector3(10, 0, 4), way[^1]);
        for (var i = 1; i < way.Count; i++)
            for (var t = 0f; t <= 1; t += 0.01f)
            {
                var at = Vector3.Lerp(way[i - 1], way[i], t);
                foreach (var (dx, dz) in new[] { (-0.34f, -0.34f), (0.34f, -0.34f), (-0.34f, 0.34f), (0.34f, 0.34f) })
                    Assert.True(world.IsOpen(Math.Clamp(at.X + dx, 0, 10), Math.Clamp(at.Z + dz, 0, 4)), $"through a wall at {at}");
            }
        Assert.True(Length(way) < 15, $"a detour of {Length(way)}");
    }

    /// <summary>In worlds of chance there is a way exactly where one can walk from column to column, and it is no detour.</summary>
    [Fact]
    public void Ways_are_found_wherever_there_are_any()
    {
        var random = new Random(9);
        for (var round = 0; round < 150; round++)
        {
            var size = random.Next(4, 24);
            var walls = random.Next(5);
            var rows = Enumerable.Range(0, size).Select(_ => string.Concat(Enumerable.Range(0, size).Select(_ => Column()))).ToArray();
            Navigation.Build(new Drawing(rows));
            var (steps, way) = (StepsFrom(rows, 0, 0), new List<Vector3>());
            foreach (var (x, z) in steps.Keys.Concat([(size - 1, size - 1), (size / 2, size - 1)]))
            {
                if (rows[0][0] == '#' || rows[z][x] == '#') continue;
                var found = Navigation.Path(Place(0, 0), Place(x, z), way, jumps: false);
                Assert.Equal(steps.ContainsKey((x, z)), found);
                Assert.True(!found || Length(way) <= steps[(x, z)] * 1.3f + 1, $"a detour to {x}, {z} in\n{string.Join('\n', rows)}");
            }

            char Column() => random.Next(10) < walls ? '#' : (char)('0' + random.Next(3));
            Vector3 Place(int x, int z) => new(x, (rows[z][x] - '0') / 2f, size - 1 - z);
        }
    }

    /// <summary>How many steps it takes to each place of a drawing that one can walk to; down one may drop a block.</summary>
    static Dictionary<(int X, int Z), int> StepsFrom(string[] rows, int x, int z)
    {
        var steps = new Dictionary<(int, int), int> { [(x, z)] = 0 };
        var open = new Queue<(int X, int Z)>([(x, z)]);
        while (open.TryDequeue(out var at))
            foreach (var (toX, toZ) in new[] { (at.X + 1, at.Z), (at.X - 1, at.Z), (at.X, at.Z + 1), (at.X, at.Z - 1) })
            {
                if ((uint)toX >= (uint)rows.Length || (uint)toZ >= (uint)rows.Length || rows[toZ][toX] == '#' || rows[at.Z][at.X] == '#') continue;
                if (rows[toZ][toX] - rows[at.Z][at.X] <= 1 && steps.TryAdd((toX, toZ), steps[at] + 1)) open.Enqueue((toX, toZ));
            }
        return steps;
    }

    static float Length(List<Vector3> way) => way.Zip(way.Skip(1), Vector3.Distance).Sum();

    [Theory]
    [InlineData("0000111", true, true)]                              // half a step
    [InlineData("0000222", true, false)]                             // a full one is jumped, or walked down
    [InlineData("0000333", false, false)]
    [InlineData("000/222", true, true)]
    [InlineData("000#000", false, false)]
    [InlineData("0ooo000", true, true)]
    [InlineData("000nn11", true, true)]
    [InlineData("0ooo111", true, true)]
    [InlineData("0ooo222", false, false)]                            // one would hit his head
    public void Steps_up_to_half_a_block_are_walked_and_a_block_is_jumped(string row, bool jumping, bool walking)
    {
        var (low, high) = (new Vector3(0, 0, 0), new Vector3(6, (row[^1] - '0') / 2f, 0));
        Assert.Equal(jumping, Way(new Drawing(row), low, high) is not null);
        Assert.Equal(walking, Way(new Drawing(row), low, high, jumps: false) is not null);
        Assert.Equal(jumping, Way(new Drawing(row), high, low, jumps: false) is not null);
    }

    [Fact]
    public void A_bridge_and_the_ground_below_it_are_two_places()
    {
        Navigation.Build(new Drawing("0====", "####6"));
        Assert.Equal(new Vector3(2, 3, 1), Navigation.Nearest(new Vector3(2, 2.2f, 1), 3));
        Assert.Equal(new Vector3(2, 0, 1), Navigation.Nearest(new Vector3(2, 1, 1), 3));
        Assert.Null(Navigation.Nearest(new Vector3(2, 9, 1), 3));
        Assert.Null(Navigation.Nearest(new Vector3(2, float.NaN, 1), 3));
        Assert.False(Navigation.Path(new Vector3(4, 3, 0), new Vector3(0, 0, 1), []));
        Assert.True(Navigation.Path(new Vector3(4, 3, 0), new Vector3(1, 3, 1), []));
    }

    [Fact]
    public void An_agent_walks_to_its_destination_up_a_slope_and_stops_when_told()
    {
        Runtime.Start(headless: true);
        Navigation.Build(new Drawing("000/2222"));
        var agent = new SceneObject("agent").Add(new NavigationAgent { Speed = 2 });
        Scenes.Add(agent.Object);
        agent.Destination = new Vector3(7, 1, 0);
        for (var i = 0; i < 20; i++) Runtime.Frame(0.1f);
        Assert.InRange(agent.Transform.Position.X, 3.5f, 4.1f);
        Assert.InRange(agent.Velocity.X, 1.9f, 2.1f);
        Assert.True(agent.Transform.Forward.X > 0.99f, "it does not look where it goes");

        agent.Stopped = true;
        var at = agent.Transform.Position;
        Runtime.Frame(0.1f);
        Assert.Equal(at, agent.Transform.Position);

        agent.Stopped = false;
        for (var i = 0; i < 30; i++) Runtime.Frame(0.1f);
        Assert.Equal(new Vector3(7, 1, 0), agent.Transform.Position);
        Assert.False(agent.HasPath);
    }

    /// <summary>Whoever is sent to somebody who leans on a wall can get there, as wide as he is.</summary>
    [Fact]
    public void A_way_ends_half_a_unit_away_from_every_wall()
    {
        var way = Way(new Drawing("#####", "#000#", "#000#", "#####"), new Vector3(1, 0, 1), new Vector3(3.4f, 0, 2.4f));
        Assert.Equal(new Vector3(3, 0, 2), way?[^1]);
        Assert.Equal(new Vector3(2.3f, 0, 1), Navigation.Nearest(new Vector3(2.3f, 0.5f, 0.6f), 3));
    }

    /// <summary>Whoever sent it learns from its destination that it cannot come nearer.</summary>
    [Fact]
    public void An_agent_goes_as_near_as_it_can_to_a_place_without_a_way()
    {
        Runtime.Start(headless: true);
        Navigation.Build(new Drawing("000#000", "0000#00"));
        var agent = new SceneObject("agent").Add(new NavigationAgent());
        Scenes.Add(agent.Object);
        Assert.Equal(default, agent.Destination);
        agent.Destination = new Vector3(6, 0, 0);
        Assert.Equal(new Vector3(3, 0, 0), agent.Destination);
        for (var i = 0; i < 20; i++) Runtime.Frame(0.1f);
        Assert.Equal(new Vector3(3, 0, 0), agent.Transform.Position);
        Assert.Equal(0, agent.RemainingDistance);
    }

    /// <summary>A pack of hunters stands around its prey and comes to rest there.</summary>
    [Fact]
    public void Agents_with_one_goal_keep_apart_and_out_of_the_walls()
    {
        Runtime.Start(headless: true);
        string[] room = ["############", .. Enumerable.Repeat("#0000000000#", 10), "############"];
        Navigation.Build(new Drawing(room));
        var pack = Enumerable.Range(0, 40).Select(i => new SceneObject("hunter").Add(new NavigationAgent())).ToList();
        foreach (var agent in pack)
        {
            Scenes.Add(agent.Object);
            agent.Warp(new Vector3(2, 0, 2));
            agent.Destination = new Vector3(9, 0, 9);
        }
        for (var i = 0; i < 500; i++) Runtime.Frame(0.03f);
        var places = pack.Select(agent => agent.Transform.Position).ToList();
        Assert.All(places, at => Assert.True(at is { X: >= 1 and <= 10, Z: >= 1 and <= 10 }, $"{at}"));
        for (var i = 0; i < places.Count; i++)
            Assert.All(places[..i], at => Assert.True(Vector3.Distance(at, places[i]) > 0.9f, $"{at} and {places[i]}"));
        Assert.All(places, at => Assert.True(Vector3.Distance(at, new Vector3(9, 0, 9)) < 9, $"{at} never came"));
        Runtime.Frame(0.03f);
        Assert.All(pack, agent => Assert.True(agent.Velocity.Length() < 0.2f, "it has no rest"));
    }

    [Theory]
    [InlineData("0000000000")]
    [InlineData("0000000000", "0000000000", "0000000000")]
    public void Agents_pass_each_other(params string[] rows)
    {
        Runtime.Start(headless: true);
        Navigation.Build(new Drawing(rows));
        var (west, east) = (new Vector3(0, 0, rows.Length / 2), new Vector3(9, 0, rows.Length / 2));
        var (one, other) = (new SceneObject("one").Add(new NavigationAgent()), new SceneObject("other").Add(new NavigationAgent()));
        Scenes.Add(one.Object);
        Scenes.Add(other.Object);
        other.Warp(east);
        one.Warp(west);
        one.Destination = east;
        other.Destination = west;
        for (var i = 0; i < 300; i++) Runtime.Frame(0.03f);
        Assert.Equal((east, west), (one.Transform.Position, other.Transform.Position));
    }
}
