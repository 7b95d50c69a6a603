using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// A player who only watches has no avatar: he steers the battle's camera. A player who never chose a side has none either.
partial class BattleControllerScript
{
    const float TimeForResult = 10;

    /// <summary>Degrees for each step of the pointer, at the usual mouse speed.</summary>
    const float UsualTurn = 3;

    static readonly Vector3 above = new(0, 8, -6);
    static readonly Vector3 down = new(45, 0, 0);

    FlyCamera? _spectator;
    bool isOverForWatcher;

    public bool isSpectator => _spectator is not null;

    void Watch(Vector3 place)
    {
        if (battleCamera is not { } eye) return;
        eye.ActiveSelf = true;
        var yaw = Zolt.WHS is { } world ? Angles.YawOf(new Vector3(world.sizeX / 2f - place.X, 0, world.sizeZ / 2f - place.Z)) : 0;       // towards the fight
        eye.Transform.Position = place + Vector3.Transform(above, Angles.Rotation(0, yaw));
        eye.Transform.LocalAngles = down with { Y = yaw };
        _spectator = eye.Get<FlyCamera>() ?? eye.Add(new FlyCamera());
        if (Zolt.GPS is { } profile) _spectator.MouseSensitivity = UsualTurn * profile.mouseSens / profile.mouseSensMob.Value;
        hud?.BeginGame(this);
    }

    /// <summary>The battle is over for somebody without an avatar: he reads the scores, and is led back to the menu.</summary>
    public void EndWatching()
    {
        if (isOverForWatcher) return;
        isOverForWatcher = true;
        TeskUI.currentMenu?.ActiveSelf = false;                  // no side is to be chosen any more
        Call(nameof(ExitToMainMenu), TimeForResult);
    }
}
