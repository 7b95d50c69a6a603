using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// What bursts, splashes and glows in battles: clouds of small squares, as everything here is made of blocks. Effects fly along +z, the
/// way off a wall that was hit, and go by themselves.
/// </summary>
static class BattleEffects
{
    const float Heavy = 12, Light = 4, Rising = -1.2f;
    const float AllAround = 180;

    static readonly Material
        solid = new(MaterialKind.Transparent) { Name = "chips" },
        glowing = new(MaterialKind.Additive) { Name = "sparks" };

    static readonly Color
        blood = Color.Hex(0xB8322A),
        darkBlood = Color.Hex(0x6E1A16),
        dust = Color.Hex(0xB9A58A),
        rubble = Color.Hex(0x3A414C),
        fire = Color.Hex(0xFFC860),
        embers = Color.Hex(0xE5544B),
        ice = Color.Hex(0x8FD3FF);

    static readonly Color[] bright = [Color.Hex(0x3F86D6), Color.Hex(0xFFB02E), Color.Hex(0x4CC25B), Color.Hex(0xE5544B)];

    public static Template SparksOnGround() => Effect("sparks on ground", 0.8f, Chips(10, dust, 3.5f, 50, 0.1f), Sparks(4, 5, 40));
    public static Template SparksOnMetal() => Effect("sparks on metal", 0.7f, Sparks(16, 7, 55));

    /// <summary>The splinters of a thing that breaks.</summary>
    public static Template Splinters(Color color) => Effect("splinters", 1.2f, Chips(28, color, 5, AllAround, 0.16f, life: 0.9f), Chips(10, dust, 3, AllAround, 0.24f));

    public static Template SmallSplash(int drops) => Effect("splash", 0.7f, Chips(drops, blood, 2.6f, AllAround, 0.09f));

    public static Template LargeSplash() => Effect("large splash", 1,
        Chips(26, blood, 4, AllAround, 0.14f),
        Chips(10, darkBlood, 2, AllAround, 0.2f));

    /// <summary>The pieces of a body that bursts.</summary>
    public static Template Gibs() => Effect("gibs", 1.6f,
        Chips(14, blood, 6, AllAround, 0.3f, life: 1.2f),
        Chips(30, darkBlood, 4.5f, AllAround, 0.14f));

