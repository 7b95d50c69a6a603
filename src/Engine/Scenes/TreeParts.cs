namespace Vantor.Engine;

public static class TreeParts
{
    /// <summary>A component that a tree under construction is known to have.</summary>
    public static T Part<T>(this SceneObject from) where T : class =>
        from.Get<T>() ?? throw new InvalidOperationException($"'{from.Name}' has no {typeof(T).Name}.");
}
