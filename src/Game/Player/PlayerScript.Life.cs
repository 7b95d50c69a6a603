using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// An avatar's health, and what passes with time: pain, safety after a return, the wait for it. The client that steers the avatar decides on all of
// it.
partial class PlayerScript
{
    /// <summary>What it can bear; only the client that steers the avatar takes health off it.</summary>
    public readonly Vitals vitals = new();

    public int health => vitals.Health;
    public int armor => vitals.Armor;
    public int maxHealth => vitals.MaxHealth;
    public int maxArmor => vitals.MaxArmor;

    // ---- what passes ----

    /// <summary>Every frame, of every avatar.</summary>
    protected void LiveOn()
    {
        vitals.FadePain();
        ShowSpells();
        Regenerate();
        if (dead && viewType == Local) AwaitReturn();
        if (!isLocal) return;
        OfferPickup();
        OfferDisarming();
    }

    /// <summary>Makes the avatar safe for some seconds. Only the client that steers it may do so; all others are told, in whole seconds.</summary>
    public void SetInvulnerabilityTime(float seconds)
    {
        if (viewType != Local) return;
        view?.Group = 0;
        Tell(nameof(_SetInvulnerabilityTime), Receivers.All, (short)(seconds * 100));
    }

    [RoomMessage(From.Owner)]
    public void _SetInvulnerabilityTime(short hundredths) => vitals.Protect(hundredths / 100);
}
