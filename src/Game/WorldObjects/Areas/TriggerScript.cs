using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A switch in the map: the local player uses it or steps on it, and its wires tell doors, lifts and other switches.</summary>
public class TriggerScript : GameMapItem
{
    const int Near = 1, Press = 2;               // bits of what sets it off
    const float toggleDeltaTime = 0.5f, Fifth = 0.2f;

    float lastToggleTime = float.NegativeInfinity;

    /// <summary>Whoever set it off last.</summary>
    PlayerScript? lastGOInTrigger;

    public int x, y, z, state, delayTime, condActivate, condKey;
    public TriggerType type;

    /// <summary>Its number in the map, by which wires find it.</summary>
    public int id = -1;

    public readonly List<WireScript> wires = [];

    public void SetParameters(int x, int y, int z, int type, int state, int delayTime, int condActivate, int condKey, int id)
    {
        (this.x, this.y, this.z, this.type, this.state) = (x, y, z, (TriggerType)type, state);
        (this.delayTime, this.condActivate, this.condKey, this.id) = (delayTime, condActivate, condKey, id);
        if ((condActivate & Press) != 0) Object.GetAbove<WorldCubes>()?.Bar(new(x, y, z, x, y, z));              // ways lead around its post
    }

    public override void LoadMap(ZoltStream stream) => SetParameters(
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(),
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte());

    // ---- what sets it off ----

    bool HasKeys => PlayerScript.HaveKeys((condKey & 1) != 0, (condKey & 2) != 0, (condKey & 4) != 0, (condKey & 8) != 0);

    [Hears(Messages.Activate)]
    void Activate(PlayerScript ps)
    {
        if ((condActivate & Press) != 0 && HasKeys) Toggle(ps);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if ((condActivate & Near) != 0 && Zolt.BCS?.ps is { IsAlive: true } own && other.Object == own.Object && HasKeys) Toggle(own);
    }

    void Command_On() => Toggle(null);
    void Command_Off() => Toggle(null);
    void Command_Toggle() => Toggle(null);

    /// <param name="ps">None where a wire does it.</param>
    void Toggle(PlayerScript? ps)
    {
        if (Time.Now < lastToggleTime + toggleDeltaTime || ps is { dead: true }) return;
        lastToggleTime = Time.Now;
        lastGOInTrigger = ps ?? lastGOInTrigger;
        if (type == TriggerType.exit) TellExit(ps);
        state = type switch
        {
            TriggerType.on_off or TriggerType.period => 1 - state,
            TriggerType.on or TriggerType.onByTime => 1,
            TriggerType.off => 0,
            _ => state,
        };
        Object.SendDown(Messages.SwitchState, state);
        foreach (var wire in wires) Run(_PlayTrigger(wire));
        if (Object.GetBelow<SoundSource>() is not { } sound) return;
        sound.Stop();
        sound.Play();
    }

    static void TellExit(PlayerScript? ps)
    {
        if (ps is not null && Zolt.BCS is { gameType: GameType.mission } battle) battle.Object.Send(Messages.ExitReached);
        Zolt.GPS?.printMessage(Localize.trig_mission_exit, Color.Green);
    }

    // ---- what it does ----

    IEnumerator _PlayTrigger(WireScript wire)
    {
        yield return new WaitSeconds(wire.delay * Fifth);
        PlayTrigger(wire);
    }

    void PlayTrigger(WireScript wire)
    {
        if (wire.targetType == TriggerTargetType.coords)
        {
            if (type == TriggerType.teleport && lastGOInTrigger.IsAlive) lastGOInTrigger.MoveTo(wire.targetCube);
            return;
        }
        var command = type switch { TriggerType.on_off => "Command_Toggle", TriggerType.on => "Command_On", TriggerType.off => "Command_Off", _ => null };
        if (command is not null && wire.targetObj.IsAlive) wire.targetObj.Send(command);
    }
}
