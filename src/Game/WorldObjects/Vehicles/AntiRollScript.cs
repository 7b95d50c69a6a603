using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A bar between the two wheels of an axle: in a bend it keeps the car from leaning over.</summary>
public class AntiRollScript : Component
{
    public required Wheel WheelL, WheelR;

    /// <summary>Newtons, when one spring is pressed together and the other hangs free.</summary>
    public float AntiRoll = 5000;

    protected override void OnPhysicsStep()
    {
        if (Object.Get<Body>() is not { Kinematic: false, Sleeping: false } body) return;
        var force = (TravelOf(WheelL) - TravelOf(WheelR)) * AntiRoll;
        if (WheelL.Grounded) body.Push(WheelL.Transform.Up * -force, WheelL.Transform.Position);
        if (WheelR.Grounded) body.Push(WheelR.Transform.Up * force, WheelR.Transform.Position);
    }

    static float TravelOf(Wheel wheel) => wheel.Grounded ? wheel.Travel : 1;
}
