namespace Vantor.Rooms;

/// <summary>What a client tells the game, with what goes along.</summary>
public enum Notice
{
    Connected,
    /// <summary>The sign-in was refused; text.</summary>
    Refused,
    LobbyEntered,
    RoomList,
    Friends,
    Joined,
    /// <summary><see cref="Failure"/>.</summary>
    JoinFailed,
    /// <summary><see cref="Failure"/>.</summary>
    CreateFailed,
    /// <summary><see cref="Player"/>.</summary>
    PlayerJoined,
    /// <summary><see cref="Player"/>.</summary>
    PlayerLeft,
    /// <summary><see cref="PlayerChange"/>.</summary>
    PlayerProperties,
    /// <summary>The changed keys as a <see cref="PropertyTable"/>.</summary>
    RoomProperties,
    /// <summary>The new master, a <see cref="Player"/>.</summary>
    MasterChanged,
    /// <summary><see cref="LossCause"/> as a number.</summary>
    ConnectionFailed,
    LinkLost,
    Left,
}
