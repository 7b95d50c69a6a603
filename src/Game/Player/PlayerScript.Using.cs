using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Doors and switches before the avatar, and vehicles beside it, however it looks.
partial class PlayerScript
{
    const float ArmsReach = 2, EyeOfUse = 1.2f, BesideVehicle = 1.2f;

    static readonly Collider[] near = new Collider[8];

    /// <summary>Offers what is within reach, and uses it when its key goes down.</summary>
    void UseWhatIsAhead()
    {
        var from = myTransform.Position + new Vector3(0, EyeOfUse, 0);
        var ahead = GameUtils.RaycastOther(this, from, myTransform.Forward, out var hit, ArmsReach, GameLayerMask.all) ? hit.Collider.Object : null;
        if (ahead?.GetAbove<ItemPropsScript>() is { canActivate: true } thing) Offer(thing.offer, thing.Object, Messages.Activate, this);
        else if ((ahead?.GetAbove<TransportScript>() ?? VehicleBeside()) is { isDead: false } vehicle) Offer("ui_board", vehicle.Object, Messages.Board, onlineId);
    }

    TransportScript? VehicleBeside()
    {
        foreach (var part in near.AsSpan(0, Physics.Overlap(myTransform.Position + new Vector3(0, BodyMiddle, 0), BesideVehicle, near, 1 << Layers.Vehicle)))
            if (part.Object.GetAbove<TransportScript>() is { } vehicle) return vehicle;
        return null;
    }

    static void Offer(string text, SceneObject thing, string message, object user)
    {
        Zolt.BCS?.hud?.ActivityMessage($"{BattleKeys.Letter(BattleKeys.Use)}: {Localize.T(text)}", Color.White, "", showKey: false);
        if (ZoltInput.GetKeyDown(BattleKeys.Use)) thing.Send(message, user);
    }
}
