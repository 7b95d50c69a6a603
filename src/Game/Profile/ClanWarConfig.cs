namespace Vantor.Game;

public readonly record struct ClanWarConfig(int teamMinCount, float warmupTime, int LoopMinutes, int BattleMinutes);
