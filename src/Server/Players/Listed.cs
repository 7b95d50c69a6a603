namespace Vantor.Server;

/// <summary>A player as a list shows him. The score is what the list is about.</summary>
readonly record struct Listed(int Id, string Uid, string Name, int Score);
