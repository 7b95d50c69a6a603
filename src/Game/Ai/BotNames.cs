using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Gives the bots of a room names that no two of them share, though each client names its own.</summary>
public static class BotNames
{
    const int FirstNumber = 100, EndNumber = 600;

    static string[]? shuffled;
    static int given;

    /// <summary>Forgets the order of the last battle: the next one has another.</summary>
    public static void Begin() => (shuffled, given) = (null, 0);

    /// <summary>Each client begins at another place of the same order, and passes over those who are there.</summary>
    /// <param name="seats">So many take part at most.</param>
    public static string Next(BotConfig config, int seats, IEnumerable<PlayerInfo> present)
    {
        shuffled ??= Shuffle(config.botNames);
        if (shuffled.Length == 0) return "";
        var taken = present.Select(static entry => entry.Name).ToHashSet();
        var tries = shuffled.Length;
        string name;
        do name = shuffled[(given++ + Net.Client.LocalPlayer.ActorNumber * seats) % shuffled.Length];
        while (taken.Contains(name) && --tries > 0);
        return string.Format(name, Chance.Next(FirstNumber, EndNumber));
    }

    static string[] Shuffle(string[] names) => names.ToArray().ShuffleCode((uint)RoomName.Read(Zolt.OH?.tempMap?.roomName).Seed);
}
