using System.Numerics;

namespace Vantor.Engine;

/// <summary>Decides what the game leaves to luck. Only the game's thread may ask it; what nobody may guess comes from elsewhere.</summary>
public static class Chance
{
    static Random random = new();

    /// <summary>After the same number luck decides the same again.</summary>
    public static void Begin(int number) => random = new Random(number);

    /// <summary>From 0 to below the end.</summary>
    public static int Next(int end) => random.Next(end);

    /// <summary>From the first to below the end.</summary>
    public static int Next(int first, int end) => random.Next(first, end);

    public static float Between(float least, float most) => least + (most - least) * random.NextSingle();

    /// <param name="probability">0 is never, 1 always.</param>
    public static bool Of(float probability) => random.NextSingle() < probability;

    public static T OneOf<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    /// <summary>A point in the ball of radius 1.</summary>
    public static Vector3 InSphere()
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1) return point;
        }
    }

    public static T[] Shuffle<T>(IEnumerable<T> things)
    {
        var order = things.ToArray();
        random.Shuffle(order);
        return order;
    }
}
