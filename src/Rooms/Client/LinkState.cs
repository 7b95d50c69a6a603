namespace Vantor.Rooms;

/// <summary>Reads 0 only when there is neither a link, nor an attempt, nor offline mode.</summary>
public enum LinkState { Disconnected, Connecting, EnteringLobby, Lobby, Joining, InRoom, Leaving, Offline }
