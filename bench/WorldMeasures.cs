using System.Diagnostics;
using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>How long the maps take to load, what they hold in memory, and how fast ways over them are found.</summary>
static class WorldMeasures
{
    const int Searches = 20000, Megabyte = 1 << 20;

    public static void Run()
    {
        Console.SetOut(TextWriter.Null);                             // the load's own log lines
        var results = Maps.Names.Select(name => (name, Measure(name))).ToList();
        Console.SetOut(new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true });
        Console.WriteLine("| map | load, colliders included | memory | triangles | ways built | a way |");
        Console.WriteLine("|---|---|---|---|---|---|");
        foreach (var (name, r) in results)
            Console.WriteLine($"| {name} | {r.Load:0} ms | {r.Memory:0} MB | {r.Triangles:N0} | {r.Ways:0} ms | {r.Way * 1000:0.0} µs |");
    }

    readonly record struct Result(double Load, double Memory, int Triangles, double Ways, double Way);

    static Result Measure(string name)
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        BlockWorld.ASS = BlockContent.Load();
        var file = Maps.Build(name) ?? throw new InvalidOperationException(name);
        var before = GC.GetTotalMemory(forceFullCollection: true) + Unmanaged();
        var watch = Stopwatch.StartNew();
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        Scenes.Add(world.Object);
        world.LoadWorld(file);
        BuildColliders(world);
        var loaded = watch.Elapsed.TotalMilliseconds;
        Navigation.Build(world);
        var ways = watch.Elapsed.TotalMilliseconds - loaded;
        var memory = GC.GetTotalMemory(forceFullCollection: true) + Unmanaged() - before;
        var triangles = world.Object.AllBelow<MeshRenderer>().Sum(renderer => renderer.Mesh?.Triangles.Length ?? 0) / 3;
        return new Result(loaded, (double)memory / Megabyte, triangles, ways, SearchTime(world));
    }

    /// <summary>They are built for the first question that is asked of them.</summary>
    static void BuildColliders(WorldCubes world)
    {
        var middle = new Vector3(world.sizeX, world.sizeY, world.sizeZ) / 2;
        var found = Physics.Overlap(middle, world.sizeX, new Collider[4096]);
        if (found == 0) throw new InvalidOperationException("The world is not solid.");
    }

    /// <summary>What the physics engine holds outside the collected memory.</summary>
    static long Unmanaged() => Process.GetCurrentProcess().PrivateMemorySize64 - GC.GetGCMemoryInfo().TotalCommittedBytes;

    static double SearchTime(WorldCubes world)
    {
        var random = new Random(1);
        var places = new List<Vector3>();
        while (places.Count < 400)
        {
            var at = new Vector3(random.Next(world.sizeX), random.Next(world.sizeY), random.Next(world.sizeZ));
            if (Navigation.Nearest(at, 3) is { } place) places.Add(place);
        }
        var corners = new List<Vector3>();
        for (var i = 0; i < Searches / 10; i++) Search();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Searches; i++) Search();
        return watch.Elapsed.TotalMilliseconds / Searches;

        void Search() => Navigation.Path(places[random.Next(places.Count)], places[random.Next(places.Count)], corners);
    }
}
