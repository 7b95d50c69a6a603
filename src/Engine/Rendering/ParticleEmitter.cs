using System.Numerics;

namespace Vantor.Engine;

/// <summary>Small pictures that fly, fade and die. Its numbers describe one kind of effect.</summary>
public sealed class ParticleEmitter : QuadRenderer
{
    struct Particle
    {
        public Vector3 Point, Velocity;
        public float Age, Life;
    }

    [Fresh] Particle[]? particles;
    float round;                         // seconds of the present round of emission
    float owed;                          // part of a particle that the rate has not yet made
    bool dying;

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

    /// <summary>Particles move with the object instead of staying in the world.</summary>
    public bool Local { get; set; }

    public int Most { get; set; } = 200;

    /// <summary>The emitter is making particles, or will in this round.</summary>
    public bool Playing { get; private set; }

    /// <summary>How many are in the air.</summary>
    [field: Fresh]
    public int Count { get; private set; }

    public void Play()
    {
        Playing = true;
        round = owed = 0;
        Emit(Burst);
    }

    /// <summary>Emits no more; what flies goes on.</summary>
    public void StopEmitting() => Playing = false;

    public void Clear() => Count = 0;

    public void Emit(int count)
    {
        var most = Screen.Quality == 0 ? Most / 2 : Most;
        if (particles is null || particles.Length < Most) Array.Resize(ref particles, Most);
        for (; count > 0 && Count < most; count--) particles[Count++] = Born();
    }

    /// <summary>Leaves its parent, lets the last particles die, and goes.</summary>
    public void DetachAndDie()
    {
        Transform.SetParent(null);
        StopEmitting();
        dying = true;
    }

    Particle Born()
    {
        var direction = Direction();
        var start = Local ? Vector3.Zero : Transform.Position;
        return new Particle
        {
            Point = start + (Radius > 0 ? Chance.InSphere() * Radius : Vector3.Zero),
            Velocity = (Local ? direction : Transform.DirectionToWorld(direction)) * Speed * Vary(),
            Life = Math.Max(0.01f, Life * Vary()),
        };
    }

    /// <summary>No two particles are quite alike.</summary>
    static float Vary() => Chance.Between(0.75f, 1.25f);

    Vector3 Direction()
    {
        var lowest = MathF.Cos(Math.Clamp(Spread, 0, 180) * Angles.ToRadians);
        var along = Chance.Between(lowest, 1);
        var around = Chance.Between(0, MathF.Tau);
        var aside = MathF.Sqrt(Math.Max(0, 1 - along * along));
        return new Vector3(MathF.Cos(around) * aside, MathF.Sin(around) * aside, along);
    }

    protected override void OnEnable()
    {
        if (PlaysOnWake) Play();
    }

    protected override void OnDisable()
    {
        Playing = false;
        Clear();
    }

    protected override void OnLateUpdate()
    {
        Move(Time.Delta);
        if (Playing) EmitByRate(Time.Delta);
        if (dying && Count == 0) Object.Destroy();
    }

    void Move(float seconds)
    {
        if (particles is null) return;
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            particle.Velocity.Y -= Gravity * seconds;
            particle.Point += particle.Velocity * seconds;
            if (particle.Age >= particle.Life) particles[i--] = particles[--Count];
        }
    }

    void EmitByRate(float seconds)
    {
        round += seconds;
        owed += Rate * seconds;
        var whole = (int)owed;
        owed -= whole;
        Emit(whole);
        if (round < Duration) return;
        Playing = Loop;
        if (!Loop) return;
        round = 0;
        Emit(Burst);
    }

    internal override Bounds WorldBounds
    {
        get
        {
            if (particles is null || Count == 0) return Bounds.None;
            var bounds = Bounds.None;
            for (var i = 0; i < Count; i++) bounds = bounds.With(particles[i].Point);
            if (Local) bounds = bounds.Moved(Transform.ToWorld);
            var reach = new Vector3(Math.Max(StartSize, EndSize));
            return new Bounds(bounds.Min - reach, bounds.Max + reach);
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref particles![i];
            var share = particle.Age / particle.Life;
            var half = Blend.Lerp(StartSize, EndSize, share) / 2;
            var point = Local ? Transform.PointToWorld(particle.Point) : particle.Point;
            quads.AddFlat(point, view.Right * half, view.Up * half, Rect.Unit, Color.Lerp(StartColor, EndColor, share));
        }
    }
}
