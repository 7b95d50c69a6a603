namespace Vantor.Rooms;

/// <summary>Bytes that cannot be decoded. Whoever sent them loses his connection, and nobody else notices.</summary>
sealed class BadPacketException(string message) : Exception(message);
