using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Tells of a bonus.</summary>
public class HUDBonus : Component
{
    public void ShowBonus(int id, int count) { }
}
