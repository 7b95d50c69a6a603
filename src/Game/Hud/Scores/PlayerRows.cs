using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The rows of a list of players: one is made for each, and moves with him when he changes his place or his side.</summary>
public sealed class PlayerRows(Template template, float rowHeight)
{
    readonly Dictionary<Player, TabRow> rows = [];

    /// <summary>Removes the rows of all others.</summary>
    public void Keep(PlayerInfo[] players)
    {
        foreach (var (player, row) in rows)
        {
            if (Array.Exists(players, info => info.pp == player)) continue;
            row.Object.Destroy();
            rows.Remove(player);
        }
    }

    /// <summary>Puts the players below each other.</summary>
    public void Fill(SceneObject column, IEnumerable<PlayerInfo> players, Action<TabRow, PlayerInfo>? write = null)
    {
        var place = 0;
        foreach (var player in players)
        {
            if (!rows.TryGetValue(player.pp, out var row)) row = rows[player.pp] = template.Spawn(parent: column).Part<TabRow>();
            if (row.Object.Parent != column) row.Transform.SetParent(column, keepWorldPose: false);
            row.Transform.LocalPosition = new Vector3(0, -place++ * rowHeight, 0);
            row.Show(player);
            write?.Invoke(row, player);
        }
    }
}
