using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where monsters come into the map.</summary>
public class MonsterRespawnScript : Component
{
    public int x, y, z;

    protected override void OnCreate()
    {
        var at = Transform.Position;
        (x, y, z) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
    }
}
