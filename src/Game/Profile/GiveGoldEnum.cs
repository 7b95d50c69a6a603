namespace Vantor.Game;

/// <summary>Why money is given; each further step of the same dialog counts on from its number.</summary>
public enum GiveGoldEnum { endBattleX2, rewardedVideo, rewardedDialog }
