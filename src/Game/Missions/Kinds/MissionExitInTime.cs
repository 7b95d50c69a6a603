using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A mission in which players find the way out before the time is up. All begin at once, so the first ones wait for the others for a
/// moment.
/// </summary>
public class MissionExitInTime : MissionReachTheExit
{
    const int TimeForOthers = 10;

    readonly MissionClock wait = new(TimeForOthers);
    readonly MissionClock clock = new(Setting(1));

    public override void BeginGame() { }

    public override void InternalUpdate()
    {
        if (battle.gameProcess == BattleControllerScript.GameProcess.start) Await();
        if (!IsOn) return;
        clock.Show(hud);
        base.InternalUpdate();
        if (clock.IsOver) End(win: false);
    }

    void Await()
    {
        hud?.sm?.ShowMessage(Localize.ui_competwaitplayers, Color.White, 1);
        wait.Show(hud);
        if (!wait.IsOver && Net.Client.Room is { } room && Net.Client.Players.Count < room.MaxPlayers) return;
        RoomDoor.Close();
        clock.Restart();
        Enter();
    }

    public override void GoOn() => clock.Restart();
}
