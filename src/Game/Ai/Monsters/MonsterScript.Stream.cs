using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The state that travels some times a second from the client that runs the monster to all others, and how they follow it.
partial class MonsterScript : IStreamed
{
    /// <summary>The place that the stream has last named for the monster.</summary>
    protected Vector3 correctPlayerPos;
    Quaternion correctPlayerRot = Quaternion.Identity;

    /// <summary>When something was last heard of it.</summary>
    float lastUpdateTime;

    /// <summary>When its owner wrote its last state, by the room's clock. After so many seconds without one his link may have been broken.</summary>
    double written;
    const double LongestSilence = 1;

    public void WriteState(StateWriter state)
    {
        state.Write(Transform.Position);
        state.Write(Transform.Rotation);
        state.Write(health);
        state.Write(createdFromRespawnNum);
    }

    public void ReadState(StateReader state, MessageInfo info)
    {
        var (counted, isBack) = (health, info.Seconds > written + LongestSilence);
        (lastUpdateTime, written) = (Time.Now, info.Seconds);
        correctPlayerPos = state.ReadVector();
        correctPlayerRot = Quaternion.Normalize(state.ReadQuaternion());
        (health, createdFromRespawnNum) = (state.ReadInt(), state.ReadInt());
        if (isBack && counted < health && _attacker is PlayerScript { isLocal: true }) Tell(nameof(_ApplyMissed), Receivers.Owner, counted);
    }

    void Follow(BattleControllerScript battle)
    {
        if (Time.Now > lastUpdateTime + battle.updatePlayerTimeout) ParkFarBelow();
        var share = Time.Delta * Net.Client.StreamRate;
        var isFar = Vector3.Distance(Transform.Position, correctPlayerPos) > MostBehind;
        Transform.Position = isFar ? correctPlayerPos : Blend.Lerp(Transform.Position, correctPlayerPos, share);
        Transform.Rotation = Blend.Slerp(Transform.Rotation, correctPlayerRot, share);
        anim?.Set("Speed", Vector3.Distance(Transform.Position, correctPlayerPos) * Net.Client.StreamRate / 2);
    }

    const float MostBehind = 5;          // it has been set down elsewhere, or comes back from below

    /// <summary>Puts it out of sight and reach, until news of it comes.</summary>
    void ParkFarBelow() => correctPlayerPos = Transform.Position = new Vector3(0, short.MinValue, 0);
}
