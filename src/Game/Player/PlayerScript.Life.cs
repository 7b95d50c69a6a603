using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// An avatar's health, and what passes with time: pain, safety after a return, the wait for it. The client that steers the avatar decides on all of
// it.
partial class PlayerScript
{
    const float PainFading = 0.2f;               // a second

    public int health { get; private set; }
    public int armor { get; private set; }
    public int maxHealth = 100, maxArmor;

    /// <summary>The time until which nothing hurts the avatar.</summary>
    public float invulnerabilityTime;

    /// <summary>0 to 1: how red the player sees.</summary>
    public float painAlpha { get; private set; }

    /// <summary>One or two more hits end the avatar.</summary>
    public bool IsDying => health < maxHealth * 0.3f;

    bool safe => invulnerabilityTime > Time.Now;

    // ---- the one door to health and armour ----

    /// <summary>Fills health and armour.</summary>
    public void Refill() => (health, armor) = (maxHealth, maxArmor);

    public void Heal(int amount) => health = Math.Min(health + amount, maxHealth);

    public void Armour(int amount) => armor = Math.Min(armor + amount, maxArmor);

    public void Hurt(int damage) => health -= damage;

    /// <summary>Takes over the health that the avatar's own client has told.</summary>
    void HearHealth(int told) => health = told;

    // ---- what passes ----

    /// <summary>Every frame, of every avatar.</summary>
    protected void LiveOn()
    {
        painAlpha = Math.Max(painAlpha - PainFading * Time.Delta, 0);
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
    public void _SetInvulnerabilityTime(short hundredths) => invulnerabilityTime = Time.Now + hundredths / 100;
}
