using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Who killed whom with what.</summary>
public class HUDKills : Component
{
    public void Add(string killer, string victim, short weaponType, Color killerColor, Color victimColor) { }
}
