using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A flash grenade blinds whoever stands near it and sees it.
partial class PlayerScript
{
    /// <summary>Seconds between two flashes of one player that blind the same avatar. He carries more than one, so a second may follow at once.</summary>
    const float BetweenFlashes = 6;

    /// <summary>By account: who comes in again, or on a second link, has no more.</summary>
    readonly Allowances<string> flashes = new();

    /// <summary>The local player's eyes.</summary>
    public PlayerSight? sight;

    /// <summary>Called by a flash grenade, on the client that judges it.</summary>
    [Hears(Messages.Flash)] public void ApplyFlash(Vector3 place) => Tell(nameof(_ApplyFlash), Receivers.All, place);

    [RoomMessage(From.Anyone)]
    public void _ApplyFlash(Vector3 place, MessageInfo info)
    {
        if (Zolt.GPS?.flashitem is not { } flash || Vector3.Distance(place, myTransform.Position) >= flash.explosionRadius) return;
        if (info.Sender is { } thrower && !flashes.Allows(thrower.UserId, Time.Real, BetweenFlashes, early: BetweenFlashes)) return;
        if (isLocal) sight?.Blind(flash.fullflashtime, flash.flash_alpha);
        else if (viewType == Local) Object.Get<BotScript>()?.Blind(flash.fullflashtime);
    }
}
