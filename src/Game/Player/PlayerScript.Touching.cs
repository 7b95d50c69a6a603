using Vantor.Engine;

namespace Vantor.Game;

// What the avatar walks over: some things are taken at once, others by a key, or by standing on them for a moment.
partial class PlayerScript
{
    /// <summary>The things that the avatar stands on; the newest one that it can use is offered.</summary>
    readonly List<WorldPickup> touched = [];

    WorldPickup? _touchWeapon;
    float pickUptime = -1;

    protected override void OnTriggerEnter(Collider other)
    {
        if (viewType != Local || dead || other.Object.GetAbove<WorldPickup>() is not { } thing) return;
        if (thing.pickUpInCollision && thing.canPickup(this)) thing.Pickup(this);
        else if (isLocal && !touched.Contains(thing)) touched.Add(thing);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (touched.Count > 0 && other.Object.GetAbove<WorldPickup>() is { } thing) touched.Remove(thing);
    }

    /// <summary>Every frame of the local avatar: tells what it can take, and takes what it needs.</summary>
    void OfferPickup(BattleControllerScript battle)
    {
        if (dead) touched.Clear();
        var offered = touched.Count == 0 ? null : Offered();
        if (offered != _touchWeapon) (_touchWeapon, pickUptime) = (offered, Time.Now + playerConfig.pickUpTimeDelay);
        if (offered is not { } thing) return;
        if (thing.pickUpInCollision)
        {
            thing.Pickup(this);                              // the thing has appeared where he stands already
            return;
        }
        var takesItself = Zolt.OH is { autoPickUp: true } && thing.canAutoPickup(this);
        var done = takesItself ? 1 - (pickUptime - Time.Now) / playerConfig.pickUpTimeDelay : 0;
        battle.hud?.ActivityMessage(Localize.T("BCS_touch_pickup"), thing.GetColor(), thing.GetName(), showKey: true, done);
        if (takesItself && Time.Now >= pickUptime) PickupItemTrigger();
    }

    WorldPickup? Offered()
    {
        touched.RemoveAll(static thing => !thing.IsAlive);
        for (var newest = touched.Count - 1; newest >= 0; newest--)
            if (touched[newest].canPickup(this)) return touched[newest];
        return null;
    }

    /// <summary>Takes what it stands on.</summary>
    public void PickupItemTrigger()
    {
        if (_touchWeapon.IsAlive) _touchWeapon.Pickup(this);
    }
}
