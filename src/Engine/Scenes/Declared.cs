using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// What a class declares and inherits, of any visibility, the nearest class first. What every component or every object has
/// does not count.
/// </summary>
static class Declared
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static IEnumerable<MethodInfo> Methods(Type type) => Lineage(type).SelectMany(at => at.GetMethods(Own));

    public static IEnumerable<FieldInfo> Fields(Type type) => Lineage(type).SelectMany(at => at.GetFields(Own));

    static IEnumerable<Type> Lineage(Type type)
    {
        for (var at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType) yield return at;
    }
}
