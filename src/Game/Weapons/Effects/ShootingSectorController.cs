using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Draws on the ground where a shot or a throw would go.</summary>
public class ShootingSectorController : Component
{
    public void ClearMesh() { }
}
