using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A flash grenade blinds whoever stands near it and sees it.
partial class PlayerScript
{
    /// <summary>The local player's eyes.</summary>
    public PlayerSight? sight;

    /// <summary>From the grenade, on the client that judges it.</summary>
    public void ApplyFlash(Vector3 place) => Tell(nameof(_ApplyFlash), Receivers.All, place);

    [RoomMessage]
    public void _ApplyFlash(Vector3 place)
    {
        if (!isLocal || Zolt.GPS?.flashitem is not { } flash) return;
        if (Vector3.Distance(place, myTransform.Position) < flash.explosionRadius) sight?.Blind(flash.fullflashtime, flash.flash_alpha);
    }
}
