using Vantor.Game;

namespace Vantor.Server;

/// <summary>What is in a case or a box.</summary>
/// <param name="Kind">By which it is priced when a player opens one that he holds.</param>
public sealed record CaseGoods(CaseType Kind, BoxRecord[] Contents);
