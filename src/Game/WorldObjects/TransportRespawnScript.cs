using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where a vehicle stands ready.</summary>
public class TransportRespawnScript : Component
{
    public int x, y, z;

    protected override void OnCreate()
    {
        var at = Transform.Position;
        (x, y, z) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
    }
}
