using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What flies out of weapons. A shot of foes is told from one of friends by its colour.</summary>
static class Bullets
{
    const float Lifetime = 0.5f;

    static readonly Material streak = new(MaterialKind.Additive) { Name = "tracer" };

    public static readonly Template OfFoe = Bullet(Color.Hex(0xFF7A4A)), OfFriend = Bullet(Color.Hex(0xFFE9A8));

    static Template Bullet(Color color)
    {
        var line = new LineRenderer { Material = streak, StartColor = color.WithAlpha(0.1f), EndColor = color, Enabled = false };
        var tracer = new SceneObject("tracer") { Parts = { line, new BulletTraceScript { speed = 150, sizeMin = 0.07f, sizeMax = 0.1f } } };
        return new Template(new SceneObject("bullet")
        {
            Parts = { new BulletScript { bulletTrace = tracer }, new AutoDestroyScript { timeToDestroy = Lifetime }, tracer },
        });
    }
}
