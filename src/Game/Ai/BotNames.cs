using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Gives the bots of a room names that no two of them share, though each client names its own.</summary>
public static class BotNames
{
    const int SeedPlace = 4, SeedLength = 2;             // in the room's name
    const int FirstNumber = 100, EndNumber = 600;

    static string[]? shuffled;
    static int given;

    /// <summary>Another battle, another order.</summary>
    public static void Begin() => (shuffled, given) = (null, 0);

    public static string Next(BotConfig config, int seats)
    {
        shuffled ??= Shuffle(config.botNames);
        if (shuffled.Length == 0) return "";
        var name = shuffled[Place(given++, seats - Net.Client.Players.Count, Net.Client.LocalPlayer.ActorNumber) % shuffled.Length];
        return string.Format(name, Random.Shared.Next(FirstNumber, EndNumber));
    }

    /// <summary>Each client draws from a run of its own, as long as there are free seats.</summary>
    internal static int Place(int number, int freeSeats, int actor) =>
        Net.Client.OfflineMode || freeSeats <= 0 ? number : number % freeSeats + actor * freeSeats;

    static string[] Shuffle(string[] names)
    {
        var room = Zolt.OH?.tempMap?.roomName ?? "";
        var seed = room.Length >= SeedPlace + SeedLength ? ServerScript.DecodeServerCode(room.Substring(SeedPlace, SeedLength)) : Random.Shared.Next(64 * 64);
        return names.ToArray().ShuffleCode((uint)Math.Max(0, seed));
    }
}
