namespace Vantor.Game;

/// <summary>What one client makes of a wave: its monsters belong to all of them, so that each runs some.</summary>
public sealed class WaveShare
{
    const int MostPlayers = 10;

    readonly List<(string Kind, int Count)> left;

    /// <param name="isMaster">He alone makes what comes once.</param>
    public WaveShare(SurvivalConfigObj.Waves wave, int players, bool isMaster)
    {
        players = Math.Clamp(players, 1, MostPlayers);
        left = [.. wave.zombies.Select(kind => (kind.zombie, kind.count == 1 ? isMaster ? 1 : 0 : (kind.count + players - 1) / players))];
    }

    public IReadOnlyList<(string Kind, int Count)> Left => left;

    /// <summary>The next one, of any kind; none when all have come.</summary>
    public string? Take()
    {
        var open = left.FindAll(static kind => kind.Count > 0);
        if (open.Count == 0) return null;
        var next = open[Random.Shared.Next(open.Count)];
        left[left.IndexOf(next)] = next with { Count = next.Count - 1 };
        return next.Kind;
    }

    /// <summary>It could not be made.</summary>
    public void GiveBack(string kind)
    {
        var place = left.FindIndex(entry => entry.Kind == kind);
        if (place >= 0) left[place] = left[place] with { Count = left[place].Count + 1 };
    }
}
