using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What one client makes of a wave: its monsters belong to all of them, so that each runs some.</summary>
public sealed class WaveShare
{
    const int MostPlayers = 10;

    readonly List<(string Kind, int Count)> left;

    /// <summary>Shares are rounded up: the others could fill the wave before the master has made what comes once.</summary>
    readonly string[] first;

    /// <param name="isMaster">He alone makes what comes once.</param>
    /// <param name="seen">The kinds that the wave has brought already.</param>
    public WaveShare(SurvivalConfigObj.Waves wave, int players, bool isMaster, IReadOnlySet<string> seen)
    {
        players = Math.Clamp(players, 1, MostPlayers);
        left = [.. wave.zombies.Select(kind => (kind.zombie, ShareOf(kind)))];
        first = players > 1 ? [.. wave.zombies.Where(static kind => kind.count == 1).Select(static kind => kind.zombie)] : [];

        int ShareOf(SurvivalConfigObj.Zombies kind)
        {
            if (kind.count > 1) return (kind.count + players - 1) / players;
            return isMaster && !seen.Contains(kind.zombie) ? kind.count : 0;
        }
    }

    public IReadOnlyList<(string Kind, int Count)> Left => left;

    /// <summary>The next one, of any kind; none when all have come.</summary>
    public string? Take()
    {
        var open = left.FindAll(static kind => kind.Count > 0);
        if (open.Count == 0) return null;
        var next = Chance.Shuffle(open).MaxBy(kind => first.Contains(kind.Kind));
        left[left.IndexOf(next)] = next with { Count = next.Count - 1 };
        return next.Kind;
    }

    /// <summary>Takes back a monster of this kind that could not be made.</summary>
    public void GiveBack(string kind)
    {
        var place = left.FindIndex(entry => entry.Kind == kind);
        if (place >= 0) left[place] = left[place] with { Count = left[place].Count + 1 };
    }
}
