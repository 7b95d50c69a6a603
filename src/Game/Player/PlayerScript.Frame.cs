using Vantor.Engine;

namespace Vantor.Game;

// What an avatar does in each frame, and in which order.
partial class PlayerScript
{
    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        LiveOn(battle);
        ShowThroughCover(battle);
        if (bot && viewType == Local)
        {
            NoteNews();
            TendMagazine();
        }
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
        PlayerReact(battle);
        TendMagazine();
        PhyUpdate(battle);
    }

    /// <summary>Runs between the reading of the input and the body's move.</summary>
    void PlayerReact(BattleControllerScript battle)
    {
        if (freezed || battle.startFreeze)
        {
            anim?.Set("speed", 0);
            return;
        }
        if (!paused && !Input.Typing) TurnToFoe(battle);
        myTransform.LocalRotation = Angles.Rotation(0, rotationX);
        WantToGo();
        if (paused || Zolt.OH is { isMenu: true }) return;
        UseWhatIsAhead(battle);
        UseWeapon(battle);
    }
}
