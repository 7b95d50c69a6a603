using Vantor.Engine;

namespace Vantor.Game;

// The other side's flag, on the back of whoever took it.
partial class PlayerScript
{
    /// <summary>Where it is seen.</summary>
    public SceneObject? flagHolder;

    public bool carryingTheFlag => Zolt.BCS?.gameTypeController is CaptureTheFlagController mode && mode.CarriedBy(onlineId) is not null;

    /// <summary>Tells the room that it carries its flag no more; nothing without one.</summary>
    public void LoseFlag(FlagState state)
    {
        if (viewType == Local && Zolt.BCS is { gameTypeController: CaptureTheFlagController mode } battle && mode.CarriedBy(onlineId) is { } flag)
            battle.NO.ChangeFlagState(flag.team, state, onlineId);
    }

    /// <summary>It vanishes: all clients hear that at the same place in the room's order, and nobody is left to say what becomes of its flag.</summary>
    void LeaveFlag()
    {
        if (!Scenes.Unloading && Zolt.BCS?.gameTypeController is CaptureTheFlagController mode) mode.ChangeFlagState(mode.CarriedBy(onlineId)?.team ?? -1, FlagState.dropped, this);
    }
}
