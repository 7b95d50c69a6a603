namespace Vantor.Server;

/// <summary>A battle that a player has begun and not yet reported.</summary>
sealed record OpenBattle(string Room, long Since);
