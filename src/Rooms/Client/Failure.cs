namespace Vantor.Rooms;

/// <summary>Why the relay let nobody into a room, and what it says about it.</summary>
public sealed record Failure(FailureCode Code, string Text);
