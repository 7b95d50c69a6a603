using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Drives a car without a battle: W and S push it, A and D steer, the space bar brakes. For trying out wheels and springs.</summary>
public sealed class CarTestScript : Component
{
    const float DegreesOfTurn = 6;               // in a second, at one turn a minute

    /// <summary>The wheels that carry it, and what is seen of them.</summary>
    public SceneObject[] wheelsPhysGO = [], wheelsModels = [];

    public bool[] isWheelDriven = [];

    /// <summary>Degrees at full lock.</summary>
    public float[] wheelMaxRotateAngle = [];

    public float[] wheelBrakeTorque = [];
    public float motorTorque = 10;

    Wheel[] wheels = [];
    float[] spin = [];

    protected override void OnStart()
    {
        wheels = [.. wheelsPhysGO.Select(static wheel => wheel.Get<Wheel>()).OfType<Wheel>()];
        spin = new float[wheels.Length];
    }

    protected override void OnPhysicsStep()
    {
        var (ahead, aside) = (Pressed(Key.W) - Pressed(Key.S), Pressed(Key.D) - Pressed(Key.A));
        for (var number = 0; number < wheels.Length; number++)
        {
            wheels[number].MotorTorque = isWheelDriven[number] ? ahead * motorTorque : 0;
            wheels[number].BrakeTorque = Pressed(Key.Space) * wheelBrakeTorque[number];
            wheels[number].Steering = aside * wheelMaxRotateAngle[number];
        }
    }

    static int Pressed(Key key) => Input.Held(key) ? 1 : 0;

    protected override void OnUpdate()
    {
        for (var number = 0; number < wheels.Length; number++)
        {
            spin[number] = (spin[number] + wheels[number].Rpm * Time.Delta * DegreesOfTurn) % 360;
            var model = wheelsModels[number].Transform;
            model.LocalPosition = wheelsPhysGO[number].Transform.LocalPosition;
            model.LocalRotation = Angles.Rotation(0, wheels[number].Steering) * Angles.Rotation(spin[number], 0);
        }
    }
}
