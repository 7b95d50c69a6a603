using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// What an avatar can still bear: its health and armour, and the time for which nothing hurts it. The client that steers the avatar decides
/// on both; the others count the damage that they have seen.
/// </summary>
public sealed class Vitals
{
    const float PainFading = 0.2f;               // a second
    const float PainOfDamage = 0.02f, PainOfDeath = 0.05f;

    float safeUntil;

    public int Health { get; private set; }
    public int Armor { get; private set; }
    public int MaxHealth { get; private set; } = 100;
    public int MaxArmor { get; private set; }

    /// <summary>0 to 1: how red its player sees.</summary>
    public float Pain { get; private set; }

    /// <summary>The damage since the last return, as this client has counted it, and the part of it that this machine's player has dealt.</summary>
    public int DamageTaken { get; private set; }
    public int OwnDamage { get; private set; }

    /// <summary>Nothing hurts the avatar now.</summary>
    public bool IsSafe => safeUntil > Time.Now;

    /// <summary>One or two more hits end the avatar.</summary>
    public bool IsDying => Health < MaxHealth * 0.3f;

    /// <summary>Gives it another strength, all of it unhurt.</summary>
    public void Begin(int most)
    {
        MaxHealth = most;
        Refill();
    }

    /// <summary>Takes over the most that the avatar's own client has told; how much of it is left comes by itself.</summary>
    public void HearMost(int told) => MaxHealth = Math.Max(1, told);

    /// <summary>Fills health and armour.</summary>
    public void Refill() => (Health, Armor) = (MaxHealth, MaxArmor);

    public void Heal(int amount) => Health = Math.Min(Health + amount, MaxHealth);

    public void Armour(int amount) => Armor = Math.Min(Armor + amount, MaxArmor);

    public void Hurt(int damage) => Health -= damage;

    /// <summary>Takes over the health that the avatar's own client has told.</summary>
    public void Hear(int health) => Health = health;

    public void Protect(float seconds) => safeUntil = Time.Now + seconds;

    // ---- what the others count ----

    /// <summary>Counts a hit; one that meets a safe avatar does it no harm, but its dealer is named as a helper.</summary>
    public void Count(int damage, bool isOwn)
    {
        if (isOwn) OwnDamage += damage;
        if (!IsSafe) DamageTaken += damage;
    }

    /// <summary>Counts less against an avatar that was healed.</summary>
    public void Forgive(int healed) => DamageTaken = Math.Max(DamageTaken - healed, 0);

    public void ForgetDamage() => DamageTaken = 0;

    /// <summary>Forgets the damage of the last life, and who dealt it.</summary>
    public void CloseAccount() => DamageTaken = OwnDamage = 0;

    // ---- pain ----

    public void Feel(int damage) => Pain = Math.Clamp(Pain + damage * (Health > 0 ? PainOfDamage : PainOfDamage + PainOfDeath), 0, 1);

    public void FadePain() => Pain = Math.Max(Pain - PainFading * Time.Delta, 0);
}
