using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A side's flag and the base on which it stands. Whoever touches it asks for it, and the room's order decides.</summary>
public class FlagScript : Component
{
    const float Patience = 1;            // seconds after which one may ask again
    const float DeepestFall = 20, AboveBase = 2;

    public int team;

    /// <summary>The pole with its cloth, which is carried about, and where it belongs.</summary>
    public required SceneObject flag, flagBase;

    /// <summary>Seconds that it lies where it fell.</summary>
    public float dropTimeToReturn = 20;

    public FlagStateStruct flagState { get; private set; }

    float asked = -Patience;

    /// <summary>Seen again a moment after the own player has left the place: no news of what he was told there before.</summary>
    float warned;

    /// <summary>Hides the flag in all other game types.</summary>
    protected override void OnStart()
    {
        flagState = new(team);
        if (Zolt.BCS is { gameType: not GameType.captureTheFlag }) Object.ActiveSelf = false;
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        if (flagState.state == FlagState.captured) Follow();
        if (flagState.state != FlagState.dropped) return;
        if (PlayerScript.FromId(flagState.playerCaptured)?.FallenAt is { } place) LieDown(place);
        if (Net.Client.IsMaster && Time.Now > flagState.droppedTime + dropTimeToReturn) Ask(FlagState.onBase, 0, battle);
    }

    /// <summary>Moves the flag along with its bearer. It isn't hung on him, since he may vanish at any time.</summary>
    void Follow()
    {
        if (PlayerScript.FromId(flagState.playerCaptured)?.flagHolder is { } holder) flag.Transform.SetPose(holder.Transform.Position, holder.Transform.Rotation);
    }

    // ---- the own player touches it ----

    protected override void OnTriggerEnter(Collider other) => TouchBase(other);

    /// <summary>Asks again while the player stands at the base: his own flag may have come back meanwhile.</summary>
    protected override void OnTriggerStay(Collider other) => TouchBase(other);

    void TouchBase(Collider other)
    {
        if (flagState.state != FlagState.onBase || Zolt.BCS is not { } battle || Toucher(other, battle) is not { } own) return;
        if (own.team == team) BringHome(own, battle);
        else if (battle.playersInTeam[team] == 0) Warn(battle);
        else if (!own.carryingTheFlag) Ask(FlagState.captured, own.onlineId, battle);
    }

    void BringHome(PlayerScript own, BattleControllerScript battle)
    {
        if (!MayAsk() || (battle.gameTypeController as CaptureTheFlagController)?.CarriedBy(own.onlineId) is not { } brought) return;
        asked = Time.Now;
        battle.NO.ChangeFlagState(brought.team, FlagState.onBase, own.onlineId);
        battle.NO.FlagCaptured(own.onlineId, team, brought.team);
    }

    void Warn(BattleControllerScript battle)
    {
        if (Time.Now > warned + Patience) battle.hud?.sm.ShowMessage(Localize.cant_take_flag_no_players, Color.Hex(0xE5544B), Patience);
        warned = Time.Now;
    }

    /// <summary>Called when somebody touches the flag where its bearer fell.</summary>
    public void TouchDropped(Collider other)
    {
        if (flagState.state == FlagState.dropped && Zolt.BCS is { } battle && Toucher(other, battle) is { } own)
            Ask(own.team == team ? FlagState.onBase : FlagState.captured, own.onlineId, battle);
    }

    /// <summary>Who is back after a broken link hears first how the flags stand: the one that he carries seems to lie at his feet.</summary>
    static PlayerScript? Toucher(Collider other, BattleControllerScript battle) => !battle.NO.IsAsking
        && battle is { gameProcess: BattleControllerScript.GameProcess.game, ps: { IsAlive: true, dead: false } own } && other.Object == own.Object ? own : null;

    bool MayAsk() => Time.Now > asked + Patience;

    void Ask(FlagState state, int player, BattleControllerScript battle)
    {
        if (!MayAsk()) return;
        asked = Time.Now;
        battle.NO.ChangeFlagState(team, state, player);
    }

    // ---- the room's word ----

    /// <summary>Whether the change still fits how it stands: two may have touched it at once.</summary>
    /// <param name="by">None for a flag that has lain long enough.</param>
    public bool Allows(FlagState state, PlayerScript? by) => state switch
    {
        FlagState.captured => by is not null && by.team != team && !by.carryingTheFlag && flagState.state != FlagState.captured,
        FlagState.dropped => by is not null && flagState.IsCarriedBy(by.onlineId),
        FlagState.onBase when by is null => flagState.state == FlagState.dropped,
        _ => flagState.IsCarriedBy(by!.onlineId) || flagState.state == FlagState.dropped && by.team == team,
    };

    public void ChangeFlagState(FlagState state, int player)
    {
        flagState = new(team, state, player, Time.Now);
        asked = -Patience;
        if (state == FlagState.onBase) flag.Transform.SetPose(flagBase.Transform.Position, flagBase.Transform.Rotation);
        else if (state == FlagState.dropped) LieDown(flag.Transform.Position);
    }

    /// <summary>
    /// Lays the flag on the ground below a place. Where there is none, its bearer has vanished with his link, and it waits at its base.
    /// </summary>
    public void LieDown(Vector3 above)
    {
        var place = Physics.Ray(above + Vector3.UnitY, -Vector3.UnitY, out var ground, DeepestFall, GameLayerMask.solid)
            ? ground.Point : flagBase.Transform.Position;
        flag.Transform.SetPose(place, flagBase.Transform.Rotation);
    }

    /// <summary>Somebody has brought another side's flag here.</summary>
    public void Celebrate() => Zolt.ASS3?.flagCapturedEffect?.Spawn(flagBase.Transform.Position + new Vector3(0, AboveBase, 0));
}
