namespace Vantor.Server;

/// <summary>Somebody in a clan, or who would like to be.</summary>
readonly record struct ClanPerson(int Id, string Uid, string Name, int Rating, int Frags, int Deaths);
