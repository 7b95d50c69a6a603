using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Copies a tree of objects. References into the tree follow the copy wherever they stand; other mutable things are copied
/// with it; assets and texts are shared; delegates, running routines and fields marked <see cref="FreshAttribute"/> start empty.
/// </summary>
sealed class Copier
{
    static readonly ConcurrentDictionary<Type, Plan> plans = new();
    static readonly MethodInfo memberwiseClone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;
    static readonly Func<object, object> clone = memberwiseClone.CreateDelegate<Func<object, object>>();

    readonly Dictionary<object, object?> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject tree)
    {
        var copier = new Copier();
        var copy = copier.Shape(tree);
        copier.Fill(tree);
        return copy;
    }

    /// <summary>First all objects and components, so that any field can be pointed at its counterpart afterwards.</summary>
    SceneObject Shape(SceneObject source)
    {
        var copy = new SceneObject(source.Name)
        {
            Tag = source.Tag, Layer = source.Layer, ActiveSelf = source.ActiveSelf, KeepAcrossLoads = source.KeepAcrossLoads,
        };
        copy.Transform.CopyPose(source.Transform);
        copies[source] = copy;
        copies[source.Transform] = copy.Transform;
        foreach (var component in source.components)
        {
            if (component.destroyed) continue;
            var twin = component.CopyFor(copy);
            copy.components.Add(twin);
            copies[component] = twin;
        }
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
            if (copies.TryGetValue(component, out var twin)) Redirect(twin!, PlanOf(component.GetType()));
        foreach (var child in source.children) Fill(child);
    }

    void Redirect(object target, Plan plan)
    {
        foreach (var field in plan.Fields)
        {
            if (field.Fresh)
            {
                field.Info.SetValue(target, null);
                continue;
            }
            var value = field.Info.GetValue(target);
            if (value is null) continue;
            var copy = Follow(value);
            if (!ReferenceEquals(copy, value)) field.Info.SetValue(target, copy);
        }
    }

    object? Follow(object value)
    {
        if (copies.TryGetValue(value, out var known)) return known;
        if (value is Component or SceneObject or Transform) return value;   // it stands outside the tree
        var type = value.GetType();
        var plan = PlanOf(type);
        switch (plan.Kind)
        {
            case Kind.Shared:
                return value;
            case Kind.Empty:
                return null;
            case Kind.Struct:
                var boxed = clone(value);
                Redirect(boxed, plan);
                return boxed;
            case Kind.Array:
                var array = (Array)((Array)value).Clone();
                copies[value] = array;
                if (plan.ElementsMatter) FollowElements(array);
                return array;
            case Kind.Hashed:
                return Rebuild(value, type);
            default:
                var copy = clone(value);
                copies[value] = copy;
                Redirect(copy, plan);
                return copy;
        }
    }

    void FollowElements(Array array)
    {
        if (array is object?[] references)
        {
            for (var i = 0; i < references.Length; i++)
                if (references[i] is { } element) references[i] = Follow(element);
            return;
        }
        if (array.Rank == 1)
        {
            for (var i = 0; i < array.Length; i++) array.SetValue(Follow(array.GetValue(i)!), i);
            return;
        }
        var at = new int[array.Rank];
        for (long i = 0; i < array.LongLength; i++)
        {
            var rest = i;
            for (var d = array.Rank - 1; d >= 0; d--)
            {
                at[d] = (int)(rest % array.GetLength(d));
                rest /= array.GetLength(d);
            }
            if (array.GetValue(at) is { } element) array.SetValue(Follow(element), at);
        }
    }

    /// <summary>Hash tables whose keys may have become other objects are filled anew.</summary>
    object Rebuild(object value, Type type)
    {
        var comparer = type.GetProperty("Comparer")!.GetValue(value);
        var copy = Activator.CreateInstance(type, comparer)!;
        copies[value] = copy;
        if (value is IDictionary pairs)
        {
            var target = (IDictionary)copy;
            foreach (DictionaryEntry pair in pairs) target.Add(Follow(pair.Key)!, pair.Value is null ? null : Follow(pair.Value));
            return copy;
        }
        var add = MethodInvoker.Create(type.GetMethod("Add")!);
        foreach (var element in (IEnumerable)value) add.Invoke(copy, element is null ? null : Follow(element));
        return copy;
    }

    // ---- what a type's fields need ----

    enum Kind { Shared, Empty, Struct, Array, Hashed, Walked }

    readonly record struct Field(FieldInfo Info, bool Fresh);

    sealed record Plan(Kind Kind, Field[] Fields, bool ElementsMatter = false);

    static Plan PlanOf(Type type) => plans.TryGetValue(type, out var plan) ? plan : plans[type] = Make(type);

    static Plan Make(Type type)
    {
        if (type.IsArray) return new Plan(Kind.Array, [], MayMatter(type.GetElementType()!));
        var kind = KindOf(type);
        return new Plan(kind, kind is Kind.Struct or Kind.Walked ? FieldsOf(type) : []);
    }

    static Kind KindOf(Type type)
    {
        if (typeof(Component).IsAssignableFrom(type)) return Kind.Walked;
        if (typeof(Delegate).IsAssignableFrom(type) || typeof(IEnumerator).IsAssignableFrom(type) || type == typeof(Routine)) return Kind.Empty;
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || IsShared(type)) return Kind.Shared;
        if (type.IsValueType) return FieldsOf(type).Length == 0 ? Kind.Shared : Kind.Struct;
        if (!type.IsGenericType) return Kind.Walked;
        var definition = type.GetGenericTypeDefinition();
        return definition == typeof(Dictionary<,>) || definition == typeof(HashSet<>) ? Kind.Hashed : Kind.Walked;
    }

    static bool IsShared(Type type)
    {
        if (type == typeof(string) || typeof(IAsset).IsAssignableFrom(type) || typeof(Type).IsAssignableFrom(type)) return true;
        if (type.IsValueType) return false;
        var home = type.Assembly;
        if (home == typeof(Copier).Assembly) return false;
        // Of the framework only collections are known to be plain data; a stream, a task or a client is no value to copy.
        var space = type.Namespace ?? "";
        if (space.StartsWith("System.Collections", StringComparison.Ordinal) || type == typeof(Random) || type == typeof(System.Text.StringBuilder)) return false;
        return !home.GetReferencedAssemblies().Any(name => name.Name == typeof(Copier).Assembly.GetName().Name);
    }

    static Field[] FieldsOf(Type type)
    {
        var fields = new List<Field>();
        for (var at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            foreach (var info in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                var fresh = info.IsDefined(typeof(FreshAttribute)) || typeof(Delegate).IsAssignableFrom(info.FieldType);
                if (fresh || MayMatter(info.FieldType)) fields.Add(new Field(info, fresh));
            }
        return [.. fields];
    }

    /// <summary>Could a value of this declared type lead to something that must not be shared?</summary>
    static bool MayMatter(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRefLike || type == typeof(string)) return false;
        if (type.IsValueType) return FieldsOf(type).Length > 0;
        return !(type.IsSealed && typeof(IAsset).IsAssignableFrom(type));
    }
}
