using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A car: its driver's keys turn the wheels, and the wheels do the rest.</summary>
public class SimpleCarScript : TransportScript
{
    const float Rolling = 10;                    // turns a minute; against them one brakes first
    const float DeadZone = 0.1f;
    const float Leaning = 0.5f, LiesFor = 1.5f;
    const int SecondsInWater = 4;
    const float Sliding = 14;                    // how much a car with blocked wheels slows down in a second
    const float SteeringPerSecond = 5;
    const float DegreesOfTurn = 6;               // degrees that a wheel turns in a second, at one turn a minute

    // ---- set on the template, by wheel ----

    /// <summary>The wheels that carry it, and what is seen of them.</summary>
    public SceneObject[] wheelsPhysGO = [], wheelsModels = [];

    public bool[] isWheelDriven = [];

    /// <summary>Degrees at full lock.</summary>
    public float[] wheelMaxRotateAngle = [];

    public float[] wheelBrakeTorque = [];

    // ---- the whole car ----

    public float motorTorque = 120, maxRPM = 400, frictionTorque = 30, audioPitchKoeff = 1.5f;
    public Vector3 centerOfMass;

    /// <summary>The driver's own wheel, and how far he turns it.</summary>
    public SceneObject? ruleGO;
    public float ruleMaxAngle = 90;

    /// <summary>-1 to 1: how far the wheels are turned, to the right.</summary>
    public float ruleRotate { get; private set; }

    /// <summary>Turns a minute, forward.</summary>
    public float meanRPM { get; private set; }

    Wheel[] wheelsPhys = [];
    Vector3 ruleGOInitRotate;
    float spin, uprightAt, drownsAt;
    readonly Following following = new();
    readonly WayBack wayBack = new();

    public override Vector3 Velocity => IsLed ? base.Velocity : following.Velocity;

    protected override void TransportInit()
    {
        Object.Get<Body>()?.CenterOfMass = centerOfMass;
        wheelsPhys = [.. wheelsPhysGO.Select(static wheel => wheel.Get<Wheel>()).OfType<Wheel>()];
        ruleGOInitRotate = ruleGO?.Transform.LocalAngles ?? default;
        following.Take(Transform, default, default);
    }

    protected override void Place(Vector3 position, Quaternion rotation)
    {
        base.Place(position, rotation);
        following.Take(Transform, default, default);
    }

    // ---- driving ----

    protected override void TransportDrive(PlayerScript own, int driverNum, BattleControllerScript battle)
    {
        if (driverNum != 0) return;
        var isDriving = !own.paused && !own.freezed && !Input.Typing && battle is { startFreeze: false, gameProcess: BattleControllerScript.GameProcess.game };
        var ahead = isDriving ? Input.Axis("Vertical") : 0;
        Push(ahead);
        wayBack.Watch(Transform, ahead);
        Steer(isDriving ? Input.Axis("Horizontal") : 0);
    }

    void Push(float ahead)
    {
        var drive = motorTorque * MathF.Max(0, 1 - MathF.Abs(meanRPM) / maxRPM) * MathF.Sign(ahead);
        var brakes = ahead * meanRPM < 0 && MathF.Abs(meanRPM) > Rolling;
        var rolls = MathF.Abs(ahead) <= DeadZone;
        for (var number = 0; number < wheelsPhys.Length; number++)
        {
            wheelsPhys[number].MotorTorque = !rolls && !brakes && isWheelDriven[number] ? drive : 0;
            wheelsPhys[number].BrakeTorque = rolls ? frictionTorque : brakes ? wheelBrakeTorque[number] : 0;
        }
    }

    void Steer(float right) => ruleRotate = Blend.Towards(ruleRotate, MathF.Abs(right) > DeadZone ? MathF.Sign(right) : 0, SteeringPerSecond * Time.Delta);

