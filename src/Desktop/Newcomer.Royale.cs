using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Desktop;

// On the island he looks for a gun first, keeps away from the zone's edge, and goes where it ends when nobody is about.
partial class Newcomer
{
    const float FromEdge = 6, NearBy = 40, OnIt = 1.2f;

    static Vector3? OnIsland(BattleRoyale mode, PlayerScript own)
    {
        if (mode.battleZone is not { } zone) return null;
        var here = own.Transform.Position;
        var outwards = (here - zone.GetCentr()) with { Y = 0 };
        if (!zone.CheckPos(here + Vector3.Normalize(outwards + Vector3.UnitX / 100) * FromEdge)) return mode.GroundAt(zone.GetCentr());
        if (Gun(own) is { } gun) return gun.Transform.Position;
        var hasCompany = Scenes.All<PlayerScript>().Any(other => other != own && !other.dead && Vector3.Distance(other.Transform.Position, here) < NearBy);
        return hasCompany ? null : mode.GroundAt(zone.NarrowingPoint);
    }

    /// <summary>The nearest place with a weapon, as long as he has only a pistol.</summary>
    static RespLootItem? Gun(PlayerScript own) => own.fastInventar[PlayerScript.MainSlot].Type == InventarType.weapons ? null
        : Scenes.All<RespLootItem>().Where(point => point.fi.Type == InventarType.weapons && Vector3.Distance(point.Transform.Position, own.Transform.Position) < NearBy)
            .MinBy(point => Vector3.Distance(point.Transform.Position, own.Transform.Position));

    void TakeGun(PlayerScript own)
    {
        if (Time.Now < takesAt || Gun(own) is not { } gun || Vector3.Distance(own.Transform.Position, gun.Transform.Position) > OnIt) return;
        takesAt = Time.Now + BetweenTries;
        Input.Feed.Tap(Key.E);
    }
}
