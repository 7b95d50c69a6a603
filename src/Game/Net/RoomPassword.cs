using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The value that protects a room: a text to type, or the numbers of those who were invited with the text behind them.</summary>
public static class RoomPassword
{
    public static object?[] Invite(string password, IEnumerable<string> ids) => [.. ids.Select(static id => (object)TryConvert.ToInt32(id)), password];

    /// <summary>The numbers of those who were invited.</summary>
    public static IEnumerable<string> Invited(object? value) => value is object?[] and [.. var ids, _] ? ids.Select(static id => $"{id}") : [];

    /// <summary>Takes the text out of a room's password; it is empty for a room without one.</summary>
    /// <param name="invited">This player is among the numbers.</param>
    public static string Read(object? value, out bool invited)
    {
        invited = value is object?[] and [.. var ids, _] && Zolt.GPS is { playerId: var own } && ids.Contains(own);
        return RoomLock.WordIn(value);
    }
}