    public static Template Explosion()
    {
        var light = new PointLight { Color = fire, Range = 9 };
        var effect = Tree("explosion", 1.6f, Smoke(), Sparks(30, 9, AllAround), Chips(20, rubble, 7, AllAround, 0.2f), FireBall());
        for (var piece = 0; piece < 7; piece++) effect.Add(BurningPiece());
        effect.Add(light);
        effect.Add(new Flash { Light = light });
        effect.Add(new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/explosion"), PlaysOnWake = true });
        return new Template(effect);
    }

    static SceneObject BurningPiece() => new("piece")
    {
        Parts = { new TrailRenderer { Width = 0.16f, Life = 0.3f, Color = fire }, new ExplosionTrailScript { speed = 13, gravitation = 2.5f, timeOfLife = 0.6f } },
    };

    /// <summary>Confetti over a captured flag.</summary>
    public static Template Confetti() => Effect("confetti", 2.4f,
        [.. bright.Select(Upward)]);

    /// <summary>Rockets that burst one after the other, around the place and above it.</summary>
    public static Template Fireworks()
    {
        var show = new SceneObject("fireworks");
        Fireworks.FireworksDesc[] next = [];
        for (var number = 17; number >= 0; number--)
        {
            var (sine, cosine) = MathF.SinCos(number * 2.4f);
            var burst = Burst(bright[number % bright.Length]);
            burst.Transform.LocalPosition = new Vector3(sine * 10, 2.5f, cosine * 4);
            show.Add(burst);
            next = [new() { Fireworks = burst, timeRemaining = 0.22f, FireworkDesc = next }];
        }
        show.Add(new Fireworks { FireworkDesc = next });
        show.Add(new AutoDestroyScript { timeToDestroy = 8 });
        return new Template(show);
    }

    static SceneObject Burst(Color color)
    {
        var light = new PointLight { Color = color, Range = 7 };
        var burst = Tree("firework", 2, Chips(80, color, 5.5f, AllAround, 0.26f, Light, life: 1.3f), Sparks(24, 7, AllAround));
        burst.Add(light);
        burst.Add(new Flash { Light = light });
        burst.Add(new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/explosion"), Volume = 0.35f, Pitch = 1.6f, PlaysOnWake = true });
        burst.ActiveSelf = false;
        return burst;
    }

    /// <summary>Frost that runs over everybody around.</summary>
    public static Template FrostWave(Color color) => new(Frost(color));

    /// <summary>The burst of a freezing grenade: monsters within the radius stand still.</summary>
    public static Template FrostBlast(float radius)
    {
        var blast = Frost(ice,
            Chips(40, Color.White, 9, AllAround, 0.55f, gravity: 0, life: 0.4f),
            Chips(40, ice, 6, AllAround, 0.3f, Light, life: 0.9f));
        blast.Add(new MagicFreezeScript { explosionRadius = radius });
        blast.Add(new PointLight { Color = ice, Range = 2 * radius });
        blast.Add(new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/explosion"), Volume = 0.6f, Pitch = 1.5f, PlaysOnWake = true });
        return new Template(blast);
    }

    static SceneObject Frost(Color color, params ParticleEmitter[] more)
    {
        var effect = Tree("frost wave", 1, [Chips(18, color, 3, AllAround, 0.12f, gravity: -2, life: 0.8f), .. more]);
        var ball = new BoxMesh();
        for (var spark = 0; spark < 90; spark++)
        {
            var height = 1 - 2 * (spark + 0.5f) / 90;
            var (sine, cosine) = MathF.SinCos(spark * 2.4f);
            ball.Add(new Vector3(sine, 0, cosine) * MathF.Sqrt(1 - height * height) + new Vector3(0, height, 0), new Vector3(0.07f), color);
        }
        effect.Add(new SceneObject("ball") { Parts = { ball.Renderer(MaterialKind.Transparent), new LightningSphereScript { rotationSpeed = 120, scaleSpeed = 2.6f, lifeTime = 0.8f } } });
        return effect;
    }

    /// <summary>Light rises where somebody is about to appear.</summary>
    public static Template Arrival()
    {
        var beam = Chips(0, Color.Hex(0x9FE8FF), 2.4f, 12, 0.14f, gravity: 0, life: 0.9f);
        var effect = Tree("arrival", 3, beam);
        (beam.Rate, beam.Loop, beam.Radius, beam.Material) = (40, true, 0.45f, glowing);
        effect.Transform.LocalAngles = new Vector3(-90, 0, 0);
        return new Template(effect);
    }

    /// <summary>Sparks that rise all around a body when it is healed.</summary>
    public static Template Healing()
    {
        var glimmer = Chips(36, Color.Hex(0x7BE88A), 2.4f, AllAround, 0.22f, gravity: -3, life: 0.9f);
        var effect = Tree("healing", 1, glimmer);
        glimmer.Transform.LocalPosition = Vector3.UnitY;
        return new Template(effect);
    }

    /// <summary>Sparks when something good was taken.</summary>
    public static Template Taken(Color color) => Effect("taken", 1, Chips(18, color, 3, AllAround, 0.12f, gravity: -2, life: 0.8f));

    /// <summary>Sparks about a body for as long as a boost lasts.</summary>
    public static Template Around(Color color)
    {
        var cloud = new ParticleEmitter
        {
            Material = solid,
            Local = true,
            Rate = 14,
            Speed = 0.5f,
            Spread = AllAround,
            Radius = 0.55f,
            Gravity = Rising,
            Life = 0.7f,
            StartSize = 0.12f,
            EndSize = 0.04f,
            StartColor = color,
            EndColor = color.WithAlpha(0.4f),
        };
        return new Template(new SceneObject("spell") { Parts = { new SceneObject("cloud") { Parts = { cloud }, Transform = { LocalPosition = new Vector3(0, 0.9f, 0) } } } });
    }

    public static Template BulletHole() => new(new SceneObject("bullet hole")
    {
        Parts = { new Decal { Material = solid, Width = 0.11f, Height = 0.11f, Color = Color.Hex(0x1B1E24, 0.85f) }, new BulletHoleDecal() },
    });

    public static Template LaserDot()
    {
        var dot = new ParticleEmitter
        {
            Material = solid,
            Local = true,
            Rate = 30,
            Speed = 0,
            Life = 0.1f,
            StartSize = 0.12f,
            EndSize = 0.08f,
            StartColor = embers,
            EndColor = embers,
        };
        return new Template(new SceneObject("laser dot") { Parts = { dot } });
    }

    /// <summary>The aiming light and the glint of a scope that a weapon carries.</summary>
    /// <param name="ahead">Before it: too near, a light would bleach whoever holds it.</param>
    public static Template WeaponLight(string name, Color color, float range, float intensity, float ahead) =>
        new(new SceneObject(name) { Transform = { LocalPosition = new Vector3(0, 0, ahead) }, Parts = { new PointLight { Color = color, Range = range, Intensity = intensity } } });

    /// <summary>What a weapon's lamp lights: the ground ahead, in the dark, and hardly anything by day.</summary>
    public static Template Lamp() =>
        new(new SceneObject("flash light") { Parts = { new PointLight { Color = Color.Hex(0xFFF3D6), Range = 9, Intensity = 0.9f }, new LampBeam() } });

    // ---- clouds ----

    static ParticleEmitter FireBall() => new()
    {
        Material = solid,
        Burst = 34,
        Speed = 7,
        Spread = AllAround,
        Radius = 0.7f,
        Life = 0.36f,
        StartSize = 1.15f,
        EndSize = 0.35f,
        StartColor = Color.Hex(0xFFDC5E),
        EndColor = Color.Hex(0xE0491F, 0.85f),
    };

    /// <summary>Smoke that begins as fire: dark from its birth, it would hide the blast that makes it.</summary>
    static ParticleEmitter Smoke() => new()
    {
        Material = solid,
        Burst = 18,
        Speed = 2.2f,
        Spread = AllAround,
        Radius = 0.9f,
        Gravity = Rising,
        Life = 1.1f,
        StartSize = 0.6f,
        EndSize = 1.1f,
        StartColor = Color.Hex(0xFFA23C, 0.95f),
        EndColor = Color.Hex(0x4A4E57, 0),
    };

    static ParticleEmitter Sparks(int count, float speed, float spread) => new()
    {
        Material = glowing,
        Burst = count,
        Speed = speed,
        Spread = spread,
        Gravity = Heavy,
        Life = 0.35f,
        StartSize = 0.09f,
        EndSize = 0.02f,
        StartColor = fire,
        EndColor = embers.WithAlpha(0),
    };

    static ParticleEmitter Chips(int count, Color color, float speed, float spread, float size,
        float gravity = Heavy, float life = 0.5f) => new()
        {
            Material = solid,
            Burst = count,
            Speed = speed,
            Spread = spread,
            Gravity = gravity,
            Life = life,
            StartSize = size,
            EndSize = size / 3,
            StartColor = color,
            EndColor = color,
        };

    static ParticleEmitter Upward(Color color) => Chips(16, color, 4, AllAround, 0.13f, Light, life: 1.8f);

    static Template Effect(string name, float seconds, params ParticleEmitter[] clouds) => new(Tree(name, seconds, clouds));

    static SceneObject Tree(string name, float seconds, params ParticleEmitter[] clouds)
    {
        var effect = new SceneObject(name) { Parts = { new AutoDestroyScript { timeToDestroy = seconds } } };
        foreach (var cloud in clouds)
        {
            (cloud.Rate, cloud.Loop) = (0, false);
            effect.Add(new SceneObject("cloud") { Parts = { cloud } });
        }
        return effect;
    }
}
