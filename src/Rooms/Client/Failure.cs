namespace Vantor.Rooms;

public sealed record Failure(FailureCode Code, string Text);
