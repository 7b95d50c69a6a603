namespace Vantor.Server;

/// <summary>A character's skin.</summary>
/// <param name="NeedCount">The pieces that make one.</param>
public sealed record SkinGoods(int Price, int NeedCount = 1) : Goods(Price);
