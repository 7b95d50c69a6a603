using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The state that travels some times a second from whoever steers the avatar to everybody else. Any of it may be lost or late, and it
// may overtake messages: so it shows and hides a dead figure, but only the message kills.
partial class PlayerScript : IStreamed
{
    const byte DeadFlag = 1;
    const int PitchShift = 90;
    const float StoodStill = 0.1f, FirstStep = 1, Fastest = 10;
    const float BeforeReturn = 1;

    /// <summary>The room's time of the last place that was heard.</summary>
    double toldAt;

    /// <summary>
    /// Where a dead avatar lies. Each client saw it fall a little elsewhere; the stream soon names the same place to all. Shortly before it can
    /// return there is no such place any more: the stream might already name the new one.
    /// </summary>
    public Vector3? FallenAt
    {
        get
        {
            if (!dead || delayRespawned) return null;
            if (viewType == Local) return myTransform.Position;
            return toldAt >= diedAt && Time.Now < nextRespawnTime - BeforeReturn ? correctPlayerPos : null;
        }
    }

    public void WriteState(StateWriter state)
    {
        state.Write(dead ? DeadFlag : (byte)0);
        state.Write(myTransform.Position);
        state.Write(myTransform.Rotation);
        state.Write(controller is { } body ? WayOf(body) : Vector3.Zero);
        state.Write((byte)MathF.Round(rotationY + PitchShift));
        state.Write(health);
        state.Write(currentWeaponSetup);
        var silence = (Zolt.BCS?.updatePlayerTimeout ?? 0) / 2;
        if (Time.Now <= lastUpdateTime + silence) return;
        NoteNews();
        state.Write(Time.Now);                   // a record that says the same as the last one isn't sent
    }

    /// <summary>Along it the others lead the avatar on until they hear more: a step up or down is over by then, and a fall is not.</summary>
    static Vector3 WayOf(CharacterController body) => body.Grounded ? body.Velocity with { Y = 0 } : body.Velocity;

    public void ReadState(StateReader state, MessageInfo info)
    {
        NoteNews();
        var isDead = (state.ReadByte() & DeadFlag) != 0;
        HearOfLife(isDead, info.Seconds);
        var (place, turn, way) = (state.ReadVector(), Quaternion.Normalize(state.ReadQuaternion()), state.ReadVector());
        var most = (worldMoveDir with { Y = 0 }).Length() > StoodStill ? Fastest : FirstStep;
        toldAt = info.Seconds;
        Steer(place, turn, isDead ? Vector3.Zero : way.Length() > most ? Vector3.Normalize(way) * most : way);
        Raise(state.ReadByte() - PitchShift);
        vitals.Hear(state.ReadInt());
        var weapon = state.ReadLong();
        if (!isDead && weapon != currentWeaponSetup && info.Seconds > heardWeaponAt) ChangeWeapon(weapon);        // his last shots may still be on their way
    }
}
