namespace Vantor.Rooms;

/// <summary>A value that cannot travel: of an unknown type, too long, or a number that is not finite.</summary>
sealed class UnfitValueException(string message) : Exception(message);
