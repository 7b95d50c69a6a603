namespace Vantor.Server;

/// <summary>A game item.</summary>
/// <param name="Keys">How many open it, if it is a box; it is not sold for money then.</param>
public sealed record ItemGoods(int Price, int NeedLevel = 0, int Keys = 0) : Goods(Price, NeedLevel);
