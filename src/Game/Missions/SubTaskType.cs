namespace Vantor.Game;

/// <summary>What a part of a daily task counts.</summary>
public enum SubTaskType
{
    kill,
    killBy,
    killHead,
    killHeadBy,
    killGren,
}
