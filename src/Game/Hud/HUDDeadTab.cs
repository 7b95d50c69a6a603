using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the player sees while he is dead: who killed him, and with what.</summary>
public class HUDDeadTab : Component
{
    public void KilledPlayerFull(PlayerScript? killer, PlayerScript victim, short weaponType) { }
}