    /// <summary>Puts a car that lies on its roof back onto its wheels, so that nobody has to leave it there.</summary>
    void Right(Body body)
    {
        if (Transform.Up.Y > Leaning) uprightAt = Time.Now;
        if (Time.Now < uprightAt + LiesFor) return;
        Transform.SetPose(Transform.Position + Vector3.UnitY, Angles.Rotation(0, Angles.YawOf(Transform.Forward)));
        body.AngularVelocity = Vector3.Zero;
    }

    /// <summary>Wears down a car that stands in deep water: it can't get out, and its point brings another one.</summary>
    void Drown()
    {
        if (Time.Now < drownsAt || Zolt.WHS?.GetCubePhysType(Transform.Position) != CubePhys.water) return;
        drownsAt = Time.Now + 1;
        Wear(maxHealth / SecondsInWater);
    }

    /// <summary>By how much it slows down in a second while another client moves it: without a driver its wheels are blocked.</summary>
    float Braking => driversId[0] == 0 ? Sliding : 0;

    void Park()
    {
        for (var number = 0; number < wheelsPhys.Length; number++)
            (wheelsPhys[number].MotorTorque, wheelsPhys[number].BrakeTorque) = (0, wheelBrakeTorque[number]);
    }

    // ---- every frame, everywhere ----

    protected override void TransportUpdate(int numPlace)
    {
        if (Object.Get<Body>() is not { } body) return;
        if (IsLed)
        {
            if (driversId[0] == 0) Park();
            if (body.Kinematic) following.HandOver(body);
            if (driversId[0] == 0) wayBack.Begin(Transform);
            following.Take(Transform, body.Velocity, body.AngularVelocity);
            meanRPM = 0;
            foreach (var wheel in wheelsPhys) meanRPM += wheel.Rpm / wheelsPhys.Length;
            Right(body);
            Drown();
        }
        else
        {
            body.Kinematic = true;               // its own weight would pull the car off the way that it is told of
            following.Move(Transform, Braking);
            meanRPM = Vector3.Dot(following.Velocity, Transform.Forward) / (MathF.Tau * wheelsPhys[0].Radius) * 60;
        }
        ShowWheels();
        if (Object.Get<SoundSource>() is { } engine) engine.Pitch = audioPitchKoeff * MathF.Abs(meanRPM) / maxRPM + 1;
    }

    void ShowWheels()
    {
        spin = (spin + meanRPM * Time.Delta * DegreesOfTurn) % 360;
        for (var number = 0; number < wheelsPhys.Length; number++)
        {
            wheelsPhys[number].Steering = wheelMaxRotateAngle[number] * ruleRotate;
            var (hung, model) = (wheelsPhysGO[number].Transform, wheelsModels[number].Transform);
            model.LocalPosition = hung.LocalPosition;
            model.LocalRotation = Angles.Rotation(0, wheelsPhys[number].Steering) * Angles.Rotation(spin, 0);
        }
        ruleGO?.Transform.LocalAngles = ruleGOInitRotate + new Vector3(0, 0, -ruleMaxAngle * ruleRotate);
    }

    // ---- the room ----

    protected override void NetSender(int numPlace)
    {
        if (numPlace != 0 || view is not { ViewId: > 0 } shared || Object.Get<Body>() is not { } body || wheelsPhys is not [var first, ..]) return;
        var turning = IsLed ? body.AngularVelocity : Vector3.Zero;           // a body that follows still has the speed with which it was last led here
        shared.Send(nameof(_NS), Receivers.Others, Transform.Position, Transform.Rotation, Velocity, turning, first.MotorTorque, first.BrakeTorque, ruleRotate);
    }

    [RoomMessage(From.Anyone)]
    public void _NS(Vector3 position, Quaternion rotation, Vector3 velocity, Vector3 angularVelocity, float motorTorque, float brakeTorque, float rule, MessageInfo info)
    {
        if (!FromLeader(info) || IsLed || !IsTurn(rotation)) return;
        following.Hear(position, Quaternion.Normalize(rotation), velocity, angularVelocity, (float)(Net.Client.ServerTime - info.Seconds), Braking);
        ruleRotate = Math.Clamp(rule, -1, 1);
    }
}
