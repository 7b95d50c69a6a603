namespace Vantor.Game;

/// <summary>How a flag stands; the same on all clients.</summary>
/// <param name="playerCaptured">The online id of the avatar that changed it last; 0 for none.</param>
public readonly record struct FlagStateStruct(int team, FlagState state = FlagState.onBase, int playerCaptured = 0, float droppedTime = 0)
{
    public bool IsCarriedBy(int player) => state == FlagState.captured && playerCaptured == player;
}
