namespace Vantor.Server;

/// <summary>A game item.</summary>
/// <param name="Gold">The price is shown in gold; for a box it is also the number of keys that open it.</param>
public sealed record ItemGoods(int Price, int NeedLevel = 0, bool Gold = false) : Goods(Price, NeedLevel);
