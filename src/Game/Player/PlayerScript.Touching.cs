using Vantor.Engine;

namespace Vantor.Game;

// What the avatar walks over: some things are taken at once, others by a key, or by standing on them for a moment.
partial class PlayerScript
{
    WorldPickup? _touchWeapon;
    float pickUptime = -1;

    protected override void OnTriggerEnter(Collider other)
    {
        if (viewType != Local || dead || other.Object.GetAbove<WorldPickup>() is not { } thing || !thing.canPickup(this)) return;
        if (thing.pickUpInCollision)
        {
            thing.Pickup(this);
            return;
        }
        (_touchWeapon, pickUptime) = (thing, Time.Now + playerConfig.pickUpTimeDelay);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (_touchWeapon is not null && other.Object.GetAbove<WorldPickup>() == _touchWeapon) _touchWeapon = null;
    }

    /// <summary>Every frame of the local avatar: tells what it can take, and takes it.</summary>
    void OfferPickup()
    {
        if (_touchWeapon is not { } thing) return;
        if (!thing.IsAlive || dead || !thing.canPickup(this))
        {
            _touchWeapon = null;
            return;
        }
        var takesItself = Zolt.OH is { autoPickUp: true } && thing.canAutoPickup(this);
        if (Zolt.BCS?.hud is { } hud)
        {
            hud.ActivityMessage(Localize.T("BCS_touch_pickup"), thing.GetColor(), thing.GetName(), showKey: true);
            hud.fiilActivityPickUp.Fill = takesItself ? 1 - (pickUptime - Time.Now) / playerConfig.pickUpTimeDelay : 0;
        }
        if (ZoltInput.GetKeyDown(BattleKeys.Take) || takesItself && Time.Now >= pickUptime) PickupItemTrigger();
    }

    /// <summary>Takes what it stands on.</summary>
    public void PickupItemTrigger()
    {
        if (_touchWeapon.IsAlive) _touchWeapon.Pickup(this);
    }
}
