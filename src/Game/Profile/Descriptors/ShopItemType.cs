namespace Vantor.Game;

/// <summary>The shelf of the shop that a game item stands on.</summary>
public enum ShopItemType { damage = 1, health = 2, cases = 3, keys = 4, boost = 5 }
