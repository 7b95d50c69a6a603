using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// From a seat one looks ahead: the eye stays behind the vehicle and turns with it.
partial class SmoothFollow
{
    const float TurnsPerSecond = 4;
    const float MiddleHeight = 1;                // blocks from the ground to the middle of the vehicle, which stays in sight

    /// <summary>A part of the vehicle that says where the eye is, and how far it looks down.</summary>
    SceneObject? seat;

    float heading;

    public void SetTemporaryTransform(SceneObject? place)
    {
        if (place is not null && seat is null) heading = Angles.YawOf(place.Root.Transform.Forward);
        seat = place;
        nearness = null;
    }

    public void UnsetTemporaryTransform() => SetTemporaryTransform(null);

    /// <summary>Looks from a seat's place: turns with the vehicle but doesn't lean with it, and comes nearer where a house would hide it.</summary>
    void LookFrom(SceneObject place)
    {
        var vehicle = place.Root.Transform;
        heading += Angles.Difference(heading, Angles.YawOf(vehicle.Forward)) * (placed ? 1 - MathF.Exp(-TurnsPerSecond * Time.Delta) : 1);
        var middle = vehicle.Position + new Vector3(0, MiddleHeight, 0);
        var arm = Vector3.Transform(place.Transform.LocalPosition - new Vector3(0, MiddleHeight, 0), Angles.Rotation(0, heading));
        var share = Array.Find(views, share => !Physics.Blocked(middle + arm * share, middle, 1 << Layers.World));
        nearness = Blend.Lerp(share, nearness ?? share, MathF.Exp(-Quickness * Time.Delta));
        Transform.SetPose(middle + arm * nearness.Value, Angles.Rotation(place.Transform.LocalAngles.X, heading));
    }
}
