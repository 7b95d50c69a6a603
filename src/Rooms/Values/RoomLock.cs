namespace Vantor.Rooms;

/// <summary>Reads the property that keeps strangers out of a room: see <see cref="RoomOptions.LockKey"/>.</summary>
public static class RoomLock
{
    const string Hidden = "*";

    /// <summary>The word that the property asks for; empty if it lets everybody in.</summary>
    public static string WordIn(object? value) => (value is object?[] and [.., var last] ? last : value) as string ?? "";

    internal static bool Opens(object? value, string userId, string word) =>
        WordIn(value) is var asked && (asked.Length == 0 || asked == word || value is object?[] and [.. var users, _] && users.Any(user => user is int id && $"{id}" == userId));

    /// <summary>The property as everybody may see it, with a star for the word.</summary>
    internal static object? Hide(object? value) => value switch
    {
        string { Length: > 0 } => Hidden,
        object?[] and [.. var users, string { Length: > 0 }] => (object?[])[.. users, Hidden],
        _ => value,
    };
}
