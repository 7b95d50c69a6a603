using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Game;

public static class RandomExtensions
{
    const uint ra = 45, rc = 21, CodeRange = 1 << 16;

    /// <summary>A point in the ball of radius 1.</summary>
    public static Vector3 InSphere(this Random random)
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1) return point;
        }
    }

    public static T[] Shuffle<T>(this T[] array)
    {
        Random.Shared.Shuffle(array);
        return array;
    }

    public static List<T> Shuffle<T>(this List<T> list)
    {
        Random.Shared.Shuffle(CollectionsMarshal.AsSpan(list));
        return list;
    }

    /// <summary>An order that follows from the code alone, so that all clients of a room find the same one.</summary>
    public static T[] ShuffleCode<T>(this T[] array, uint code)
    {
        for (var last = array.Length - 1; last > 0; last--)
        {
            var other = code % array.Length;
            (array[last], array[other]) = (array[other], array[last]);
            code = (code * ra + rc) % CodeRange;
        }
        return array;
    }
}
