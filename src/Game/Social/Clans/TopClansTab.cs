namespace Vantor.Game;

/// <summary>All clans by their rating, among the boards of the best.</summary>
public sealed class TopClansTab : ClansListTab;
