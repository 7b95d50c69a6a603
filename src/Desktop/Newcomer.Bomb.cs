using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Desktop;

// A newcomer in rounds about a bomb: he brings it to the nearest star and plants it, and disarms one that lies there.
partial class Newcomer
{
    const float BesideBomb = 1.5f;

    static Vector3? Bomb(PlayerScript own) =>
        BombController.Carries(own) ? Scenes.WithTag("BombPlant").Select(static zone => (Vector3?)zone.Transform.Position).MinBy(zone => Vector3.Distance(zone!.Value, own.Transform.Position))
        : BombController.Bomb is { } bomb && bomb.activated == (own.team == TeamControllerBase.Blue) ? bomb.Transform.Position
        : null;

    /// <summary>Plants or disarms the bomb as the screen tells him to, whoever comes.</summary>
    bool WorksAtBomb(BombController mode, PlayerScript own)
    {
        var disarms = BombController.Bomb is { } bomb && BombController.canDisarm(bomb, own) && bomb.Away(own) < BesideBomb;
        var plants = BombController.Carries(own) && mode.canPlant(own.Transform.Position);
        keys.Hold(Key.E, disarms);
        if (!disarms && !plants) return false;
        keys.Stand();
        if (!plants) return true;
        if (own.currentWeapon == BombController.BOMB_ID) keys.Hold(Key.Pointer0, true);
        else Input.Feed.Tap(Key.Q);
        return true;
    }
}
