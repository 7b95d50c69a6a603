using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Name, health and magazine over an avatar.</summary>
public class PlayerStatusBar : Component
{
    public void SetOwner(PlayerScript avatar) { }

    /// <summary>Fills the magazine's strip within this time; 0 ends that.</summary>
    public void Reloading(float reloadTime) { }

    public void SetWeaponShootingCount(int count) { }

    public void SetDetector(Color color) { }
    public void SetDetector(Color health, Color detector) { }
}
