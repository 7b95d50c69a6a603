using System.Diagnostics;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Names the fields of a finished tree that may not be empty and are: a scene forgot to fill them. It runs in debug builds
/// and tests only, because looking up what may be empty takes longer than the look itself.
/// </summary>
static class EmptyFields
{
    static readonly Dictionary<Type, FieldInfo[]> known = [];
    static readonly NullabilityInfoContext nullability = new();

    [Conditional("DEBUG")]
    public static void Report(SceneObject tree)
    {
        foreach (var component in tree.AllBelow<Component>(inactiveToo: true))
        {
            if (component is { Created: false } && component.Overrides(Hook.Create)) continue;    // it may still fill them itself
            foreach (var field in FieldsOf(component.GetType()))
            {
                if (field.GetValue(component) is not null) continue;
                Log.Error($"{component.GetType().Name}.{NameOf(field)} on '{PathOf(component.Object)}' is empty.");
            }
        }
    }

    static FieldInfo[] FieldsOf(Type type) => known.TryGetValue(type, out var fields) ? fields : known[type] = [.. Collect(type)];

    static IEnumerable<FieldInfo> Collect(Type type)
    {
        foreach (var field in Declared.Fields(type))
        {
            var startsEmpty = field.IsDefined(typeof(FreshAttribute)) || typeof(Delegate).IsAssignableFrom(field.FieldType);
            if (startsEmpty || field.FieldType.IsValueType) continue;
            if (nullability.Create(field).WriteState == NullabilityState.NotNull) yield return field;
        }
    }

    /// <summary>The field behind a property is named after it: <c>&lt;Label&gt;k__BackingField</c>.</summary>
    static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    static string PathOf(SceneObject place) => place.Parent is null ? place.Name : $"{PathOf(place.Parent)}/{place.Name}";
}
