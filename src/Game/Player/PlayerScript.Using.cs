using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Doors, switches and vehicles within the arm's reach.
partial class PlayerScript
{
    const float ArmsReach = 2, EyeOfUse = 1.2f;

    /// <summary>Offers what stands before the avatar, and uses it when its key goes down.</summary>
    void UseWhatIsAhead()
    {
        var from = myTransform.Position + new Vector3(0, EyeOfUse, 0);
        if (!GameUtils.RaycastOther(this, from, myTransform.Forward, out var hit, ArmsReach, GameLayerMask.all)) return;
        var thing = hit.Collider.Object;
        var isVehicle = thing.Root.Layer == Layers.Vehicle;
        var switched = thing.GetAbove<ItemPropsScript>();
        if (!isVehicle && switched is not { canActivate: true }) return;
        Zolt.BCS?.hud?.ActivityMessage($"{BattleKeys.Letter(BattleKeys.Use)}: {Localize.T(isVehicle ? "ui_board" : "ui_use")}", Color.White, "", showKey: false);
        if (!ZoltInput.GetKeyDown(BattleKeys.Use)) return;
        if (isVehicle) thing.Root.Send(Messages.Board, onlineId);
        else switched?.Object.Send(Messages.Activate, this);
    }
}
