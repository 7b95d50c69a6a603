namespace Vantor.Server;

/// <param name="Skins">The numbers of his skins; the first is the one he begins with.</param>
public sealed record CharacterGoods(int[] Skins, int Levels = 1);
