using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Ground that a side holds. Whoever stays on it for some seconds takes it; a foe beside him stops that.</summary>
public class DominatingPointScript : Component
{
    const float Contested = 1, NewsTime = 2;

    /// <summary>The place of the point's star on the screen.</summary>
    public int index;

    /// <summary>The parts that show the colour of the point's owner.</summary>
    public MeshRenderer[] dominatingPointRenderer = [];

    public PointLight? light;

    /// <summary>The holding side; -1 for none.</summary>
    public int teamCaptured { get; private set; } = -1;

    /// <summary>The number by which rooms know it: that of its map item.</summary>
    public int id => Object.GetAbove<ItemPropsScript>()?.id ?? 0;

    /// <summary>The own player while he takes it, and when he will have it.</summary>
    PlayerScript? _dominant;
    float _dominatingEnd, _dist;

    /// <summary>The time before which nobody can begin to take the point.</summary>
    float _disabledTime;

    bool asked;                          // the own player has asked for the point, and the room has not answered yet

    /// <summary>Hides the point in all other game types.</summary>
    protected override void OnStart()
    {
        if (Zolt.BCS is { gameType: not GameType.dominating }) Object.ActiveSelf = false;
        Paint();
    }

    // ---- who stands on it ----

    protected override void OnTriggerStay(Collider other)
    {
        if (Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game, ps: { IsAlive: true, dead: false } own } battle) return;
        if (Time.Now < _disabledTime || other.Object.Get<PlayerScript>() is not { dead: false } avatar) return;
        if (avatar.team != own.team && _dominant is not null) Stop(Contested);
        else if (avatar == own && _dominant is null && teamCaptured != own.team) Begin(own, battle);
    }

    void Begin(PlayerScript own, BattleControllerScript battle)
    {
        (_dominant, asked) = (own, false);
        _dominatingEnd = Time.Now + ((battle.gameTypeController as DominatingController)?.config.timeToCapture ?? 0);
        _dist = MathF.Max(1, Vector3.Distance(own.Transform.Position, Transform.Position));
        if (teamCaptured >= 0) battle.NO.ChangeDominatingPointState(id, -1);
    }

    void Stop(float pause)
    {
        _dominant = null;
        _disabledTime = Time.Now + pause;
    }

    protected override void OnUpdate()
    {
        if (_dominant is not { } own || Zolt.BCS is not { } battle) return;
        if (!own.IsAlive || own.dead || Vector3.Distance(own.Transform.Position, Transform.Position) > 2 * _dist) Stop(0);
        else if (Time.Now < _dominatingEnd)
            battle.hud?.sm.ShowMessage(string.Format(Localize.domination_wait, (int)MathF.Ceiling(_dominatingEnd - Time.Now)), Color.White, 1);
        else if (!asked)
        {
            asked = true;
            battle.NO.ChangeDominatingPointState(id, own.team);
        }
    }

    // ---- whose it is ----

    /// <param name="avatar">The avatar of the player who has taken or freed the point.</param>
    public void ChangeTeam(int newTeam, PlayerScript? avatar, BattleControllerScript battle)
    {
        if (newTeam == teamCaptured) return;
        teamCaptured = newTeam;
        Paint();
        if (_dominant is not { } own || newTeam < 0 && avatar == own) return;
        if (newTeam == own.team && avatar == own) Celebrate(battle);
        Stop(newTeam == own.team ? 0 : Contested);
    }

    static void Celebrate(BattleControllerScript battle)
    {
        battle.bonusCounters.dominating++;
        battle.hud?.sm.ShowMessage(Localize.domination_done, Color.Hex(0x4CC25B), NewsTime);
    }

    void Paint()
    {
        var color = teamCaptured < 0 ? Color.White : BattleControllerScript.sideColor[teamCaptured];
        foreach (var part in dominatingPointRenderer) part.Tint = color;
        light?.Color = color;
    }
}
