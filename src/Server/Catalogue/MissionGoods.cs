using Vantor.Game;

namespace Vantor.Server;

/// <summary>A mission and what it pays.</summary>
/// <param name="Params">Numbers whose meaning the type gives.</param>
/// <param name="Money">For the first win; later ones pay a share of it.</param>
/// <param name="Gives">Only for the first win.</param>
public sealed record MissionGoods(int Id, MissionType Type, string Params, string Map, int Money, FastInventarCnt[] Gives);
