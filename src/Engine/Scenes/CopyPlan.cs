using System.Collections;
using System.Reflection;
using Vantor.Rooms;

namespace Vantor.Engine;

enum CopyKind { Shared, Empty, Emptied, Struct, Array, Hashed, Plain }

enum FieldStart { Following, Empty, NewCollection }

/// <summary>What has to be done to copy a value of one class; found out once.</summary>
sealed class CopyPlan
{
    static readonly Dictionary<Type, CopyPlan> known = [];
    static readonly NullabilityInfoContext nullability = new();

    public readonly CopyKind Kind;

    /// <summary>The fields that a plain copy may not take over as they are.</summary>
    public readonly (FieldInfo Field, FieldStart Start)[] Fields = [];

    /// <summary>The elements of an array may lead to something that must not be shared.</summary>
    public readonly bool ElementsMatter;

    CopyPlan(Type type)
    {
        Kind = KindOf(type);
        if (Kind is CopyKind.Struct or CopyKind.Plain) Fields = FieldsOf(type);
        if (Kind == CopyKind.Array) ElementsMatter = MayMatter(type.GetElementType()!);
    }

    public static CopyPlan Of(Type type) => known.TryGetValue(type, out var plan) ? plan : known[type] = new CopyPlan(type);

    static CopyKind KindOf(Type type)
    {
        if (typeof(Component).IsAssignableFrom(type)) return CopyKind.Plain;
        if (IsUnderWay(type)) return CopyKind.Empty;
        if (type.IsArray) return CopyKind.Array;
        if (IsShared(type)) return CopyKind.Shared;
        if (type.IsValueType) return FieldsOf(type).Length == 0 ? CopyKind.Shared : CopyKind.Struct;
        if (!type.IsGenericType) return CopyKind.Plain;
        if (type.GetGenericArguments().Any(IsUnderWay) && typeof(IEnumerable).IsAssignableFrom(type)) return CopyKind.Emptied;
        var definition = type.GetGenericTypeDefinition();
        var isHashed = definition == typeof(Dictionary<,>) || definition == typeof(HashSet<>);
        return isHashed && MayMatter(type.GetGenericArguments()[0]) ? CopyKind.Hashed : CopyKind.Plain;
    }

    /// <summary>Handlers, routines and requests belong to the original alone.</summary>
    static bool IsUnderWay(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(IEnumerator).IsAssignableFrom(type)
        || typeof(IWait).IsAssignableFrom(type) || type == typeof(Routine);

    static bool IsShared(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string)) return true;
        if (typeof(IAsset).IsAssignableFrom(type) || typeof(Type).IsAssignableFrom(type)) return true;
        if (type.IsValueType) return false;
        var engine = typeof(CopyPlan).Assembly;
        if (type.Assembly == engine || IsAllowance(type)) return false;
        // Of the framework only collections are known to be plain data; a stream, a task or a client is no value to copy.
        var space = type.Namespace ?? "";
        if (space.StartsWith("System.Collections", StringComparison.Ordinal)) return type.GetInterfaces().Any(IsComparer);
        if (type == typeof(Random) || type == typeof(System.Text.StringBuilder)) return false;
        return !type.Assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name);
    }

    /// <summary>What happens to one thing must not count for all that were copied from the same template.</summary>
    static bool IsAllowance(Type type) => type == typeof(Allowance) || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Allowances<>);

    static bool IsComparer(Type type)
    {
        if (!type.IsGenericType) return false;
        var definition = type.GetGenericTypeDefinition();
        return definition == typeof(IEqualityComparer<>) || definition == typeof(IComparer<>);
    }

    static (FieldInfo, FieldStart)[] FieldsOf(Type type)
    {
        var fields = new List<(FieldInfo, FieldStart)>();
        foreach (var field in Declared.Fields(type))
        {
            if (field.IsDefined(typeof(FreshAttribute))) fields.Add((field, StartOf(field)));
            else if (MayMatter(field.FieldType)) fields.Add((field, FieldStart.Following));
        }
        return [.. fields];
    }

    /// <summary>A fresh field may be empty only where its declaration says so; a collection that must be there is a new one.</summary>
    static FieldStart StartOf(FieldInfo field)
    {
        var isCollection = typeof(IEnumerable).IsAssignableFrom(field.FieldType);
        return isCollection && nullability.Create(field).WriteState == NullabilityState.NotNull ? FieldStart.NewCollection : FieldStart.Empty;
    }

    /// <summary>Could a value of this declared type lead to something that must not be shared?</summary>
    static bool MayMatter(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRefLike) return false;
        if (type.IsArray) return true;
        if (type.IsValueType) return FieldsOf(type).Length > 0;
        return IsUnderWay(type) || !type.IsSealed || !IsShared(type);
    }
}
