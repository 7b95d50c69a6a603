using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Steers the avatar of a bot, on the client that runs it. Health, death and return are the avatar's own, as a player's are.</summary>
public class BotScript : Component
{
    /// <summary>The quick slots of a life that begins.</summary>
    public virtual FastInventar[] MakeInventory() => new FastInventar[PlayerScript.Slots];

    /// <summary>Somebody has taken health from it.</summary>
    public virtual void HurtBy(Pawn? attacker) { }

    public virtual void YouKilledPlayerFull(PlayerScript victim, short weaponType, int points, bool headshot) { }
}
