using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// What the avatar can use: what it looks at, or else what it stands beside.
partial class PlayerScript
{
    const float ArmsReach = 2, EyeOfUse = 1.2f, Beside = 1.2f;

    static readonly Collider[] near = new Collider[16];

    /// <summary>Offers what is within reach, and uses it when its key goes down.</summary>
    void UseWhatIsAhead(BattleControllerScript battle)
    {
        var from = myTransform.Position + new Vector3(0, EyeOfUse, 0);
        var ahead = GameUtils.RaycastOther(this, from, myTransform.Forward, out var hit, ArmsReach, GameLayerMask.all) ? hit.Collider.Object : null;
        if (ahead?.GetAbove<ItemPropsScript>() is { canActivate: true } seen) Offer(seen, battle);
        else if ((ahead?.GetAbove<TransportScript>() ?? VehicleBeside()) is { isDead: false } vehicle) Offer(vehicle.HasGun(0) ? "ui_man_gun" : "ui_board", vehicle.Object, Messages.Board, onlineId, battle);
        else if (ThingBeside() is { } thing) Offer(thing, battle);
    }

    TransportScript? VehicleBeside()
    {
        foreach (var part in PartsBeside(1 << Layers.Vehicle))
            if (part.Object.GetAbove<TransportScript>() is { } vehicle) return vehicle;
        return null;
    }

    /// <summary>The nearest door or switch.</summary>
    ItemPropsScript? ThingBeside()
    {
        var (nearest, distance) = ((ItemPropsScript?)null, float.PositiveInfinity);
        foreach (var part in PartsBeside(1 << Layers.Default | 1 << Layers.Item))
        {
            if (part.Object.GetAbove<ItemPropsScript>() is not { canActivate: true } thing) continue;
            var away = Vector3.DistanceSquared(part.ClosestPoint(myTransform.Position), myTransform.Position);
            if (away < distance) (nearest, distance) = (thing, away);
        }
        return nearest;
    }

    ReadOnlySpan<Collider> PartsBeside(int mask) =>
        near.AsSpan(0, Physics.Overlap(myTransform.Position + new Vector3(0, BodyMiddle, 0), Beside, near, mask));

    void Offer(ItemPropsScript thing, BattleControllerScript battle) => Offer(thing.offer, thing.Object, Messages.Activate, this, battle);

    static void Offer(string text, SceneObject thing, string message, object user, BattleControllerScript battle)
    {
        battle.hud?.ActivityMessage($"{BattleKeys.Letter(BattleKeys.Use)}: {Localize.T(text)}", Color.White, "", showKey: false);
        if (ZoltInput.GetKeyDown(BattleKeys.Use)) thing.Send(message, user);
    }
}
