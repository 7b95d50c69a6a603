using Vantor.Engine;

namespace Vantor.Game;

// What an avatar does in each frame, and in which order.
partial class PlayerScript
{
    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        LiveOn();
        ShowThroughCover(battle);
        if (bot && viewType == Local) lastUpdateTime = Time.Now;
        if (isLocal) LocalUpdate(battle);
        else if (!isDriveTransport) Follow();
    }

    void LocalUpdate(BattleControllerScript battle)
    {
        if (owner is { } player) battle.positionPool[player.Name] = myTransform.Position;
        battle.gameTypeController?.HudDisplay(dead);
        battle.hud?.hudOff?.ActiveSelf = !dead && !battle.startFreeze;
        battle.hud?.deadTab?.Object.ActiveSelf = dead;
        EaseCamera(battle);
        LowerItem();
        Speak(battle);
        if (dead)
        {
            DeadUpdate(battle);
            return;
        }
        LetGo();
        if (transportToDriveScript is { } vehicle)
        {
            Ride(vehicle, battle);
            TendMagazine();
            return;
        }
        if (!paused && !battle.startFreeze) PlayerInput(battle);
        PlayerReact();
        TendMagazine();
        PhyUpdate(battle);
    }
}
