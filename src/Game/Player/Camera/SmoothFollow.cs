using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The local player's camera: it goes along with his avatar and shakes when he is hit.</summary>
public class SmoothFollow : Component
{
    public void SetPosition(Vector3 offset) { }

    public void SetOffset(Vector3 offset, float duration) { }
}
