namespace Vantor.Desktop;

/// <summary>The game ends before it began; the message tells the player why.</summary>
sealed class CannotStartException(string reason) : Exception(reason);
