using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets a thing float and turn, so that one sees that it can be taken.</summary>
public class WeaponOnTheMapScript : Component
{
    public float flyingHeightAmp = 0.1f, flyingHeightPeriod = 2, height = 0.5f;

    /// <summary>Radians a second.</summary>
    public float flyingRotationSpeed = 1.5f;

    protected override void OnUpdate()
    {
        Transform.LocalPosition = new Vector3(0, height + flyingHeightAmp * MathF.Sin(MathF.Tau * Time.Now / flyingHeightPeriod), 0);
        Transform.Rotate(new Vector3(0, flyingRotationSpeed * Time.Delta * Angles.ToDegrees, 0));
    }
}
