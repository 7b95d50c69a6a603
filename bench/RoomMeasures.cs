using System.Diagnostics;
using Vantor.Rooms;

namespace Vantor.Bench;

/// <summary>What rooms of ten players cost the relay, which runs in a process of its own.</summary>
static class RoomMeasures
{
    const int PlayersInRoom = 10, Seconds = 10;

    public static void Serve()
    {
        using var relay = Relay.Start(new RelaySettings { Port = 0, Log = _ => { } });
        Console.WriteLine(relay.Port);
        Console.In.ReadToEnd();
    }

    public static void Run()
    {
        Console.WriteLine("| rooms | of one core | memory a room | a message's way, half of them | 99 of 100 | arrived |");
        Console.WriteLine("|---|---|---|---|---|---|");
        foreach (var rooms in new[] { 16, 64, 128, 192 }) Measure(rooms);
    }

    static void Measure(int rooms)
    {
        using var relay = StartRelay();
        var port = int.Parse(relay.StandardOutput.ReadLine() ?? "");
        Thread.Sleep(500);
        relay.Refresh();
        var empty = relay.WorkingSet64;

        var groups = FillRooms(rooms, port);
        Play(groups, 3);                                     // the compiler has seen everything after that
        var players = groups.SelectMany(static group => group).ToList();
        foreach (var player in players)
        {
            player.Ways.Clear();
            player.Heard = 0;
        }
        relay.Refresh();
        var (spent, watch) = (relay.TotalProcessorTime, Stopwatch.StartNew());
        Play(groups, Seconds);
        relay.Refresh();
        var load = (relay.TotalProcessorTime - spent) / watch.Elapsed;
        var memory = (relay.WorkingSet64 - empty) / rooms / 1024;
        var heardASecond = rooms * PlayersInRoom * (PlayersInRoom - 1) * (RoomPlayer.Messages + RoomPlayer.Streams);
        var arrived = players.Sum(static player => player.Heard) / (heardASecond * watch.Elapsed.TotalSeconds);
        var ways = players.SelectMany(static player => player.Ways).Order().ToList();
        var (half, most) = (ways[ways.Count / 2], ways[ways.Count * 99 / 100]);
        Console.WriteLine($"| {rooms} | {load:P0} | {memory} KB | {half} ms | {most} ms | {arrived:P0} |");
        relay.StandardInput.Close();
        relay.WaitForExit();
    }

    static Process StartRelay()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(RoomMeasures).Assembly.Location, "relay"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        return Process.Start(start) ?? throw new InvalidOperationException("no relay");
    }

    /// <summary>Lets the players of all rooms arrive, one place after the other.</summary>
    /// <returns>Groups for a thread each.</returns>
    static List<RoomPlayer>[] FillRooms(int rooms, int port)
    {
        List<RoomPlayer>[] groups = [[], [], [], []];
        for (var place = 0; place < PlayersInRoom; place++)
        {
            var arriving = Enumerable.Range(0, rooms).Select(room => new RoomPlayer(port, "room" + room, place)).ToList();
            for (var room = 0; room < rooms; room++) groups[room % groups.Length].Add(arriving[room]);
            while (!arriving.All(player => player.Playing))
                foreach (var group in groups) group.ForEach(player => player.Update());
        }
        return groups;
    }

    static void Play(List<RoomPlayer>[] groups, int seconds)
    {
        var watch = Stopwatch.StartNew();
        Parallel.ForEach(groups, new ParallelOptions { MaxDegreeOfParallelism = groups.Length }, group =>
        {
            while (watch.Elapsed.TotalSeconds < seconds)
            {
                group.ForEach(player => player.Update());
                Thread.Sleep(2);
            }
        });
    }
}
