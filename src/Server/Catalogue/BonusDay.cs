using Vantor.Game;

namespace Vantor.Server;

/// <summary>A day of the calendar: what everybody gets, and what VIP players get on top.</summary>
public sealed record BonusDay(FastInventarCnt Normal, FastInventarCnt Vip);
