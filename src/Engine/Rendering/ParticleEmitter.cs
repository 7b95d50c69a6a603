using System.Numerics;

namespace Vantor.Engine;

/// <summary>Small pictures or cubes that fly, fade and die. Its numbers describe one kind of effect.</summary>
public sealed class ParticleEmitter : Component
{
    public bool PlaysOnWake { get; set; } = true;
    public bool Loop { get; set; } = true;

    /// <summary>Seconds of one round of emission.</summary>
    public float Duration { get; set; } = 1;

    public float Rate { get; set; } = 10;
    public int Burst { get; set; }
    public float Life { get; set; } = 1;
    public float Speed { get; set; } = 1;

    /// <summary>Half angle of the cone around the object's forward axis, in degrees; 180 is a ball.</summary>
    public float Spread { get; set; } = 25;

    public float Radius { get; set; }
    public float Gravity { get; set; }
    public float StartSize { get; set; } = 0.2f;
    public float EndSize { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White.WithAlpha(0);
    public Material? Material { get; set; }

    /// <summary>Particles move with the object instead of staying in the world.</summary>
    public bool Local { get; set; }

    public int Most { get; set; } = 200;

    public bool Playing { get; private set; }
    public int Count => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();

    /// <summary>Emits no more; what flies goes on.</summary>
    public void StopEmitting() => throw new NotImplementedException();

    public void Clear() => throw new NotImplementedException();
    public void Emit(int count) => throw new NotImplementedException();

    /// <summary>Leaves its parent, lets the last particles die, and goes.</summary>
    public void DetachAndDie() => throw new NotImplementedException();
}
