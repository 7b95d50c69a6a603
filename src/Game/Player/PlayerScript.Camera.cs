using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// From where the local player sees his avatar, and how wide.
partial class PlayerScript
{
    const float ZoomsPerSecond = 10, ZoomSnap = 0.1f, RisePerSecond = 2;

    /// <summary>How much higher the camera stands now: it rises with a weapon for long ranges, to see farther.</summary>
    float camSniperOffset;

    public Vector3 CalcOffsetToCam() => playerConfig.EyeOf(team) + new Vector3(0, camSniperOffset, 0);

    void EaseCamera(BattleControllerScript battle)
    {
        Zoom();
        var isRaised = battle.rules.IsOnWideLand || weaponGOScript is { sniper: true };
        var rise = isRaised ? playerConfig.camOffsetSniper : 0;
        if (camSniperOffset == rise) return;
        camSniperOffset = Blend.Towards(camSniperOffset, rise, RisePerSecond * Time.Delta);
        folow?.SetPosition(CalcOffsetToCam());
    }

    void Zoom()
    {
        if (cameraComp is not { } eye) return;
        var left = zoom_value - eye.FieldOfView;
        eye.FieldOfView = MathF.Abs(left) < ZoomSnap ? zoom_value : eye.FieldOfView + left * Math.Min(1, ZoomsPerSecond * Time.Delta);
    }
}
