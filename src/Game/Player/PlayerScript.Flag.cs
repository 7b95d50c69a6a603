using Vantor.Engine;

namespace Vantor.Game;

// The other side's flag, on the back of whoever took it.
partial class PlayerScript
{
    /// <summary>The place on the avatar at which a flag that it carries is seen.</summary>
    public SceneObject? flagHolder;

    public bool carryingTheFlag => Zolt.BCS?.gameTypeController is CaptureTheFlagController mode && mode.CarriedBy(onlineId) is not null;

    /// <summary>Tells the room that the avatar carries its flag no more; without a flag it does nothing.</summary>
    public void LoseFlag(FlagState state)
    {
        if (viewType == Local && Zolt.BCS is { gameTypeController: CaptureTheFlagController mode } battle && mode.CarriedBy(onlineId) is { } flag)
            battle.NO.ChangeFlagState(flag.team, state, onlineId);
    }

    /// <summary>
    /// Puts the flag down as the avatar vanishes. All clients hear that at the same place in the room's order, and nobody is left to say
    /// what becomes of the flag.
    /// </summary>
    void LeaveFlag()
    {
        if (!Scenes.Unloading && Zolt.BCS?.gameTypeController is CaptureTheFlagController mode) mode.ChangeFlagState(mode.CarriedBy(onlineId)?.team ?? -1, FlagState.dropped, this);
    }
}
