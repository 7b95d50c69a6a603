namespace Vantor.Server;

/// <summary>Something that players are told in the menu.</summary>
/// <param name="Date">As the client reads it: year, month, day and time.</param>
/// <param name="Address">A page of the web, or nothing.</param>
public sealed record NewsEntry(string Date, bool IsBig, string English, string Russian, string Address, string Picture);
