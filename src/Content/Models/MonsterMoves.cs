using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// How monsters move: they stand, or walk by "Speed"; "IsAttack", "IsThrow" and "Hit" are done once. The clips call the monster when an arm
/// is down or lets go.
/// </summary>
static class MonsterMoves
{
    const float Pace = 0.9f, CrawlingPace = 0.44f;

    /// <summary>With its arms stretched out before it.</summary>
    static readonly Clip Shamble = new("shamble", Pace)
    {
        Loop = true,
        Tracks =
        [
            Figure.Swing("leg left", Pace, 26, -26), Figure.Swing("leg right", Pace, -26, 26),
            new("arm left", [new(0, new(-66, 8, 0)), new(Pace / 2, new(-84, 4, 0))]),
            new("arm right", [new(0, new(-84, -4, 0)), new(Pace / 2, new(-66, -8, 0))]),
            new("chest", [new(0, new(10, 0, 5)), new(Pace / 2, new(10, 0, -5))]),
            new("head", [new(0, new(-4, 0, -6)), new(Pace / 2, new(-4, 0, 6))]),
        ],
    };

    static readonly Clip Sway = new("sway", 2.2f)
    {
        Loop = true,
        Tracks =
        [
            Figure.Swing("leg left", 2.2f, 0, 0), Figure.Swing("leg right", 2.2f, 0, 0),
            Figure.Swing("arm left", 2.2f, -18, -28), Figure.Swing("arm right", 2.2f, -28, -18),
            new("chest", [new(0, new(8, -4, 2)), new(1.1f, new(10, 4, -2))]),
        ],
    };

    /// <summary>Both arms come down from above.</summary>
    static readonly Clip Maul = new("maul", 0.7f)
    {
        Tracks =
        [
            new("arm left", [new(0, new(-80, 0, 0)), new(0.22f, new(-165, 12, 0)), new(0.36f, new(-40, -14, 0)), new(0.7f, new(-70, 0, 0))]),
            new("arm right", [new(0, new(-80, 0, 0)), new(0.22f, new(-170, -12, 0)), new(0.36f, new(-40, 14, 0)), new(0.7f, new(-70, 0, 0))]),
            new("chest", [new(0, new(8, 0, 0)), new(0.22f, new(-14, 0, 0)), new(0.36f, new(26, 0, 0)), new(0.7f, new(8, 0, 0))]),
        ],
        Marks = [new(0.34f, nameof(MonsterScript.AE_Attack))],
    };

    static readonly Clip Hurl = new("hurl", 0.7f)
    {
        Tracks =
        [
            new("arm left", [new(0, new(-80, 0, 0)), new(0.26f, new(-200, 10, 0)), new(0.4f, new(-50, -10, 0)), new(0.7f, new(-70, 0, 0))]),
            new("chest", [new(0, new(8, 0, 0)), new(0.26f, new(-10, 24, 0)), new(0.4f, new(20, -18, 0)), new(0.7f, new(8, 0, 0))]),
        ],
        Marks = [new(0.36f, nameof(ShootMonsterScript.AE_Throw), 0)],
    };

    static readonly Clip Reel = new("reel", 0.4f)
    {
        Tracks = [new("chest", [new(0, new(8, 0, 0)), new(0.08f, new(-24, 18, 0)), new(0.4f, new(8, 0, 0))]), new("head", [new(0), new(0.08f, new(-26, 12, 0)), new(0.4f, Vector3.Zero)])],
    };

    static readonly Clip Crawl = new("crawl", CrawlingPace)
    {
        Loop = true,
        Tracks =
        [
            Figure.Swing("leg left", CrawlingPace, 38, -38), Figure.Swing("leg right", CrawlingPace, -38, 38),
            Figure.Swing("hind leg left", CrawlingPace, -38, 38), Figure.Swing("hind leg right", CrawlingPace, 38, -38),
            new("chest", [new(0, new(0, 4, 3)), new(CrawlingPace / 2, new(0, -4, -3))]),
            new("head", [new(0, new(0, -6, 0)), new(CrawlingPace / 2, new(0, 6, 0))]),
        ],
    };

    static readonly Clip Lurk = new("lurk", 1.6f)
    {
        Loop = true,
        Tracks = [Figure.Swing("chest", 1.6f, 0, 3), new("head", [new(0, new(0, -8, 0)), new(0.8f, new(0, 8, 0))])],
    };

    /// <summary>The monster rears up and bites.</summary>
    static readonly Clip Bite = new("bite", 0.5f)
    {
        Tracks =
        [
            new("chest", [new(0, Vector3.Zero), new(0.16f, new(-32, 0, 0)), new(0.28f, new(10, 0, 0)), new(0.5f, Vector3.Zero)]),
            new("head", [new(0, Vector3.Zero), new(0.16f, new(-26, 0, 0)), new(0.28f, new(24, 0, 0)), new(0.5f, Vector3.Zero)]),
        ],
        Marks = [new(0.26f, nameof(MonsterScript.AE_Attack))],
    };

    static readonly AnimatorGraph
        upright = Graph(Sway, Shamble, Maul), crawling = Graph(Lurk, Crawl, Bite), floating = Graph(Sway, Sway, Maul);

    public static AnimatorGraph? Named(string name) => name switch { "upright" => upright, "crawling" => crawling, "floating" => floating, _ => null };

    static AnimatorGraph Graph(Clip stand, Clip walk, Clip blow) => new()
    {
        Layers =
        [
            new("all",
            [
                new("stand", stand, [new("walk", When: [new("Speed", AnimatorGraph.Test.Above, 0.3f)])]),
                new("walk", walk, [new("stand", When: [new("Speed", AnimatorGraph.Test.Below, 0.2f)])]),
            ]),
            Figure.Once("blow", ("IsAttack", blow, []), ("IsThrow", Hurl, []), ("Hit", Reel, [])),
        ],
    };
}
