namespace Vantor.Game;

public static class ArrayExtensions
{
    public static string Implode<T>(this T[] array, string sep) => string.Join(sep, array);
}
