namespace Vantor.Rooms;

/// <summary>What a new room is like; whoever joins one that exists has no say in it.</summary>
public sealed record RoomOptions
{
    /// <summary>Seats, reserved ones included; 0 for any number.</summary>
    public byte MaxPlayers { get; init; }
    public PropertyTable Properties { get; init; } = [];

    /// <summary>The keys that the lobby's room list shows. It shows none of them when their values take more than 2000 bytes.</summary>
    public string[] LobbyKeys { get; init; } = [];

    /// <summary>
    /// Keys that only the master writes, beside those of the list; "key*" stands for all that begin so. The others are everybody's, and
    /// "name@1234" the owner's of that object.
    /// </summary>
    public string[] MasterKeys { get; init; } = [];

    /// <summary>
    /// The property that locks the room, if it has one: a text that others must know to come in, or an array of the user ids (int) that needn't
    /// know it, with the text behind them. The master alone writes it, and the lobby's list shows a star in place of the text.
    /// </summary>
    public string LockKey { get; init; } = "";

    /// <summary>User ids that a seat is kept for.</summary>
    public string[] Reserved { get; init; } = [];

    /// <summary>How long a lost player keeps his seat and his objects, in ms.</summary>
    public int PlayerTimeToLive { get; init; }
    public bool Visible { get; init; } = true;
    public bool Open { get; init; } = true;
    public bool PublishUserIds { get; init; }
}
