namespace Vantor.Server;

/// <summary>A member of a clan, or a player who would like to be one.</summary>
readonly record struct ClanPerson(int Id, string Uid, string Name, int Rating, int Frags, int Deaths);
