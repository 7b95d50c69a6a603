using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What flies out of weapons. A shot of foes is told from one of friends by its colour.</summary>
static class Bullets
{
    const float Lifetime = 0.5f, LifetimeOfLightning = 0.22f;

    static readonly Material streak = new(MaterialKind.Additive) { Name = "tracer" };
    static readonly Color electric = Color.Hex(0x3FA9FF);

    public static readonly Template
        OfFoe = Tracer(Color.Hex(0xFF7A4A)),
        OfFriend = Tracer(Color.Hex(0xFFE9A8)),
        Laser = Bullet(Lifetime, new LaserTraceScript { lifeTime = 0.3f }, Beam(0.3f, Glow(Color.Hex(0xFF2038)))),
        Lightning = Bullet(LifetimeOfLightning, new LightningScript { lightningTex = [.. Enumerable.Range(1, 4).Select(Bolt)], deltaTime = 0.05f },
            Beam(0.7f, new Material(MaterialKind.Transparent) { Name = "lightning" }));

    static Template Tracer(Color color) => Bullet(Lifetime, new BulletTraceScript { speed = 150, sizeMin = 0.07f, sizeMax = 0.1f },
        new LineRenderer { Material = streak, StartColor = color.WithAlpha(0.1f), EndColor = color, Enabled = false });

    static LineRenderer Beam(float width, Material look) => new() { Material = look, StartWidth = width, EndWidth = width };

    static Template Bullet(float seconds, Component look, LineRenderer line)
    {
        var trace = new SceneObject("trace") { Parts = { look, line } };
        return new Template(new SceneObject("bullet")
        {
            Parts = { new BulletScript { bulletTrace = trace }, new AutoDestroyScript { timeToDestroy = seconds }, trace },
        });
    }

    /// <summary>For lines of light: white in the middle, and softly coloured around it.</summary>
    public static Material Glow(Color color)
    {
        const int height = 32;
        var pixels = new Color32[height];
        for (var y = 0; y < height; y++)
        {
            var away = MathF.Abs(2 * (y + 0.5f) / height - 1);
            pixels[y] = Color.Lerp(Color.White, color, away * 2.5f).WithAlpha(1 - away * away);
        }
        return new Material(MaterialKind.Transparent, new Texture(1, height, pixels) { Smooth = true }) { Name = "glow" };
    }

    /// <summary>A jagged white line in a blue glow; it begins and ends in the middle, so that several follow each other.</summary>
    static Texture Bolt(int seed)
    {
        const int length = 64, height = 24, corner = 8;
        var random = new Random(seed);
        float[] corners = [0, .. Enumerable.Range(1, length / corner - 1).Select(_ => random.NextSingle() - 0.5f), 0];
        var pixels = new Color32[length * height];
        for (var x = 0; x < length; x++)
        {
            var middle = height / 2f + height * 0.7f * Blend.Lerp(corners[x / corner], corners[x / corner + 1], x % corner / (float)corner);
            for (var y = 0; y < height; y++)
            {
                var away = MathF.Abs(y - middle);
                pixels[y * length + x] = Color.Lerp(Color.White, electric, away / 2).WithAlpha(1 / (1 + MathF.Pow(away / 2.5f, 4)));
            }
        }
        return new Texture(length, height, pixels) { Name = "lightning", Smooth = true, Repeat = true };
    }
}
