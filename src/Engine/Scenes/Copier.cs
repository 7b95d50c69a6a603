using System.Collections;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Copies a tree of objects. References into the tree follow the copy wherever they stand; other mutable things are copied
/// with it; assets and texts are shared; delegates, things under way and fields marked <see cref="FreshAttribute"/> start empty.
/// </summary>
sealed class Copier
{
    static readonly Func<object, object> clone =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    // Objects and components know their own copy while this runs; here stand the plain things they hold.
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject tree)
    {
        try
        {
            var copy = Shape(tree);
            new Copier().Fill(tree);
            return copy;
        }
        finally
        {
            Forget(tree);
        }
    }

    /// <summary>First all objects and components, so that any field can be pointed at its counterpart afterwards.</summary>
    static SceneObject Shape(SceneObject source)
    {
        var copy = new SceneObject(source.Name)
        {
            Tag = source.Tag, Layer = source.Layer, ActiveSelf = source.ActiveSelf, KeepAcrossLoads = source.KeepAcrossLoads,
        };
        copy.Transform.CopyPose(source.Transform);
        source.twin = copy;
        copy.components.EnsureCapacity(source.components.Count);
        foreach (var component in source.components)
        {
            if (component.destroyed) continue;
            component.twin = component.CopyFor(copy);
            copy.components.Add(component.twin);
        }
        copy.children.EnsureCapacity(source.children.Count);
        foreach (var child in source.children)
        {
            if (child.destroyed) continue;
            var twin = Shape(child);
            twin.Parent = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    void Fill(SceneObject source)
    {
        foreach (var component in source.components)
            if (component.twin is { } twin) Redirect(twin, CopyPlan.Of(component.GetType()));
        foreach (var child in source.children) Fill(child);
    }

    static void Forget(SceneObject source)
    {
        source.twin = null;
        foreach (var component in source.components) component.twin = null;
        foreach (var child in source.children) Forget(child);
    }

    /// <summary>Points the fields of a copy, which still hold what the original's do, at what they should hold.</summary>
    void Redirect(object copy, CopyPlan plan)
    {
        foreach (var (field, start) in plan.Fields)
        {
            if (field.GetValue(copy) is not { } value) continue;
            var followed = start switch
            {
                FieldStart.Empty => null,
                FieldStart.NewCollection => EmptyLike(value),
                _ => Follow(value),
            };
            if (!ReferenceEquals(followed, value)) field.SetValue(copy, followed);
        }
    }

    object? Follow(object value)
    {
        switch (value)
        {
            // Without a twin it stands outside the tree.
            case string: return value;
            case Component component: return component.twin ?? component;
            case SceneObject sceneObject: return sceneObject.twin ?? sceneObject;
            case Transform transform: return transform.Object.twin?.Transform ?? transform;
        }
        var plan = CopyPlan.Of(value.GetType());
        if (plan.Kind == CopyKind.Shared) return value;
        if (plan.Kind == CopyKind.Empty) return null;
        if (plan.Kind == CopyKind.Struct) return CopyPlain(value, plan);
        if (copies.TryGetValue(value, out var known)) return known;
        return plan.Kind switch
        {
            CopyKind.Array => CopyArray((Array)value, plan.ElementsMatter),
            CopyKind.Emptied => copies[value] = EmptyLike(value) ?? value,
            CopyKind.Hashed => Rebuild(value),
            _ => CopyPlain(value, plan),
        };
    }

    object CopyPlain(object value, CopyPlan plan)
    {
        var copy = clone(value);
        if (plan.Kind != CopyKind.Struct) copies[value] = copy;
        Redirect(copy, plan);
        return copy;
    }

    Array CopyArray(Array value, bool elementsMatter)
    {
        var copy = (Array)value.Clone();
        copies[value] = copy;
        if (!elementsMatter) return copy;
        if (copy is object?[] references)
        {
            for (var i = 0; i < references.Length; i++)
                if (references[i] is { } element) references[i] = Follow(element);
            return copy;
        }
        var at = new int[copy.Rank];
        for (long i = 0; i < copy.LongLength; i++, StepOn(at, copy))
            if (copy.GetValue(at) is { } element) copy.SetValue(Follow(element), at);
        return copy;
    }

    /// <summary>Counts through all places of an array, the last dimension first.</summary>
    static void StepOn(int[] at, Array array)
    {
        for (var dimension = at.Length - 1; dimension >= 0 && ++at[dimension] == array.GetLength(dimension); dimension--) at[dimension] = 0;
    }

    /// <summary>Hash tables whose keys may have become other objects are filled anew.</summary>
    object Rebuild(object value)
    {
        var copy = EmptyLike(value) ?? throw new InvalidOperationException($"{value.GetType()} cannot be made anew.");
        copies[value] = copy;
        if (value is IDictionary pairs)
        {
            foreach (DictionaryEntry pair in pairs)
                if (Follow(pair.Key) is { } key) ((IDictionary)copy).Add(key, pair.Value is null ? null : Follow(pair.Value));
            return copy;
        }
        var add = MethodInvoker.Create(value.GetType().GetMethod("Add")!);
        foreach (var element in (IEnumerable)value)
            if (Follow(element) is { } followed) add.Invoke(copy, followed);
        return copy;
    }

    /// <summary>A new collection of the same kind, or none if it cannot be made.</summary>
    static object? EmptyLike(object collection)
    {
        var type = collection.GetType();
        if (collection is string) return "";
        if (collection is Array array)
        {
            int[] lengths = [.. Enumerable.Range(0, array.Rank).Select(array.GetLength)];
            return Array.CreateInstance(type.GetElementType()!, lengths);
        }
        if (type.GetProperty("Comparer")?.GetValue(collection) is { } comparer) return Activator.CreateInstance(type, comparer);
        return type.GetConstructor(Type.EmptyTypes) is null ? null : Activator.CreateInstance(type);
    }
}
