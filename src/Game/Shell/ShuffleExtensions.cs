namespace Vantor.Game;

public static class ShuffleExtensions
{
    const uint ra = 45, rc = 21, CodeRange = 1 << 16;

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
